#pragma once

#include <deque>
#include <functional>
#include <string>

#include "Data/Table.h"

namespace game {

enum class E_MSGTYPE {
  E_TEXT,          // str alone
  E_TEXT_TEXTURE,  // what something costs: strBefore, the icon, strBehind
};

struct MESSAGEBOXINFO {
  std::string str, strBefore, strBehind;
  IconPair atls;  // none leaves the icon of the last box
};

// Asks the player one thing after the other. OK runs the action of a box and closes it, cancel only
// closes it.
class MessageBox {
 public:
  struct Box {
    E_MSGTYPE type;
    MESSAGEBOXINFO info;
    std::function<void()> onOK;
  };

  void Show(E_MSGTYPE type, MESSAGEBOXINFO info, std::function<void()> onOK = {});
  void OK();
  void Close();
  void Clear();  // closes all, without an action

  const Box* Current() const { return boxes_.empty() ? nullptr : &boxes_.front(); }

 private:
  std::deque<Box> boxes_;
};

}  // namespace game
