#include "host/headless/Agents.h"

#include <cmath>
#include <memory>

#include "host/Clock.h"
#include "host/headless/Ground.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"
#include "host/headless/World.h"

namespace host {

namespace headless {

namespace {

constexpr double catchingUp = 1.5;  // times the speed
constexpr int stepsBetweenPaths = 10;

struct Agent {
  Object model;
  Vec3 place{0};
  double speed = 0;                 // a second
  std::optional<Vec3> destination;  // stays when the agent halts
  Vec3 end{0};                      // of the way: the destination, or as near to it as the mesh goes
  std::vector<Vec3> corners;        // before the end, the next one last
  int mesh = 0;                     // on which the way was found
  std::int64_t lastPath = -stepsBetweenPaths;
  bool enabled = true, walks = false, follows = false, isNewDestination = false;
  bool isCrowdingOut = false, isAcrossingAbstacle = false;
};

std::int64_t steps = 0;  // in which they could walk: a pause has none

// In order of making, also those whose object has just gone.
std::vector<std::shared_ptr<Agent>> agents;

struct AgentData : DataOf<AgentData> {
  std::shared_ptr<Agent> agent = agents.emplace_back(std::make_shared<Agent>());
  AgentData() = default;
  AgentData(const AgentData&) : AgentData() {}
};

Agent* Find(const Object& object) {
  const AgentData* data = FindData<AgentData>(object);
  return data ? data->agent.get() : nullptr;
}

const Vec3& Next(const Agent& agent) { return agent.corners.empty() ? agent.end : agent.corners.back(); }

bool IsThere(const Agent& agent) {
  return agent.place.x == agent.destination->x && agent.place.z == agent.destination->z;
}

// A turn about the upright axis. It is made of half the angle, for which roots are enough.
Quat Facing(const Vec3& way, double distance) {
  const bool isAhead = way.z > 0;  // of two forms for the same turn each is exact on its own side
  const double real = isAhead ? distance + way.z : way.x, upright = isAhead ? way.x : distance - way.z;
  const double part = 1 / std::sqrt(real * real + upright * upright);
  return Quat(real * part, 0, upright * part, 0);
}

void HeadFor(Agent& agent, const Vec3& point, bool follows) {
  const auto destination = Mesh().Nearest(point);
  if (!destination) return;
  agent.isNewDestination |= agent.destination != destination;
  agent.destination = destination;
  agent.follows = follows;
  agent.walks = true;
}

// Straight ahead while the line is free. Followers have a new destination in every frame, so they go on
// along an older path for a while.
void FindWay(Agent& agent) {
  if (!agent.isNewDestination && agent.mesh == MeshNumber()) return;
  if (Mesh().IsFree(agent.place, *agent.destination)) {
    agent.corners.clear();
    agent.end = *agent.destination;
  } else {
    if (agent.follows && steps < agent.lastPath + stepsBetweenPaths) return;
    agent.end = Mesh().FindPath(agent.place, *agent.destination, agent.corners);
    agent.lastPath = steps;
  }
  agent.isNewDestination = false;
  agent.mesh = MeshNumber();
}

void Walk(Agent& agent) {
  FindWay(agent);
  double left = agent.speed * FrameTime() * (agent.follows ? catchingUp : 1);
  Vec3 way = Next(agent) - agent.place;
  double distance = LengthOnGround(way);
  while (distance <= left && !agent.corners.empty()) {
    agent.place = agent.corners.back();
    agent.corners.pop_back();
    left -= distance;
    way = Next(agent) - agent.place;
    distance = LengthOnGround(way);
  }
  if (distance == 0) return;
  agent.place = OnFloor(distance > left ? agent.place + way * (left / distance) : agent.end);
  if (Node* model = NodeOf(agent.model)) PutInWorld(*model, agent.place, Facing(way, distance));
}

}  // namespace

void MoveAgents() {
  if (TimeScale() == 0) return;
  ++steps;
  std::erase_if(agents, [](const auto& agent) { return agent.use_count() == 1; });
  for (const auto& agent : agents)
    if (agent->walks && agent->enabled) Walk(*agent);
}

void ForgetAgents() { agents.clear(); }

void SetCrowdingOut(const BattleUnitActorAgentProxy& object, bool on) {
  if (Agent* agent = Find(object)) agent->isCrowdingOut = on;
}
void SetAcrossingAbstacle(const BattleUnitActorAgentProxy& object, bool on) {
  if (Agent* agent = Find(object)) agent->isAcrossingAbstacle = on;
}

}  // namespace headless

using namespace headless;

const ComponentKind& BattleUnitActorAgentProxy::kind = kindOf<AgentData>;

void BattleUnitActorAgentProxy::SetModelTarget(Object model) const {
  Agent* agent = Find(*this);
  if (!agent) return;
  agent->model = model;
  agent->place = Position();
}

void BattleUnitActorAgentProxy::SetAgentEnabled(bool on) const {
  if (Agent* agent = Find(*this)) agent->enabled = on;
}
void BattleUnitActorAgentProxy::SetSpeed(double speed) const {
  if (Agent* agent = Find(*this)) agent->speed = speed;
}

void BattleUnitActorAgentProxy::SetDestination(const Vec3& point) const {
  if (Agent* agent = Find(*this)) HeadFor(*agent, point, false);
}

bool BattleUnitActorAgentProxy::FollowTarget(Object target, const Vec3& offset, double) const {
  Agent* agent = Find(*this);
  if (!agent || !target) return false;
  HeadFor(*agent, target.ToWorld(offset), true);
  return agent->destination && !IsThere(*agent);
}

void BattleUnitActorAgentProxy::StopMove() const {
  if (Agent* agent = Find(*this)) agent->walks = false;
}

bool BattleUnitActorAgentProxy::IsArrivingDestination(double tolerance) const {
  const Agent* agent = Find(*this);
  return agent && agent->destination && LengthOnGround(*agent->destination - agent->place) <= tolerance;
}

bool BattleUnitActorAgentProxy::IsCrowdingOut() const {
  const Agent* agent = Find(*this);
  return agent && agent->isCrowdingOut;
}
bool BattleUnitActorAgentProxy::IsAcrossingAbstacle() const {
  const Agent* agent = Find(*this);
  return agent && agent->isAcrossingAbstacle;
}

void BattleUnitActorAgentProxy::SetAgentRadius(double radius) const { Journal(__func__, *this, radius); }
void BattleUnitActorAgentProxy::SetAgentAcceleration(double acceleration) const {
  Journal(__func__, *this, acceleration);
}
void BattleUnitActorAgentProxy::SetAvoidancePriority(int priority) const {
  Journal(__func__, *this, priority);
}
void BattleUnitActorAgentProxy::MoveToAgentPosition() const { Journal(__func__, *this); }

}  // namespace host
