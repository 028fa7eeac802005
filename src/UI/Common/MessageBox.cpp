/*
 * Queues questions; the front one is on screen. Close removes it and shows the next, or hides the
 * window after the last.
 */
#include "UI/Common/MessageBox.h"

#include "UI/Window.h"

namespace game {

class MessageBox_Win;

void MessageBox::Show(E_MSGTYPE type, MESSAGEBOXINFO info, std::function<void()> onOK) {
  // A new box joins the back, so the question being asked stays in front.
  boxes_.push_back({type, std::move(info), std::move(onOK)});
  ui::Show<MessageBox_Win>();
}

void MessageBox::OK() {
  if (boxes_.empty()) return Close();
  // A copy, for the action may end its own box.
  const std::function<void()> action = boxes_.front().onOK;
  if (action) action();
  Close();
}

void MessageBox::Close() {
  if (!boxes_.empty()) boxes_.pop_front();
  if (boxes_.empty()) return ui::Hide<MessageBox_Win>();
  ui::Show<MessageBox_Win>();
}

void MessageBox::Clear() {
  boxes_.clear();
  ui::Hide<MessageBox_Win>();
}

}  // namespace game
