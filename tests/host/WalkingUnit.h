#pragma once

#include "host/Battlefield.h"

// As the game makes a unit: its model and its agent stand side by side below an object of their own.
struct WalkingUnit {
  host::Object model = host::NewObject("model");
  host::BattleUnitActorAgentProxy agent;

  explicit WalkingUnit(const host::Vec3& place, double speed = 3) {
    const host::Object root = host::NewObject("unit"), proxy = host::NewObject("unit");
    for (const host::Object& object : {model, proxy}) {
      object.SetPosition(place);
      object.SetParent(root);
    }
    agent = proxy.AddComponent<host::BattleUnitActorAgentProxy>();
    agent.SetModelTarget(model);
    agent.SetSpeed(speed);
  }
};
