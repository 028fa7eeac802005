#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Global/IdCount.h"

namespace protomessage {
enum ProtoSkillIndex : int;
}

// Requests of a line: each builds one message and sends it. Who waits for the reply, shows that he waits or
// holds back tips does so around the call. A request that one place alone makes is as well built there: see
// Ask in NetManagerBridge.h.
namespace game::GlobalSendMessage {

// ---- Mail ----

void SendReadMailList(const std::vector<std::string>& mails);
void SendReceiveReward(const std::vector<std::string>& mails);

// ---- Cards, equipment and draws ----

void SendTcpSoldierUpGradeSend(const std::string& card, const std::vector<IdCount>& fed);
void CSSoldierEquipOn(const std::string& card, const std::string& piece);
void CSSoldierEquipOff(const std::string& card, int slot);  // 1 to 4
void CSSoldierEquipUpGrade(const std::string& piece, const std::vector<IdCount>& fed);
void SendCSDrawCard(int shopItem);

// ---- Hospital ----

void CSOpenHospital(bool quickAdd = false);
void CSTreatComplet(const std::string& card, bool paid);  // its time is over, or shall be for diamonds

// ---- Campaign and idle farming ----

void CSUpdateStageRecord(int chapter, int stage);
void CSOpenOnHookView();
void CSGetOnHookMaxCount(int stage);
void SendCSOnHook(int chapter, int stage, int army, int hours);  // army 1 to 5
void CSGetOnHookAward(std::int64_t run);
void CSStopOnHook(std::int64_t run);

// ---- Other modes ----

void CSOpenGuerdonEctypeView();
void SendCSEnterArena();

// ---- Shop and tasks ----

void SendCSShopData();
void SendCSShopBuy(int item, int count);
void SendCSTaskRewarded(int task);
void CSGetAllTaskReward();

// ---- Base and guide ----

void SendCSRefreshBuildingState(int building);
void SendCSHarvestSupply();
void CSGuideFinish(int step);

// ---- Chat, friends and settings ----

void SendCSSendChannelChat(int channel, const std::string& text);
void SendCSFrendsItem();
void SendCSRecommendList();
void SendCSAddFriend(const std::string& name);
void SendCSDeletePartner(const std::string& player);
void SendCSSendPersonalChat(const std::string& receiver, const std::string& text);
void CSSetUILanguage(int language);  // 0 Chinese, 1 English

// ---- Nothing in the game makes these requests yet ----

void SendLoadMailList();
void SendDeleteMailList(const std::vector<std::string>& mails);
void SendMailList(const std::vector<std::string>& receivers, const std::string& text);
void SendCSUpgradeBuilding(int building, bool atOnce);
void SendCSDrawHero(int count);
void SendCSBagUseItem(const std::string& item);
void SendTcpBagEquipListSend();
void SendCSFrendsRequestItem();
void SendCSAcceptPartner(bool accept, const std::string& player);
void SendCSReceiveSupply(const std::string& player);
void SendCSGiveSupply(const std::string& player);
void SendCSLoadArmyDetails(const std::string& player);
void SendCSOneKeyToAll(int sendOrReceive);
void SendCSPartnerInfo(const std::string& player);
void SendCSBuyChallengeTimes();
void SendCSChallenge(const std::string& player);
void SendCSChallengeResult(const std::string& player, int result);
void SendCSArenaRank();
void SendCSArenaLogs();
void SendCSUpdateArenaArmy(const std::string& general, const std::vector<std::string>& cards);
void SendTcpCSGetChapterBoxAward(int chapter, int box);  // 1 to 3
void SendCSRemoveTask(int task);
void CSHeroSkillUpGrade(int general, protomessage::ProtoSkillIndex skill);
void CSHospitalTreat(const std::string& card);
void SendGMMessage(const std::string& command);  // for testing on a server that allows it

}  // namespace game::GlobalSendMessage
