#pragma once

#include <array>
#include <optional>

#include "Data/ConfigData/RecordTable.h"
#include "Global/Enums.h"
#include "host/Types.h"

namespace game {

// What a soldier looks like, how it moves and how it sounds.
struct SoldierModel {
  explicit SoldierModel(const Row& row);

  struct Shadow {
    std::string id;
    host::Vec2 size;
  };
  // Where a screen puts the model.
  struct Preview {
    host::Vec3 position, rotation;
    double size;
  };

  std::string id, name, body, anim;
  IconPair icon;
  E_SOLDIERTYPE type;
  E_SOLDIERSECONDTYPE secondType;
  int animationLayout;  // 1 to 4

  double scale, agentRadius, agentAcceleration;
  double angularSpeed;  // degrees a second
  // Whom to attack first: groups of second types, in which 0 stands for a base.
  std::vector<std::vector<E_SOLDIERSECONDTYPE>> priority;

  std::optional<double> healthBarScale;  // none: no bar
  std::optional<host::Vec3> healthBarPosition, emotePosition;
  std::optional<Shadow> shadow;

  std::optional<std::string> deathEffect, ragdoll;
  std::vector<std::string> ragdollBones;                     // which an explosion pushes
  std::string hurtSound, shootSound, walkSound, deathSound;  // "" is silent

  std::array<Preview, 3> previews;
};

using SoldierModelInfo = RecordTable<SoldierModel, "SoldierModel">;

}  // namespace game
