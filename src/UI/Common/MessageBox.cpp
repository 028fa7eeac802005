#include "UI/Common/MessageBox.h"

#include "UI/Window.h"

namespace game {

class MessageBox_Win;

void MessageBox::Show(E_MSGTYPE type, MESSAGEBOXINFO info, std::function<void()> onOK) {
  _boxes.push_back({type, std::move(info), std::move(onOK)});
  ui::Show<MessageBox_Win>();
}

void MessageBox::OK() {
  if (_boxes.empty()) return Close();
  // A copy, for the action may end its own box.
  const std::function<void()> action = _boxes.front().onOK;
  if (action) action();
  Close();
}

void MessageBox::Close() {
  if (!_boxes.empty()) _boxes.pop_front();
  if (_boxes.empty()) return ui::Hide<MessageBox_Win>();
  ui::Show<MessageBox_Win>();
}

void MessageBox::Clear() {
  _boxes.clear();
  ui::Hide<MessageBox_Win>();
}

}  // namespace game
