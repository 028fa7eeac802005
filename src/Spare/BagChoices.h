#pragma once

#include <map>
#include <memory>
#include <string>

#include "Framework/The.h"

namespace game {

struct GeneralData;

enum class BagSelectType { Equals = 1, Big, smale };

// What the player has chosen in his bag: generals to be recycled, and which things he wants to see.
class BagChoices : public OfAccount {
 public:
  using General = std::shared_ptr<GeneralData>;
  struct Condition {
    std::string Key, Value;
    BagSelectType CompareType;
  };

  void AddRecycleGeneral(const General& general, int slot);  // nothing while four are there
  void RemoveRecycleGeneral(const GeneralData& general);
  const std::map<int, General>& RecycleGeneralList() const { return recycled_; }  // by slot

  void AddShowBagConditionTab(const std::string& name, const Condition& condition) {
    conditions_[name] = condition;
  }
  void ClearShowBagConditionTab() { conditions_.clear(); }
  const std::map<std::string, Condition>& ShowBagConditionTab() const { return conditions_; }

 private:
  std::map<int, General> recycled_;
  std::map<std::string, Condition> conditions_;
};

}  // namespace game
