#include "UI/Common/UITipManger.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/ConfigData/TipsMapConfig.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"
#include "Scenes/AudioManager.h"
#include "UI/View.h"
#include "enum.pb.h"
#include "host/Assets.h"

namespace game {

namespace {

constexpr int mostAtOnce = 5;

struct FloatingTips {
  int alive = 0;
};

struct TipView : ui::View {
  ui::PositionTween way{this, "Sprite"};
  ui::Label text{this, "m_TipTxt"};
};

void UITipTweenFinished(host::Object tip) {
  --The<FloatingTips>().alive;
  tip.Destroy();
}

}  // namespace

void ShowTips(std::string_view text, E_TIPTYPE type) {
  int& alive = The<FloatingTips>().alive;
  if (alive == mostAtOnce) return;
  const host::Object tip = host::LoadResource("UI/UITip").Clone();
  tip.SetParent(host::FindObject("UIRoot"));
  tip.IdentityTransform();
  TipView view;
  view.Bind(tip, "UI/UITip");
  view.text.SetText(text);
  if (type == E_TIPTYPE::NORMAL) view.text.SetGradient(false);
  view.way.SetOnFinished([tip] { UITipTweenFinished(tip); });
  tip.SetName("tip" + std::to_string(++alive));
}

void ShowTipsByTextID(const RowId& id, E_TIPTYPE type) {
  const std::string text = GetText(id);
  if (!text.empty()) ShowTips(text, type);
}

void ShowServerErrorTips(protomessage::ProtoErrorCode code) {
  if (code == protomessage::SUCCESS) return;
  LogWarning("ShowServerErrorTips TipsID" + protomessage::ProtoErrorCode_Name(code));
  The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::Fail);
  ShowServerErrorTipsWithoutAudio(code);
}

void ShowServerErrorTipsWithoutAudio(protomessage::ProtoErrorCode code) {
  if (code == protomessage::SUCCESS) return;
  const std::string id = The<TipsMapConfig>().GetTipsTextID(protomessage::ProtoErrorCode_Name(code));
  if (!id.empty()) ShowTipsByTextID(id);
}

}  // namespace game
