#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Data/Table.h"
#include "host/Objects.h"

namespace game {

// Ends effects when their time is over. Of each id there is one at a time: the next one ends it.
// Nothing registers any yet.
class ParticleManager {
 public:
  using OnEnd = std::function<void(const std::string& effect)>;

  // The object goes with the effect. Nothing happens for an id that the effect table lacks.
  void RegNewParticle(const RowId& effect, host::Object root, OnEnd onEnd = {});
  void Update(double seconds);

 private:
  struct ParticleComponent {
    std::string id;
    host::Object root;
    double lifeTime;  // seconds
    OnEnd onEnd;
    double time = 0;
  };
  void AutoDestroy(const std::function<bool(const ParticleComponent&)>& isOver);

  std::vector<ParticleComponent> particles_;
};

}  // namespace game
