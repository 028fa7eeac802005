/*
 * Finds no ground: a ray and a sampled point both get an empty optional, which cannot be mistaken
 * for a hit at the origin.
 */
#include <host/Ground.h>

#include "Host.h"

namespace host {

std::optional<Vec3> GetRayCastHitbyRay_dm(const Ray& ray, std::string_view layer) { return {}; }
std::optional<Vec3> SamplePosition(const Vec3& point, double distance) { return {}; }

const ComponentKind& NavMeshObstacle::kind = noKind;
void NavMeshObstacle::SetCarving(bool on) const {}
void NavMeshObstacle::SetEnabled(bool on) const {}

}  // namespace host
