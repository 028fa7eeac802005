#pragma once

// The enumerations that several parts of the game share. Tables, scene descriptions and the server use the
// numbers.
namespace game {

enum class E_CAMP { PLAYER, ENEMY, FRIEND };  // friends fight on the player's side

enum class E_ACTORTYPE { E_SOLIDER, E_MONSTER, E_FRIEND };  // from a card of either side, or from the map

enum class E_SOLDIERTYPE { INFANTRY = 1, VEHICLE, TANK };

enum class E_SOLDIERSECONDTYPE {
  RIFLEMAN = 1,
  SMGINFANTRY,
  MACHINEGUN,
  MORTARMAN,
  ANTITANKSOLDIER,
  MEDICALSOLDIER,
  MOTOR,
  ARMORED,
  ARTILLERY,
  SELFPROPELLEDARTILLERY,
  TANKREPAIRTRUCK,
  MEDICALVEHICLE,
  LIGHTTANK,
  MEDIUMTANK,
  HEAVYTANK,
  TANKDESTROYER,
  INVESTIGATINVEHICLE,
  FLAMETHROWER
};

enum class E_SKILL_TARGETTYPE { INFANTRY = 1, VEHICLE, TANK, BUILDING };

enum class SKILL_TARGETTYPE { FRIEND, ENEMY, ALL, SELF };  // whom a soldier's skill is meant for

enum class E_Nations { England = 1, Soviet, America, Germany };

enum class E_CardTypeId { None, Soldier, Material, CommonPromote };

enum class E_CardQuality { FootMan = 1, Violet, Aqua, Verdant, Trump };  // the grades of the five stars

enum class E_Equip_SubType { None, NormalEquip, ExpEquip };

// Only the first six are the server's: the others are doors to a screen.
enum class E_BuildingTypeId {
  Invalid,
  CommandCenter,
  Hospital,
  MobilizationCenter,
  ScienceCenter,
  MaterialCenter,
  OnHookCenter,
  Friend,
  Expedition,
  Staff,
  Recycle
};

enum class E_TaskType { Total, Progress, Daily, Guide, Campaign };  // Total stands for all of them

enum class E_Camera_Mode { Normal = 1, NewbieGuide };

// What a step of the newbie guide does as it comes up.
enum class E_Logic_Script {
  CameraFollowTarget = 1,
  CameraMoveToPoint,
  CameraMoveToDefaultPosition,
  UnlockCard,
  UnlockGeneralSkill,
  UnlockShop,
  UnlockGeneral,
  UnlockSoldier,
  UnlockTask,
  CameraFollowTargetNonForce
};

// What can be dropped, given or sold.
enum class E_DropTypes {
  SoldierCard = 1,
  GeneralCard,
  Adjutant,
  Material,
  Gift,
  GeneralPiece,
  Gold,
  Diamond,
  Supply,
  Ticket,
  PlayerExp,
  Exploit,
  Equip,
  TeamExp,
  PlayerBuff
};
// As item types some have a second name: Experience is PlayerExp, Military Exploit, SodierExp TeamExp.
using E_ItemType = E_DropTypes;

enum class E_TooltipTypeId { None, Equip, Soldier, Resource, General, Gift, PlayerBuff };

enum class E_GameResourceTypeId {
  Ivalid,
  Diamond,
  Gold,
  Supply,
  Food,
  Fuel,
  Ticket,
  Military,
  PlayerExp,
  Badge,
  ExpCard,
  EquipExpCard
};

enum class E_PropertyType {
  Attack = 1,
  Defense,
  HpMax,
  ExplosionResist,
  BurnResist,
  AttackDistance,
  MoveSpeed,
  Population,
  Crit,
  CoolDown,
  Hit,
  AttackSpeed,
  Supply,
  DecreaseDamage = 15,
  FightGoldCost,
  TreatTime,
  MemberNum,
  DamageRange,
  CutAttackDistance = 206
};

enum class E_TechAffectType {
  Infantry_Attack = 1,
  Infantry_Defense,
  Infantry_Hp,
  Infantry_ExplosionResist,
  Infantry_BurnResist,
  Vehicle_Attack,
  Vehicle_Defense,
  Vehicle_Hp,
  Vehicle_ExplosionResist,
  Vehicle_BurnResist,
  Tank_Attack,
  Tank_Defense,
  Tank_Hp,
  Tank_ExplosionResist,
  Tank_BurnResist
};

// The engine's layers.
enum class E_GAMEOBJECT_LAYER {
  DEFAULT = 0,
  UI = 5,
  TERRAIN = 8,
  BANKER,
  TRIGGER,
  BORNPLACE,
  EGGS,
  BREAKBUILDING,
  WARFOG,
  WAYPOINT,
  ENEMYBASE,
  SELFBASE,
  ENEMYBULLET,
  SELFBULLET,
  MAINBASE,
  TIMER,
  COUNTER,
  MAINCAMERA,
  SANDBOX,
  HIDELAYER,  // where pooled objects wait
  ALERT_LAYER,
  SELF_ATTACK_LAYER,
  ENEMY_ATTACK_LAYER
};

}  // namespace game
