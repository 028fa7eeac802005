/*
 * Clones a tip widget for a text, lets its tween carry it and destroys it when the tween ends. The
 * tips afloat are kept in one shared list, which limits their number and lets EndTips remove them.
 * Calls by text id or server error code look up the text first and end in ShowTips.
 */
#include "UI/Common/UITipManger.h"

#include <utility>
#include <vector>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/ConfigData/TipsMapConfig.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"
#include "UI/AudioManager.h"
#include "UI/View.h"
#include "enum.pb.h"
#include "host/Assets.h"
#include "host/Names.h"

namespace game {

namespace {

constexpr std::size_t mostAtOnce = 5;

struct FloatingTips {
  std::vector<host::Object> alive;
};

struct TipView : ui::View {
  ui::PositionTween way{this, "Sprite"};
  ui::Label text{this, "m_TipTxt"};
};

void UITipTweenFinished(host::Object tip) {
  // Leaving the list makes room for another tip; otherwise the limit would stay reached after
  // five.
  std::erase(The<FloatingTips>().alive, tip);
  tip.Destroy();
}

}  // namespace

void ShowTips(std::string_view text, E_TIPTYPE type) {
  auto& alive = The<FloatingTips>().alive;
  if (alive.size() == mostAtOnce) return;
  const host::Object tip = host::LoadResource(host::names::tip).Clone();
  tip.SetParent(host::FindObject(host::names::uiRoot));
  tip.IdentityTransform();
  TipView view;
  view.Bind(tip, host::names::tip);
  view.text.SetText(text);
  if (type == E_TIPTYPE::NORMAL) view.text.SetGradient(false);
  view.way.SetOnFinished([tip] { UITipTweenFinished(tip); });
  alive.push_back(tip);
  // Named by the present number, so names can repeat: with three afloat, one goes and the next is
  // again tip3.
  tip.SetName("tip" + std::to_string(alive.size()));
}

void EndTips() {
  for (const host::Object& tip : std::exchange(The<FloatingTips>().alive, {})) tip.Destroy();
}

void ShowTipsByTextID(const RowId& id, E_TIPTYPE type) {
  const std::string text = GetText(id);
  if (!text.empty()) ShowTips(text, type);
}

void ShowServerErrorTips(protomessage::ProtoErrorCode code) {
  if (code == protomessage::SUCCESS) return;
  // Log and sound come even for a code that has no text.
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
