/*
 * Builds a bare battlefield out of text and enters it, so that a test can place single units
 * there. Enter runs once, while OpenField is built, and returns when the battle is in its Run
 * state; Own and Enemy then go through Put, which moves the one born point and creates a unit at
 * it. The game must have started before, which is why FieldPlay makes its field after Play::SetUp.
 */
#pragma once

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/AIListInfo.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "enum.pb.h"
#include "host/headless/Assets.h"
#include "tests/Play.h"

// A battle without bases and waves. Units stand where they are put and do as they are told.
class OpenField {
 public:
  explicit OpenField(Driver& play) : battle(Enter(play)) {}

  game::BattleUnitActor& Own(const std::string& soldier, double x, double z = 0) {
    return Put(soldier, game::E_CAMP::PLAYER, x, z);
  }
  game::BattleUnitActor& Enemy(const std::string& soldier, double x, double z = 0) {
    return Put(soldier, game::E_CAMP::ENEMY, x, z);
  }

  game::BattleScene& battle;

 private:
  static game::BattleScene& Enter(Driver& play) {
    using namespace game;
    // The name "born" ties four places together: this object, the scene's description below, the
    // point that Put moves and the one its actor is created at.
    host::headless::AddScenes("[field]\n\"Main Camera\" camera\nground floor=100,100\nborn\n");
    host::headless::AddFile("field.scene",
                            "1;born;11:False:0:0:0:0:0:null:null:False:0:null:False:-1:-1:null|");
    host::headless::AddFile("field.dependT2D", "");
    The<AIListInfo>().Init("still,0:0,0:0,1,False,0,0,0|");
    BattleManager_EnterBattle(
        {.battleType = protomessage::BATTLE_PVE_TYPE, .sceneName = "field", .timeLimit = 1e9});
    BattleScene& battle = *The<SceneManager>().Battle();
    // A test may name whichever soldier or skill the tables have, so all are listed for loading
    // before time goes on.
    for (const Row& soldier : The<SoldierBasicInfo>())
      battle.resources.AddSoldierModelToPreLoadList(*The<SoldierBasicInfo>().Get(soldier.Key()));
    for (const Row& skill : The<GeneralSkillConfigData>()) {
      battle.resources.AnalysePreLoadEffectFromGeneralSkill(skill.Key());
      battle.resources.InitEffectWithSkillID(skill.Key());
    }
    play.Until({[&] { return battle.gameState == E_BATTLE_STATE::Run; }, "the countdown runs"});
    return battle;
  }

  // Worth what the tables say, as those of a map are.
  game::BattleUnitActor& Put(const std::string& soldier, game::E_CAMP camp, double x, double z) {
    battle.bornPoints.GetBornPoint("born")->pos = {x, 0, z};
    // Counts 1, 2, 3 and so on, so each unit is a squad of its own; the actor below must use the
    // number this line has just made.
    battle.battleCardDataMgr.CreateBattleCardData({.itemId = ++squads_, .aiId = "still", .camp = camp});
    return *battle.factory.CreateBattleActor({.squad = squads_,
                                              .soldier = soldier,
                                              .index = 1,
                                              .actorType = game::E_ACTORTYPE::E_MONSTER,
                                              .camp = camp,
                                              .bornPoint = "born"});
  }

  int squads_ = 0;
};

// A test that fights there.
class FieldPlay : public Play {
 protected:
  void SetUp() override {
    Play::SetUp();
    field_.emplace(*this);
  }
  game::BattleScene& Battle() { return field_->battle; }
  game::BattleUnitActor& Own(const char* soldier, double x, double z = 0) {
    return field_->Own(soldier, x, z);
  }
  game::BattleUnitActor& Enemy(const char* soldier, double x, double z = 0) {
    return field_->Enemy(soldier, x, z);
  }

 private:
  std::optional<OpenField> field_;
};
