/*
 * Draws the front box of the MessageBox queue and sends both buttons back to it. The window keeps
 * no box itself: OnShow reads the current one, so the queue must change before the window is shown
 * again.
 */
#include "Data/AtlasManager.h"
#include "UI/AudioManager.h"
#include "UI/Common/MessageBox.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Object message{this, "m_Message_Obj"}, cost{this, "m_Cost_Money_Obj"};
  ui::Label content{this, "m_content_Text"};
  ui::Label before{this, "m_content_before"}, behind{this, "m_content_Last"};
  ui::Sprite icon{this, "m_Money_Icon"};
};

}  // namespace

// Shows the box whose turn it is.
class MessageBox_Win final : public ui::Window<View> {
  // The guide speaks of questions, not of news that come between.
  host::Object FindNewbieGuideTarget(const std::vector<std::string>& key) override {
    const MessageBox::Box* box = The<MessageBox>().Current();
    // A box without an action gives the guide no target, even if the widget is there.
    return box && box->onOK ? WindowBase::FindNewbieGuideTarget(key) : host::Object();
  }

  void Events() override {
    On("MESSAGEBOX_SURE_BTN", [] { The<MessageBox>().OK(); });
    On("MESSAGEBOX_CANCEL_BTN", [] { The<MessageBox>().Close(); });
  }

  void OnShow() override {
    The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::Tips);
    if (const MessageBox::Box* box = The<MessageBox>().Current()) Fill(*box);
  }

  void Fill(const MessageBox::Box& box) {
    view.message.SetActive(box.type == E_MSGTYPE::E_TEXT);
    view.cost.SetActive(box.type == E_MSGTYPE::E_TEXT_TEXTURE);
    // All texts are written for either type; the inactive group hides those that don't apply.
    view.content.SetText(box.info.str);
    view.before.SetText(box.info.strBefore);
    view.behind.SetText(box.info.strBehind);
    if (!box.info.atls.atlas.empty()) SetIconWithAtlasResourceMapping(view.icon, box.info.atls);
  }
};

// Instantiated here, where the class is complete; MessageBox.cpp only declares it.
template ui::WindowBase& ui::Listed<MessageBox_Win>();

}  // namespace game
