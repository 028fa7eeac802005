/*
 * Turns calls from the game into requests to the server. Each function builds one protobuf
 * message, copies its arguments into the fields and gives it to Send, which passes it to the
 * NetManagerBridge. Nothing is kept between calls. No function checks its arguments or returns an
 * answer, so the caller has to know beforehand that the request makes sense. Where a request needs
 * no data, the type of the message says it all.
 */
#include "Net/GlobalSendMessage.h"

#include <fmt/format.h>

#include "Framework/LuaLogUtil.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game::GlobalSendMessage {

namespace {

// Takes the base class of all messages, so one function serves every request. The message belongs
// to the caller and is gone soon after the call.
void Send(const google::protobuf::Message& request) { The<NetManagerBridge>().Send(request); }

// A template because the lists may hold different message types; an entry only needs a soldierid
// and a count. Order and duplicates are kept, and no items leave the list empty.
template <class List>
void AddTo(List& list, const std::vector<IdCount>& items) {
  for (const IdCount& item : items) {
    // The list owns the entry that Add returns, so nothing has to be freed here.
    auto& added = *list.Add();
    added.set_soldierid(item.id);
    added.set_count(item.count);
  }
}

}  // namespace

// ---- Mail ----

void SendReadMailList(const std::vector<std::string>& mails) {
  protomessage::CSReadMailList request;
  // The ids are copied in their order. An empty vector still sends a request, just without ids.
  request.mutable_mailid()->Add(mails.begin(), mails.end());
  Send(request);
}

// Carries the ids in the same way as SendReadMailList; the message type alone sets the two apart.
void SendReceiveReward(const std::vector<std::string>& mails) {
  protomessage::CSReceiveReward request;
  request.mutable_mailid()->Add(mails.begin(), mails.end());
  Send(request);
}

// ---- Cards, equipment and draws ----

void SendTcpSoldierUpGradeSend(const std::string& card, const std::vector<IdCount>& fed) {
  protomessage::CSSoldierUpGrade request;
  request.set_soldierid(card);
  // Equal cards travel as one entry with a count: an id with count 3 is one entry, not three.
  AddTo(*request.mutable_cardid(), fed);
  Send(request);
}

// Names the piece but no slot, whereas CSSoldierEquipOff names the slot but no piece.
void CSSoldierEquipOn(const std::string& card, const std::string& piece) {
  protomessage::CSSoldierEquipOn request;
  request.set_soldierid(card);
  request.set_equipid(piece);
  Send(request);
}

void CSSoldierEquipOff(const std::string& card, int slot) {
  protomessage::CSSoldierEquipOff request;
  request.set_soldierid(card);
  request.set_position(slot);
  Send(request);
}

void CSSoldierEquipUpGrade(const std::string& piece, const std::vector<IdCount>& fed) {
  protomessage::CSSoldierEquipUpGrade request;
  request.set_equipid(piece);
  // The entries of this list call their id soldierid too, though they stand for equipment, which
  // lets AddTo fill it.
  AddTo(*request.mutable_equipcardid(), fed);
  Send(request);
}

void SendCSDrawCard(int shopItem) {
  protomessage::CSDrawCard request;
  // This field carries the number of the shop item, while SendCSDrawHero puts a count into its
  // similar one.
  request.set_multiple(shopItem);
  Send(request);
}

// ---- Hospital ----

void CSOpenHospital(bool quickAdd) {
  protomessage::CsOpenHospital request;
  request.set_isquickadd(quickAdd);
  Send(request);
}

// One request serves both ways to end a treatment; the flag alone tells them apart.
void CSTreatComplet(const std::string& card, bool paid) {
  protomessage::CsTreatComplet request;
  request.set_carduid(card);
  request.set_isspeedtreat(paid);
  Send(request);
}

// ---- Campaign and idle farming ----

void CSUpdateStageRecord(int chapter, int stage) {
  protomessage::CSUpdateStageRecord request;
  request.set_chapterid(chapter);
  request.set_stageid(stage);
  Send(request);
}

void CSOpenOnHookView() { Send(protomessage::CSOpenOnHookView()); }

void CSGetOnHookMaxCount(int stage) {
  protomessage::CSGetOnHookMaxCount request;
  request.set_stageid(stage);
  Send(request);
}

void SendCSOnHook(int chapter, int stage, int army, int hours) {
  protomessage::CSOnHook request;
  request.set_chapterid(chapter);
  request.set_stageid(stage);
  // The game counts armies from 1, this field from 0: army 1 goes out as 0 and army 3 as 2. A
  // caller that had already subtracted 1 would name the wrong army.
  request.set_firstarmyid(army - 1);
  request.set_hournum(hours);
  Send(request);
}

// The id is the 64-bit onHookID of OnHookInfo and must not pass through an int on its way here.
void CSGetOnHookAward(std::int64_t run) {
  protomessage::CSGetOnHookAward request;
  request.set_onhookid(run);
  Send(request);
}

// Takes the same id as CSGetOnHookAward, so a mix-up of the two compiles without complaint.
void CSStopOnHook(std::int64_t run) {
  protomessage::CSStopOnHook request;
  request.set_onhookid(run);
  Send(request);
}

// ---- Other modes ----

void CSOpenGuerdonEctypeView() { Send(protomessage::CSOpenGuerdonEctypeView()); }

void SendCSEnterArena() { Send(protomessage::CSEnterArena()); }

// ---- Shop and tasks ----

void SendCSShopData() { Send(protomessage::CSShopData()); }

void SendCSShopBuy(int item, int count) {
  Log(fmt::format("~~~~~GlobalSendMessage.SendCSShopBuy itemID:{} Count:{}", item, count));
  protomessage::CSShopBuy request;
  // In spite of its name this is a single nested message. The first call creates it and the second
  // returns the same one, so item and count end up together.
  request.mutable_shopdatalist()->set_itemid(item);
  request.mutable_shopdatalist()->set_count(count);
  Send(request);
}

void SendCSTaskRewarded(int task) {
  protomessage::CSTaskReward request;
  request.set_taskid(task);
  Send(request);
}

// Needs no id, unlike SendCSTaskRewarded, which asks for the reward of one task.
void CSGetAllTaskReward() { Send(protomessage::CSGetAllTaskReward()); }

// ---- Base and guide ----

void SendCSRefreshBuildingState(int building) {
  protomessage::CSRefreshBuildingState request;
  request.set_buildingid(building);
  Send(request);
}

void SendCSHarvestSupply() { Send(protomessage::CSHarvestSupply()); }

void CSGuideFinish(int step) {
  protomessage::CSGuideFinish request;
  request.set_currentguideid(step);
  Send(request);
}

// ---- Chat, friends and settings ----

void SendCSSendChannelChat(int channel, const std::string& text) {
  protomessage::CSSendChannelChat request;
  request.set_channel(channel);
  request.set_content(text);
  Send(request);
}

// What the game calls a friend is a partner in the messages, as here and in the requests to add
// and delete one.
void SendCSFrendsItem() { Send(protomessage::CSPartnerList()); }

void SendCSRecommendList() { Send(protomessage::CSRecommendList()); }

// Goes by the player's name, while SendCSDeletePartner goes by the id. Both are plain strings, so
// the compiler can't catch a mix-up.
void SendCSAddFriend(const std::string& name) {
  protomessage::CSAddPartner request;
  request.set_playername(name);
  Send(request);
}

void SendCSDeletePartner(const std::string& player) {
  protomessage::CSDeletePartner request;
  request.set_playerid(player);
  Send(request);
}

// Goes to one player by id, where SendCSSendChannelChat names a channel. The text is sent
// unchanged in both.
void SendCSSendPersonalChat(const std::string& receiver, const std::string& text) {
  protomessage::CSSendPersonalChat request;
  request.set_toplayerid(receiver);
  request.set_content(text);
  Send(request);
}

void CSSetUILanguage(int language) {
  protomessage::CSSetUILanguage request;
  request.set_language(language);
  Send(request);
}

// ---- Nothing in the game makes these requests yet ----

void SendLoadMailList() {
  protomessage::CSLoadMailList request;
  request.set_load(1);
  Send(request);
}

void SendDeleteMailList(const std::vector<std::string>& mails) {
  protomessage::CSDeleteMailList request;
  request.mutable_mailid()->Add(mails.begin(), mails.end());
  Send(request);
}

void SendMailList(const std::vector<std::string>& receivers, const std::string& text) {
  protomessage::CSSendMailList request;
  request.set_worldid(1);
  request.mutable_toidlist()->Add(receivers.begin(), receivers.end());
  request.set_content(text);
  Send(request);
}

// Starting an upgrade and completing it at once are the same request and differ only in the flag.
void SendCSUpgradeBuilding(int building, bool atOnce) {
  protomessage::CSUpgradeBuilding request;
  request.set_buildingid(building);
  request.set_isnowcomplete(atOnce);
  Send(request);
}

void SendCSDrawHero(int count) {
  protomessage::CSDrawHero request;
  request.set_mutiple(count);
  Send(request);
}

void SendCSBagUseItem(const std::string& item) {
  protomessage::CSBagUseItem request;
  request.set_itemid(item);
  Send(request);
}

void SendTcpBagEquipListSend() {
  protomessage::CSBagEquipList request;
  request.set_pageindex(1);
  Send(request);
}

void SendCSFrendsRequestItem() { Send(protomessage::CSApplyList()); }

// A refusal is a message as well: it is sent with accept set to false.
void SendCSAcceptPartner(bool accept, const std::string& player) {
  protomessage::CSAcceptPartner request;
  request.set_accept(accept);
  request.set_playerid(player);
  Send(request);
}

void SendCSReceiveSupply(const std::string& player) {
  protomessage::CSReceiveSupply request;
  request.set_playerid(player);
  Send(request);
}

// Has the same content as SendCSReceiveSupply; the direction lies in the message type alone.
void SendCSGiveSupply(const std::string& player) {
  protomessage::CSGiveSupply request;
  request.set_playerid(player);
  Send(request);
}

void SendCSLoadArmyDetails(const std::string& player) {
  protomessage::CSLoadArmyDetails request;
  request.set_playerid(player);
  Send(request);
}

void SendCSOneKeyToAll(int sendOrReceive) {
  protomessage::CSOneKeyToAll request;
  request.set_sendorreceive(sendOrReceive);
  Send(request);
}

void SendCSPartnerInfo(const std::string& player) {
  protomessage::CSPartnerInfo request;
  request.set_playerid(player);
  Send(request);
}

void SendCSBuyChallengeTimes() { Send(protomessage::CSBuyChallengeTimes()); }

void SendCSChallenge(const std::string& player) {
  protomessage::CSArenaChallenge request;
  request.set_playerid(player);
  Send(request);
}

void SendCSChallengeResult(const std::string& player, int result) {
  protomessage::CSChallengeResult request;
  request.set_playerid(player);
  request.set_result(result);
  Send(request);
}

void SendCSArenaRank() { Send(protomessage::CSArenaRank()); }

void SendCSArenaLogs() { Send(protomessage::CSArenaLogs()); }

void SendCSUpdateArenaArmy(const std::string& general, const std::vector<std::string>& cards) {
  protomessage::CSUpdateArenaArmy request;
  request.set_heroid(general);
  // Each card goes out with its place, counted from 0: the cards a and b become (0, a) and (1, b).
  // An empty id gets an entry too, so the places after it don't shift.
  for (std::size_t i = 0; i < cards.size(); ++i) {
    auto& card = *request.add_soldierids();
    card.set_index(int(i));
    card.set_soldierid(cards[i]);
  }
  Send(request);
}

void SendTcpCSGetChapterBoxAward(int chapter, int box) {
  protomessage::CSGetChapterBoxAward request;
  request.set_chapterid(chapter);
  request.set_boxindex(box);
  Send(request);
}

void SendCSRemoveTask(int task) {
  protomessage::CSTaskRemove request;
  request.set_taskid(task);
  Send(request);
}

// The skill is the protocol's own enumeration, so a plain int doesn't compile here without a cast.
void CSHeroSkillUpGrade(int general, protomessage::ProtoSkillIndex skill) {
  protomessage::CSHeroSkillUpGrade request;
  request.set_templateid(general);
  request.set_skillindex(skill);
  Send(request);
}

void CSHospitalTreat(const std::string& card) {
  protomessage::CsHospitalTreat request;
  request.set_carduid(card);
  Send(request);
}

void SendGMMessage(const std::string& command) {
  // The whole command is logged before it is sent, so the log has it even when sending fails.
  Log(command);
  protomessage::CSDebugCommand request;
  request.set_content(command);
  Send(request);
}

}  // namespace game::GlobalSendMessage
