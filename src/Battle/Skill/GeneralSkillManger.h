#pragma once

#include <string>
#include <vector>

#include "Battle/LuaGameObjectPool.h"
#include "Data/Table.h"
#include "Global/Enums.h"

namespace game {

class BattlePlayerData;
class BattleScene;

// The older skills of generals, which are played by the type in their row. Only the map still uses them: what
// a counter or a timer drops shows its beginning and hurts nobody, since nothing calls updateSkill.
class GeneralSkillManger {
 public:
  explicit GeneralSkillManger(BattleScene& battle) : battle_(battle) {}

  void ReleaseSceneSkill(const std::string& skill, const host::Vec3& point);

  // Of a side. What falls from a plane comes with the second call; the first one only lets the plane pass.
  void ReleaseSkillByID(BattlePlayerData& sender, const std::string& skill, const host::Vec3& point);
  void ReleaseAfterFly(const BattlePlayerData& sender, const std::string& skill, const host::Vec3& point);

  void updateSkill();  // in every frame: what has landed takes effect, and the next ones follow
  void ClearSkill();   // nothing of it goes on
  void InitParachuteEffect(const Row& skill);

  // Areas that give a buff to who is in them, and mines. They learn here who walks in and out.
  struct BuffZone {
    int index;
    Row skillData;
    std::string buffID;
    host::Vec3 EndPos;
    double startTime;
    LuaGameObjectPoolItemRef Res;
    std::vector<int> playerTargetList = {};
  };
  const std::vector<BuffZone>& BuffZones() const { return skillBuffEffectList_; }
  void AddBuffSkilltotargetList(int zone, int actor);
  void RemoveBuffSkilltotargetList(int zone, int actor);

 private:
  enum class Load { Bombs, Mines, Soldiers };
  struct Flight {
    int effect;
    host::Vec3 EndPos;
  };
  // What a skill lets fall, volley after volley.
  struct Release {
    Row skillData;
    E_CAMP camp;
    Load load;
    host::Vec3 ResPoint;  // of the last volley
    int num = 0;          // volleys so far
    double startTime = 0;
    int preEffect = -1;  // is seen until the first one lands
    std::vector<Flight> MissileList = {};
  };
  // Where a row has them.
  struct BombColumns {
    const char *effect, *target, *radius;
  };
  struct ZoneColumns {
    const char *effect, *target, *buff;
  };

  void InitSkillMissile(const Row& skill, E_CAMP camp, const host::Vec3& point, Load load);
  void AddNewMissile(Release& bombs);
  void AddNewSoldierFlyTrail(Release& drops);
  host::Vec3 LaunchPoint(const Row& skill) const;                 // beside the camera
  int InitFlyMissile(const Row& skill, const host::Vec3& point);  // gives its effect
  std::vector<Flight> TakeLanded(Release& release) const;
  void Land(Release& release, const host::Vec3& point);
  void InitDataBombEffect(const Row& skill, const host::Vec3& point, const BombColumns& columns);

  void InitBuffEffect(const Row& skill, E_CAMP camp, const host::Vec3& point);
  void InitcompositionBuffEffect(const Row& skill, E_CAMP camp, const host::Vec3& point,
                                 const ZoneColumns& columns);

  BattleScene& battle_;
  std::vector<Release> skillBombEffectList_;
  std::vector<BuffZone> skillBuffEffectList_;
};

}  // namespace game
