/*
 * Lends out copies of named templates and clones a new one when none is free. CreatResource sets
 * up a name, FindResources gives an id, GetResource turns that into the object, and DeleteResource
 * hides it and queues the id for reuse.
 */
#include "Spare/ResourcesPool.h"

#include "Framework/Find.h"

namespace game {

void ResourcesPool::CreatResource(host::Object original) {
  if (!original) return;
  original.SetActive(false);
  pools_[original.Name()] = {{original}, {1}};
}

std::optional<int> ResourcesPool::FindResources(const std::string& name) {
  const auto found = pools_.find(name);
  if (found == pools_.end()) return {};
  auto& [objects, free] = found->second;
  if (free.empty()) {
    if (!objects[0]) return {};
    objects.push_back(objects[0].Clone());
    // The new copy is the last object and ids count from 1, so its id is the new size.
    free.push_back(int(objects.size()));
  }
  const int id = free.front();
  free.pop_front();
  objects[id - 1].SetActive(true);
  return id;
}

host::Object ResourcesPool::GetResource(const std::string& name, int id) const {
  const auto found = pools_.find(name);
  const bool known = found != pools_.end() && id > 0 && id <= int(found->second.objects.size());
  return known ? found->second.objects[id - 1] : host::Object();
}

void ResourcesPool::DeleteResource(const std::string& name, int id) {
  const host::Object object = GetResource(name, id);
  if (!object) return;
  std::deque<int>& free = pools_[name].free;
  // An id queued twice would be lent to two users at once.
  if (Contains(free, id)) return;
  object.SetActive(false);
  free.push_back(id);
}

}  // namespace game
