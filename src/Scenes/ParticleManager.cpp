/*
 * Keeps running effects with their age, and ends one when its time is over or its id is registered
 * again.
 */
#include "Scenes/ParticleManager.h"

#include <algorithm>

#include "Data/ConfigData/EffectConfigData.h"
#include "Framework/The.h"

namespace game {

void ParticleManager::RegNewParticle(const RowId& effect, host::Object root, OnEnd onEnd) {
  const Effect* row = The<EffectConfigData>().Get(effect);
  if (!row) return;
  // Before the new one is added, or it would be ended as well.
  AutoDestroy([&](const ParticleComponent& particle) { return particle.id == effect.text; });
  particles_.push_back({effect.text, root, row->lifeTime, std::move(onEnd)});
}

void ParticleManager::Update(double seconds) {
  // Looks before it adds the time: with a lifeTime of 1 and steps of 0.5 an effect ends in the
  // fourth update.
  AutoDestroy([](const ParticleComponent& particle) { return particle.time > particle.lifeTime; });
  for (ParticleComponent& particle : particles_) particle.time += seconds;
}

// Whoever is told may register the next one.
void ParticleManager::AutoDestroy(const std::function<bool(const ParticleComponent&)>& isOver) {
  std::vector<ParticleComponent> ended;
  std::ranges::copy_if(particles_, std::back_inserter(ended), isOver);
  std::erase_if(particles_, isOver);
  for (const ParticleComponent& particle : ended) {
    particle.root.Destroy();
    if (particle.onEnd) particle.onEnd(particle.id);
  }
}

}  // namespace game
