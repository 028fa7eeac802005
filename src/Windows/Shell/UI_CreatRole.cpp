/*
 * Takes a portrait and a name from a new player, asks the server to create the role and leads on
 * to the base. The portrait is kept in portrait_, while the name stays in the input field, where a
 * random proposal from the server lands as well. Confirming sends both and disables the button
 * until a refusal or the end of the wait enables it again.
 */
#include "Data/TextConfigMapping.h"
#include "GameSystem/Base/MainBaseScene.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/Background.h"
#include "UI/Common/UITipManger.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

struct View : ui::View {
  ui::Texture background{this, "m_BG"};
  ui::Widget generalA{this, "m_generalA"}, generalB{this, "m_generalB"};
  ui::Input name{this, "m_Input"};
  ui::Button sure{this, "m_sureBtn"};
};

// Codes other than these two get the text for an occupied name, so success must be ruled out
// before the call.
const char* Refusal(ProtoErrorCode status) {
  switch (status) {
    case CODE_ROLE_NAME_UNLAWFULNESS: return TextConfigMapping::IllegalName;
    case CODE_ROLE_NAME_BAD_WORD: return TextConfigMapping::SansitiveName;
    default: return TextConfigMapping::OccupiedName;
  }
}

}  // namespace

// A new player chooses a portrait and a name. With them he enters his base.
class UI_CreatRole final : public ui::Window<View> {
  void OnInit() override {
    BackgroundMakePixelPerfect(view.background);
    // Colours the portraits to match portrait_ before the first press.
    Choose(1);
  }

  void Events() override {
    On("UICREATROLEA", [this] { Choose(1); });
    On("UICREATROLEB", [this] { Choose(2); });
    On("UICREATROLE_RANDOMBTN", [] { The<NetManagerBridge>().Send(CSRandomName()); });
    On("UICREATROLE_SUREBTN", [this] { m_sureBtn_OnClick(); });
    On("UICREATROLE_BACKBTN", [this] {
      // This window goes only if the other one has opened, so the player is not left without
      // either.
      if (host::UIManger::ShowUIWindow("UI_ExpeditionCombine")) host::UIManger::DestroyUI(view.owner);
    });
    RegisterMsgHandle<SCRandomName>(
        scope, [this](const SCRandomName& proposal) { view.name.SetValue(proposal.rolename()); });
    RegisterMsgHandle<SCCreateRole>(
        scope, [this](const SCCreateRole& reply) { Handler_SCCreateRole(reply.status()); });
  }

  void Choose(int portrait) {
    // The point in 64. makes this a floating-point division, about 0.25; in whole numbers 64 / 255
    // would be 0.
    constexpr host::Color chosen{1, 1, 1, 1}, other{64. / 255, 64. / 255, 64. / 255, 1};
    portrait_ = portrait;
    view.generalA.SetColor(portrait == 1 ? chosen : other);
    view.generalB.SetColor(portrait == 2 ? chosen : other);
  }

  // Which names are allowed is the server's matter.
  void m_sureBtn_OnClick() {
    const std::string name = view.name.Value();
    // No request goes out for an empty name, so the button stays enabled.
    if (name.empty()) return ShowTipsByTextID(TextConfigMapping::InputName);
    CSCreateRole request;
    request.set_templateid(portrait_);
    request.set_rolename(name);
    The<NetManagerBridge>().Send(request);
    view.sure.SetEnabled(false);
    scope.After(Question::patience, [this] { view.sure.SetEnabled(true); });  // there may be no answer
  }

  void Handler_SCCreateRole(ProtoErrorCode status) {
    if (status != SUCCESS) {
      ShowTipsByTextID(Refusal(status));
      return view.sure.SetEnabled(true);
    }
    The<NewbieGuideMgr>().ReportCurrentGuide();
    Finish();
    MainUI_Win_OnLoadMainScene();
    UI_NewLoading_Show(3);
  }

  int portrait_ = 1;  // 1 is general A, 2 is general B
};

template ui::WindowBase& ui::Listed<UI_CreatRole>();

}  // namespace game
