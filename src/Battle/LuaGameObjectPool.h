#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "host/Objects.h"

namespace game {

// How an object waits until it is needed again: switched off, out of sight or on the hidden layer.
enum class LuaPoolResourceTypeEnum { normal, trailRanderer, partical, NonKinematicRigidBody, UI };

// What lies below an object while that is hidden, each with its own layer.
using HiddenObjects = std::vector<std::pair<host::Object, int>>;

// An object taken from a pool. It is false for none, and when the object has gone.
struct LuaGameObjectPoolItemRef {
  host::Object obj;
  host::TrailRenderer trailRander;  // the first one, of the trail kind only
  LuaPoolResourceTypeEnum type = LuaPoolResourceTypeEnum::normal;

  explicit operator bool() const { return bool(obj); }
  void Hide() const;  // as if returned, for what has ended but is still needed
  void Show() const;

  // By these the pool knows it again.
  int layer = 0, pool = 0, index = 0, use = 0;
  std::shared_ptr<HiddenObjects> below;
};

// Keeps the objects of a battle to use them again. There is a pool for each template, named like it; what
// came back last goes out first. Whoever takes an object places it.
class LuaGameObjectPool {
 public:
  // The template belongs to the pool from now on. Free objects hang under the parent. A pool of the same name
  // hands out nothing any more.
  void CreateItem(host::Object original, int count = 0, host::Object parent = {});

  LuaGameObjectPoolItemRef GetItem(std::string_view name);  // none without a pool
  void ReturnItem(const LuaGameObjectPoolItemRef& item);    // only the first time counts
  void Clear();                                             // destroys them all, also those in use

 private:
  struct Pool {
    host::Object original, parent;
    LuaPoolResourceTypeEnum type;
    std::vector<LuaGameObjectPoolItemRef> items;
    std::vector<int> free;
    bool replaced = false;
  };
  LuaGameObjectPoolItemRef Make(int pool);

  std::vector<Pool> pools_;
  std::map<std::string, int, std::less<>> newest_;  // by name
};

}  // namespace game
