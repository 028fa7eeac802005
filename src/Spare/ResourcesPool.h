#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "host/Objects.h"

namespace game {

// Copies of templates that are used again, the one free for the longest first. Their ids count from 1, which
// is the template itself.
class ResourcesPool {
 public:
  void CreatResource(host::Object original);  // in place of one with the same name

  std::optional<int> FindResources(const std::string& name);  // shown from now on; none without a pool
  host::Object GetResource(const std::string& name, int id) const;
  void DeleteResource(const std::string& name, int id);  // gives it back

 private:
  struct Pool {
    std::vector<host::Object> objects;
    std::deque<int> free;
  };
  std::map<std::string, Pool> pools_;
};

}  // namespace game
