#pragma once

#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

namespace game {

// What the player owns of one kind: shared records by id, in the order in which they came.
template <class Record>
class Owned {
 public:
  using Pointer = std::shared_ptr<Record>;

  // Null when there is none, and without an id.
  Pointer Find(const std::optional<std::string>& id) const {
    const auto found = id ? byId_.find(*id) : byId_.end();
    return found == byId_.end() ? nullptr : found->second;
  }
  Record& GetOrAdd(const std::string& id) {
    Pointer& record = byId_[id];
    if (!record) all_.push_back(record = std::make_shared<Record>());
    return *record;
  }
  void Remove(const std::string& id) {
    const Pointer record = Find(id);
    std::erase(all_, record);
    byId_.erase(id);
  }

  const std::vector<Pointer>& All() const { return all_; }

 private:
  std::vector<Pointer> all_;
  std::unordered_map<std::string, Pointer> byId_;
};

// Those that fulfil a condition.
template <class Record, class Condition>
std::vector<std::shared_ptr<Record>> Where(const std::vector<std::shared_ptr<Record>>& all,
                                           Condition condition) {
  std::vector<std::shared_ptr<Record>> found;
  for (const auto& record : all) {
    if (condition(*record)) found.push_back(record);
  }
  return found;
}

}  // namespace game
