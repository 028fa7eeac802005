/*
 * Lists the player's letters with their gifts, unfolds one at a time and claims gifts singly or
 * all together. The rows are filled from MailManager when the window is shown and cleared when it
 * hides. Letters opened during the visit are gathered in read_ and reported together, to the
 * server and to MailManager, when the back button is pressed. Claims go out at once.
 */
#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Framework/Find.h"
#include "GameSystem/MailManager.h"
#include "Net/GlobalSendMessage.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Common/TopResource.h"
#include "Windows/ToolTips/UI_ToolTips.h"
#include "host/Clock.h"

namespace game {

namespace {

struct RewardItem : ui::View {
  ui::Sprite icon{this, "RewardIcon"};
  ui::Label count{this, "RewardCount"};

  // Kept from the last Show for the tooltip, which needs the goods and not just the icon and
  // count.
  Goods goods;

  void Show(const MailGift& gift) {
    goods = gift.goods;
    if (gift.icon != IconPair()) SetIconWithAtlasResourceMapping(icon, gift.icon);
    count.SetText(std::to_string(goods.count));
  }
};

std::string DaysSince(std::int64_t time) {
  constexpr std::int64_t day = 86'400'000;
  // The difference in milliseconds is cut down to whole spans of 24 hours: 250,000,000 gives 2,
  // and so "2 days ago".
  const std::int64_t days = (host::WallClock() - time) / day;
  return days > 1 ? fmt::format("{} days ago", days) : "Today";
}

struct MailRow : ui::View {
  ui::Sprite icon{this, "Icon"};
  ui::Label title{this, "Title"}, days{this, "days"}, content{this, "Contant"};
  ui::Button claim{this, "m_BtnClaim"};
  ui::ScrollView scroll{this, "ScrollView"};
  ui::Bound<host::ScaleTween> tween{this, "Tween"};
  ui::List<RewardItem> rewards{this, "RewardItem"};

  std::string mail;

  void Show(const MailItem& shown) {
    mail = shown.mailId;
    ShowRead(shown.hasread);
    title.SetText(shown.senderName + ":" + shown.title);
    content.SetText(shown.content);
    days.SetText(DaysSince(shown.sendTime));
    rewards.Fill(shown.gifts, &RewardItem::Show);
  }
  void ShowRead(bool isRead) { icon.SetSpriteName(isRead ? "Email_Det" : "Email_Not apart"); }

  void Open() {
    scroll.ResetPosition();
    ShowRead(true);
    tween.SetActive(true);
    tween.PlayForward();
  }
  void Close() {
    scroll.ResetPosition();
    tween.SetActive(false);
    // Wound back after it is switched off, so that the next Open plays from the folded state.
    tween.ResetToBeginning();
  }
};

struct View : ui::View {
  TopResource resources{this};
  ui::Table table{this, "m_table"};
  ui::List<MailRow> mails{this, "m_mailItem"};
  ui::Object presents{this, "m_Label"}, none{this, "m_No_Email"};
  ui::Label count{this, "m_lbl_presentsCount"};
};

}  // namespace

// The player's letters as they are when it opens, one of them unfolded.
class UI_Emails final : public ui::Window<View> {
  void Events() override {
    On("MAIL_BACK_BUTTON", [this] {
      // Both calls need read_ as it is now; they come before Hide, because OnHide clears it.
      GlobalSendMessage::SendReadMailList(read_);
      The<MailManager>().UpdataReadMail(read_);
      Hide();
    });
    On("MAIL_ITEMSLICE_BUTTON", view.mails, [this](MailRow& row) { Open(row); });
    On("MAIL_ITEMCLAIM_BUTTON", view.mails, [this](MailRow& row) { Claim(row); });
    On("MAIL_CLAIMALL_BUTTON", [this] {
      view.presents.SetActive(false);
      GlobalSendMessage::SendReceiveReward(The<MailManager>().GetRewardList());
      for (MailRow& row : view.mails) row.claim.SetEnabled(false);
    });
    On("UIMAILITEM_REW", view.mails, [](const MailRow& row, const host::Object& widget) {
      // A widget that belongs to no reward of this row opens no tooltip.
      if (const RewardItem* reward = row.rewards.Of(widget))
        UIToolTips::ShowCommonForDropType(widget, reward->goods);
    });
  }

  void OnShow() override {
    MailManager& mails = The<MailManager>();
    mails.SortDesc();
    view.mails.Fill(mails.GetMailList(), &MailRow::Show);
    view.table.Reposition();  // again: a letter is as high as what it holds
    ShowPresents();
    view.none.SetActive(mails.GetRewardList().empty());
  }

  void OnHide() override {
    view.mails.Clear();  // the next visit finds every letter folded and its button free
    read_.clear();
    open_.clear();
  }

  void ShowPresents() {
    const std::size_t count = The<MailManager>().GetRewardList().size();
    view.count.SetText(std::to_string(count));
    view.presents.SetActive(count > 0);
  }

  void Open(MailRow& row) {
    if (!Contains(read_, row.mail)) read_.push_back(row.mail);
    // Folds the letter that was open, found by its id. A press on the open letter itself folds
    // nothing; it only resets the scroll and plays the tween forward again.
    for (MailRow& other : view.mails)
      if (other.mail == open_ && open_ != row.mail) other.Close();
    open_ = row.mail;
    row.Open();
  }

  // The letter goes once the server has given what is in it; what it gives is told as everywhere.
  void Claim(MailRow& row) {
    GlobalSendMessage::SendReceiveReward({row.mail});
    row.claim.SetEnabled(false);
    The<MailManager>().ClaimMail(row.mail);
    // Counts the reward list afresh, so it has to come after ClaimMail.
    ShowPresents();
  }

  std::vector<std::string> read_;  // during this visit
  // The id of the unfolded letter, empty while none has been opened in this visit.
  std::string open_;
};

template ui::WindowBase& ui::Listed<UI_Emails>();

}  // namespace game
