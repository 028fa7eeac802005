/*
 * Declares the window that shows message boxes: its view ties two buttons, a plain text and a cost
 * line of text, icon and text to widgets by name, and Fill takes the Box to show.
 */
#pragma once

#include "UI/Common/MessageBox.h"
#include "UI/Window.h"

namespace game {

struct MessageBoxView : ui::View {
  ui::Button sure{this, "m_Sure_Btn"}, cancel{this, "m_Cancel_Btn"};
  ui::Object message{this, "m_Message_Obj"}, cost{this, "m_Cost_Money_Obj"};
  ui::Label content{this, "m_content_Text"};
  ui::Label before{this, "m_content_before"}, behind{this, "m_content_Last"};
  ui::Sprite icon{this, "m_Money_Icon"};
};

// Shows the box whose turn it is.
class MessageBox_Win final : public ui::Window<MessageBoxView> {
 public:
  host::Object FindNewbieGuideTarget(std::string_view widget) const;

 private:
  void Events() override;
  void OnShow() override;
  void Fill(const MessageBox::Box& box);
};

}  // namespace game
