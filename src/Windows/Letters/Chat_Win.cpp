/*
 * Shows the chat records that ChatManager holds and sends what the player types. New records come
 * as an event, which refills the rows and sets a flag; the next Update then scrolls to the end.
 * Opening plays a slide forward, while going back plays it in reverse and hides the window when
 * that has finished. The friend chosen in PlayerFriendList decides where a message goes, with the
 * public channel as the way for no friend, and the choice is forgotten when the window hides.
 */
#include <fmt/format.h>

#include "Data/TextConfigMapping.h"
#include "GameSystem/ChatManager.h"
#include "GameSystem/PlayerFriendList.h"
#include "Net/GlobalSendMessage.h"
#include "UI/Common/UITipManger.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Main/MainUI_Win.h"
#include "host/Clock.h"

namespace game {

namespace {

struct ChatRow : ui::View {
  ui::Label person{this, "m_Person_Label"}, content{this, "m_Chat_Content_Label"};
  ui::Label time{this, "m_Time_Label"};

  void Show(const ChatRecord& line) {
    const host::Calendar at = host::LocalCalendar(line.SendTime);
    person.SetText(line.PlayerName);
    content.SetText(line.Content);
    content.SetColor({1, 1, 1});
    time.SetText(fmt::format("{:02}:{:02}:{:02}", at.hour, at.minute, at.second));
  }
};

struct View : ui::View {
  ui::Object back{this, "m_Return_Btn"};
  ui::Input input{this, "m_InputName"};
  ui::ScrollView scroll{this, "m_Panel_ScrollView"};
  ui::List<ChatRow> lines{this, "m_Item"};
};

}  // namespace

// What was said last. It slides in over the base and follows new lines.
class Chat_Win final : public ui::Window<View> {
  void Events() override {
    On("UI_CHAT_BACK", [this] {
      Slide().SetOnFinished(scope.Late([this] { Hide(); }));
      Slide().PlayReverse();
    });
    On("UI_CHAT_SEND", [this] { Send(); });
    scope.On(GLOBAL_EVENT_SEVERMSG::CHAT_INFO_UPDATE, [this] { ShowLines(); });
  }

  void OnShow() override {
    // Takes off the callback that the last way back left on the tween; with it, the end of the
    // forward slide would hide the window.
    Slide().SetOnFinished({});
    Slide().PlayForward();
    ShowLines();
  }
  void OnHide() override {
    MainUI_Win_Controller_setChatBtnState(true);
    The<PlayerFriendList>().chosen.clear();
  }

  void Update() override {
    // The flag is cleared as it is read, so several refills before one Update scroll only once.
    if (std::exchange(hasNewLines_, false)) ScrollToEnd();
  }

  host::PositionTween Slide() const {
    return view.back.GetParent().GetParent().GetComponent<host::PositionTween>();
  }

  void ShowLines() {
    view.lines.Fill(The<ChatManager>().ChatAllData(), &ChatRow::Show);
    hasNewLines_ = true;
  }

  void ScrollToEnd() const {
    const host::ScrollBar bar = view.scroll.VerticalScrollBar();
    if (!bar) return;
    bar.SetValue(view.scroll.IsTallerThanView() ? 1 : 0);
    view.scroll.ResetPosition();
  }

  void Send() {
    if (host::RealTime() - lastSend_ < ChatManager::SendRate)
      return ShowTipsByTextID(TextConfigMapping::NoSpam);
    const std::string text = view.input.Value();
    // An empty input returns before lastSend_ is set, so only a message that went out starts the
    // wait for the next.
    if (text.empty()) return ShowTipsByTextID(TextConfigMapping::NoneInput);
    const std::string& friendId = The<PlayerFriendList>().chosen;
    friendId.empty() ? GlobalSendMessage::SendCSSendChannelChat(ChatManager::publicChannel, text)
                     : GlobalSendMessage::SendCSSendPersonalChat(friendId, text);
    lastSend_ = host::RealTime();
    view.input.SetValue("");
  }

  bool hasNewLines_ = false;
  double lastSend_ = -1;  // on the game's clock
};

template ui::WindowBase& ui::Listed<Chat_Win>();

}  // namespace game
