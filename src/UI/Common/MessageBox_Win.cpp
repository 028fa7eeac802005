#include "UI/Common/MessageBox_Win.h"

#include "Data/AtlasManager.h"
#include "Data/AudioManager.h"

namespace game {

void MessageBox_Win::Events() {
  On(GLOBAL_EVENT_UI::MESSAGEBOX_SURE_BTN, [] { The<MessageBox>().OK(); });
  On(GLOBAL_EVENT_UI::MESSAGEBOX_CANCEL_BTN, [] { The<MessageBox>().Close(); });
}

void MessageBox_Win::OnShow() {
  The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::Tips);
  if (const MessageBox::Box* box = The<MessageBox>().Current()) Fill(*box);
}

void MessageBox_Win::Fill(const MessageBox::Box& box) {
  view.message.SetActive(box.type == E_MSGTYPE::E_TEXT);
  view.cost.SetActive(box.type == E_MSGTYPE::E_TEXT_TEXTURE);
  view.content.SetText(box.info.str);
  view.before.SetText(box.info.strBefore);
  view.behind.SetText(box.info.strBehind);
  if (!box.info.atls.atlas.empty()) SetIconWithAtlasResourceMapping(view.icon, box.info.atls);
}

host::Object MessageBox_Win::FindNewbieGuideTarget(std::string_view widget) const {
  if (widget == "m_Sure_Btn") return view.sure;
  if (widget == "m_Cancel_Btn") return view.cancel;
  return {};
}

}  // namespace game
