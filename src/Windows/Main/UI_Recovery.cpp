/*
 * Lists the cards in the hospital with the time each has left, and heals them early for diamonds.
 * OnShow asks the server for the list, Admit takes the answer into patients_, and ShowPatients
 * builds the rows from it. Update moves the clocks and the total price each frame. A single
 * healing goes from Heal through the payment to AskToHeal, and the card leaves the list when
 * ScTreatComplet confirms it. While the guide teaches healing, a sample card stands in front and
 * is let go without the server.
 */
#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "GameSystem/RecoveryManager.h"
#include "GameSystem/SpendDiamonds.h"
#include "Global/TimeUtils.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/Faces.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/Common/TopResource.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// The guide teaches the healing on a card that nobody owns and that has no time.
bool IsSample(const BagSoldierInfo& patient) { return patient.treatendtime() == 0; }

BagSoldierInfo Sample() {
  CardData card;
  card.UpdateFromLocal("101028");
  return CardFormatClient2Server(card);
}

bool IsTaught() {
  const Row step = The<NewbieGuideMgr>().GetCurrentGuide();
  return step && step.Kind<E_NewbieGuide_Type>("type") == E_NewbieGuide_Type::Recovery;
}

struct HospitalItem : ui::View {
  SoldierFace face{this, {.icon = "_icon", .background = "_colorSp", .name = "_sName"}};
  ui::Label level{this, "_level"}, timeLeft{this, "_timeLeft"};
  ui::ProgressBar progress{this, "progressBar"};

  BagSoldierInfo patient;

  void Show(const BagSoldierInfo& card);
  void ShowTime(double now);
};

// The hospital tells how long a card stays; what it is, the player's own record tells.
void HospitalItem::Show(const BagSoldierInfo& shown) {
  patient = shown;
  CardData sample;
  sample.Update(patient);
  const auto owned = The<PlayerCardsData>().GetCardDataById(patient.itemid());
  // A card missing from the player's own record, as the sample is, is drawn from what the hospital
  // sent.
  const CardData& card = owned ? *owned : sample;
  face.Show(card);
  level.SetText("Lv." + std::to_string(card.Level));
  progress.SetValue(0);
  timeLeft.SetActive(!IsSample(patient));
  progress.SetActive(!IsSample(patient));
}

// One whose time is over stays until the server has let him go.
void HospitalItem::ShowTime(double now) {
  const double left = std::max(0., double(patient.treatendtime()) - now);
  const double whole = double(patient.treatendtime()) - double(patient.treatbegintime());
  timeLeft.SetText(GF_FormatTimeStyle(left / 1000));
  // Times are in milliseconds. A stay from 1,000,000 to 1,600,000 has 150 seconds left at
  // 1,450,000, and the bar stands at 0.75. Once nothing is left the bar is full without a
  // division, which also covers the sample with its end time of 0.
  progress.SetValue(left > 0 ? 1 - left / whole : 1);
}

struct View : ui::View {
  TopResource resources{this};
  ui::Label nobody{this, "m_NoTeam_Recovery"}, count{this, "m_lbl_sCount"}, price{this, "m_lbl_Payment"};
  ui::Object counter{this, "m_com_UnitCount"}, finishAll{this, "m_RecoveryAll_Btn"};
  ui::ScrollView scroll{this, "m_ScrolView"};
  ui::List<HospitalItem> patients{this, "m_RecoveryItem"};
};

}  // namespace

// The wounded cards. Each gets well with time, or at once for diamonds.
class UI_Recovery final : public ui::Window<View> {
  void OnInit() override { patients_.clear(); }  // another player's

  void Events() override {
    On("UI_RECOVERY_BACK_BTN", [this] { Hide(); });
    On("UI_RECOVERY_FINISHITEM_BUTTON", view.patients,
       [this](const HospitalItem& item) { Heal(item.patient); });
    On("UI_RECOVERY_FINISHALL_BUTTON", [this] {
      The<RecoveryManager>().FinishAll([this] {
        if (!view.root) return;  // destroyed meanwhile
        patients_.clear();
        OnHealed();
      });
    });
    RegisterMsgHandle<ScOpenHospital>(scope, [this](const ScOpenHospital& reply) { Admit(reply); });
    RegisterMsgHandle<ScTreatComplet>(scope, [this](const ScTreatComplet& reply) {
      if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
      // Discharge is false for a card no longer in the list, for example after FinishAll has
      // emptied it; then neither the rows nor the tip are shown again.
      if (Discharge(reply.pbbagsoldierlist().itemid())) OnHealed();
    });
  }

  void OnShow() override {
    GlobalSendMessage::CSOpenHospital();
    view.scroll.SetEnabled(true);
  }

  void Update() override {
    // Time left can't be told before the server's time is known, so until then clocks and price
    // stay as they are.
    if (!The<TimeUtils>().IsSet()) return;
    const double now = The<TimeUtils>().GetCurrentServerTime();
    for (HospitalItem& item : view.patients) item.ShowTime(now);
    view.price.SetText(std::to_string(The<RecoveryManager>().GetTotalCost()));
  }

  // Whoever stays longest comes first.
  void Admit(const ScOpenHospital& reply) {
    if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
    patients_.assign(reply.pbbagsoldierlist().begin(), reply.pbbagsoldierlist().end());
    std::ranges::stable_sort(patients_, std::greater(), &BagSoldierInfo::treatendtime);
    ShowPatients();
    // Added after the sort, which would put its end time of 0 last; the guide's card has to stand
    // first.
    AddSample();
    view.scroll.ResetPosition();
  }

  void AddSample() {
    // The sample is put in only at the front, so a look at the first patient is enough to keep a
    // second one out, however often this is called.
    if (!IsTaught() || (!patients_.empty() && IsSample(patients_[0]))) return;
    patients_.insert(patients_.begin(), Sample());
    ShowPatients();
  }

  // The step may come after the list.
  host::Object FindNewbieGuideTarget(const std::vector<std::string>& key) override {
    AddSample();
    return WindowBase::FindNewbieGuideTarget(key);
  }

  void ShowPatients() {
    const bool isAnybodyHere = !patients_.empty();
    view.count.SetText(std::to_string(patients_.size()));
    view.nobody.SetActive(!isAnybodyHere);
    view.counter.SetActive(isAnybodyHere);
    view.finishAll.SetActive(isAnybodyHere);
    view.patients.Fill(patients_, &HospitalItem::Show);
  }

  void Heal(const BagSoldierInfo& patient) {
    // While the answer for the card asked for last is awaited, another press on it does nothing; a
    // different card goes on to payment.
    if (patient.itemid() == asked_ && IsAwaited<ScTreatComplet>()) return;
    // The patient is copied into both callbacks, as the rows and patients_ may be filled anew
    // before they run. The cost is worked out only once the server's time is set.
    The<TimeUtils>().WhenSet(scope.Late([this, patient] {
      SpendDiamonds(RecoveryManager::GetCost(patient.treatendtime()),
                    scope.Late([this, patient] { AskToHeal(patient); }));
    }));
  }

  void AskToHeal(const BagSoldierInfo& patient) {
    // The sample goes from the list here, with no request to the server and no tip.
    if (IsSample(patient)) {
      Discharge(patient.itemid());
      return ShowPatients();
    }
    // Noted before the request goes out, together with the wait, because Heal checks both to hold
    // back a repeated press.
    asked_ = patient.itemid();
    Await<ScTreatComplet>();
    GlobalSendMessage::CSTreatComplet(asked_, true);
  }

  bool Discharge(const std::string& card) {
    // The number of erased entries becomes the answer: true if the card was in the list.
    return std::erase_if(patients_, [&](const BagSoldierInfo& patient) { return patient.itemid() == card; });
  }

  void OnHealed() {
    ShowPatients();
    ShowTipsByTextID(TextConfigMapping::RecoveryComplete);
  }

  std::vector<BagSoldierInfo> patients_;
  std::string asked_;  // whose healing was asked for last
};

template ui::WindowBase& ui::Listed<UI_Recovery>();

}  // namespace game
