/*
 * Clones templates and lends the clones out by name. CreateItem appends a pool and points the name
 * at its number; GetItem shows a free clone or makes another; ReturnItem hides the clone and
 * queues its index. References are copies that carry pool number, index and use count, so pools
 * and items are appended and not removed, or these numbers would point elsewhere. The list of
 * hidden children is shared by the copies, so whichever hides or shows sees the same one.
 */
#include "Battle/LuaGameObjectPool.h"

#include <utility>

#include "Framework/Fault.h"
#include "Global/Enums.h"
#include "host/Widgets.h"

namespace game {

using enum LuaPoolResourceTypeEnum;

namespace {

constexpr host::Vec3 UIHidePos{0, 0, -1000};

template <class Component>
Component First(const host::Object& object) {
  const std::vector<Component> all = object.FindAllChildWithComponent<Component>();
  return all.empty() ? Component() : all[0];
}

// The order decides for objects with several components: one with a trail counts as a trail even
// on the UI layer, and is switched off instead of moved away.
LuaPoolResourceTypeEnum TypeOf(const host::Object& original) {
  if (First<host::TrailRenderer>(original)) return trailRanderer;
  if (original.GetLayer() == int(E_GAMEOBJECT_LAYER::UI) || First<host::Widget>(original)) return UI;
  const auto particles = First<host::ParticleSystem>(original);
  if (particles && !particles.Loop()) return partical;
  const auto body = First<host::RigidBody>(original);
  return body && !body.Kinematic() ? NonKinematicRigidBody : normal;
}

constexpr int hideLayer = int(E_GAMEOBJECT_LAYER::HIDELAYER);

// A model's pictures hang below it, and a camera leaves out single objects.
void HideBelow(const host::Object& object, HiddenObjects& hidden) {
  for (const host::Object& child : object.GetChildList()) {
    // A child already on the hidden layer is not recorded, so hiding twice does not replace its
    // remembered layer with the hidden one.
    if (child.GetLayer() != hideLayer) hidden.emplace_back(child, child.GetLayer());
    child.SetLayer(hideLayer);
    HideBelow(child, hidden);
  }
}

}  // namespace

void LuaGameObjectPoolItemRef::Hide() const {
  if (type == UI) return obj.SetPosition(UIHidePos);
  if (type == trailRanderer || type == partical) {
    obj.SetActive(false);
  } else {
    HideBelow(obj, *below);
  }
  obj.SetLayer(hideLayer);
}

void LuaGameObjectPoolItemRef::Show() const {
  // Taking the list out leaves it empty for the next Hide.
  for (const auto& [object, own] : std::exchange(*below, {})) object.SetLayer(own);
  obj.SetLayer(layer);
  if (type != normal) obj.SetActive(true);
}

void LuaGameObjectPool::CreateItem(host::Object original, int count, host::Object parent) {
  if (!original) throw Fault("LuaGameObjectPool.CreateItem is nil");
  const int pool = int(pools_.size());
  const auto [known, isNew] = newest_.try_emplace(original.Name(), pool);
  // For a known name try_emplace keeps the old number. With "a" at pool 0 and a new pool 3, the
  // name now leads to 3 and pool 0 is marked, so its clones are destroyed when they come back.
  if (!isNew) pools_[std::exchange(known->second, pool)].replaced = true;
  pools_.push_back({original, parent, TypeOf(original)});
  for (int i = 0; i < count; ++i) ReturnItem(Make(pool));
  original.SetActive(false);
}

LuaGameObjectPoolItemRef LuaGameObjectPool::Make(int number) {
  Pool& pool = pools_[number];
  if (!pool.original) return {};
  const host::Object obj = pool.original.Clone();
  if (pool.parent) obj.SetParent(pool.parent);
  obj.SetActive(true);
  pool.items.push_back({.obj = obj,
                        .trailRander = First<host::TrailRenderer>(obj),
                        .type = pool.type,
                        .layer = obj.GetLayer(),
                        .pool = number,
                        .index = int(pool.items.size()),
                        .below = std::make_shared<HiddenObjects>()});
  return pool.items.back();
}

LuaGameObjectPoolItemRef LuaGameObjectPool::GetItem(std::string_view name) {
  const auto found = newest_.find(name);
  if (found == newest_.end()) return {};
  Pool& pool = pools_[found->second];
  while (!pool.free.empty()) {
    const LuaGameObjectPoolItemRef& item = pool.items[pool.free.back()];
    pool.free.pop_back();
    if (!item) continue;  // it went with what it hung under
    item.Show();
    return item;
  }
  return Make(found->second);
}

void LuaGameObjectPool::ReturnItem(const LuaGameObjectPoolItemRef& item) {
  if (!item) return;
  Pool& pool = pools_[item.pool];
  int& use = pool.items[item.index].use;
  // A clone lent with use 1 raises the count to 2 on its return; a second return with the same
  // reference still says 1 and is ignored, even if the clone is lent again by then.
  if (use != item.use) return;
  ++use;
  if (pool.replaced) return item.obj.Destroy();
  item.obj.SetParent(pool.parent);
  item.Hide();
  pool.free.push_back(item.index);
}

// The records stay, for those who return something later.
void LuaGameObjectPool::Clear() {
  newest_.clear();
  for (const Pool& pool : pools_) {
    for (const LuaGameObjectPoolItemRef& item : pool.items) item.obj.Destroy();
    pool.original.Destroy();
  }
}

}  // namespace game
