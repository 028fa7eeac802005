/*
 * Keeps friendships and applications between the players of a world, and shows what others have.
 * An application waits in the applicants of the player who was asked; accepting it writes each id
 * into the other's friends, and a removal takes both out again. The handlers edit the other
 * account directly but send that player nothing, so he sees the change when his lists are next
 * asked for or sent.
 */
#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int mostFriends = 50;

std::int64_t SecondsAway(const Player& player) {
  // Times are in milliseconds and the later of the two counts: if that was 90,000 ago, the answer
  // is 90.
  return (player.world.now() - std::max(player.account.begin, player.account.lastLogin)) / 1000;
}

PartnerInfo Introduce(const Player& player) {
  const Account& account = player.account;
  PartnerInfo info;
  info.set_playerid(account.id);
  info.set_name(account.name);
  info.set_vipexp(account.level);
  info.set_battlepower(player.BattlePower());
  // A connected player is marked by -1, which can't be mistaken for a number of seconds since 0
  // means just gone.
  info.set_onlinestaus(player.session.IsConnected() ? -1 : SecondsAway(player));
  return info;
}

template <class List>
void Introduce(const Player& player, const std::vector<std::string>& ids, List& list) {
  // The result of FindPlayer is used without a test, so friends and applicants must hold only ids
  // of players in this world.
  for (const std::string& id : ids) list.Add(Introduce(*player.world.FindPlayer(id)));
}

// Both lists; a removal is answered with them too.
SCApplyList Lists(const Player& player) {
  SCApplyList lists;
  Introduce(player, player.account.friends, *lists.mutable_partnerlist());
  Introduce(player, player.account.applicants, *lists.mutable_applylist());
  return lists;
}

Reply<SCApplyList> ListFriends(Player& player, const CSPartnerList&) { return Lists(player); }
Reply<SCApplyList> ListApplicants(Player& player, const CSApplyList&) { return Lists(player); }

bool Has(const std::vector<std::string>& ids, const std::string& id) {
  return std::ranges::find(ids, id) != ids.end();
}

Reply<SCRecommendList> Recommend(Player& player, const CSRecommendList&) {
  SCRecommendList list;
  for (const Player& other : player.world.players) {
    // The player himself is told apart by address. Players who have applied to him but aren't
    // friends yet do appear.
    if (&other != &player && !Has(player.account.friends, other.account.id))
      *list.add_partnerlist() = Introduce(other);
  }
  return list;
}

Reply<SCAddPartner> Apply(Player& player, const CSAddPartner& request) {
  auto& players = player.world.players;
  const auto other =
      std::ranges::find(players, request.playername(), [](const Player& each) { return each.account.name; });
  // The test for an empty name keeps an empty request from matching an account that has no name.
  if (other == players.end() || &*other == &player || request.playername().empty())
    return CODE_PARTNER_NAME_NOT_FIND;
  if (Has(player.account.friends, other->account.id)) return CODE_PARTNER_HAS_EXISTED;
  // Applying again adds no second entry and is still answered with success.
  if (!Has(other->account.applicants, player.account.id))
    other->account.applicants.push_back(player.account.id);
  return SUCCESS;
}

Reply<SCAcceptPartner> Accept(Player& player, const CSAcceptPartner& request) {
  Account& account = player.account;
  // Only someone who has applied can be accepted or turned down; this also lets the next line use
  // FindPlayer without a test.
  if (!Has(account.applicants, request.playerid())) return CODE_PARTNER_NAME_NOT_FIND;
  Account& other = player.world.FindPlayer(request.playerid())->account;
  // The limit holds for both sides: with 49 friends here and 50 there, accepting is refused.
  // Turning someone down works even when a list is full.
  const bool isFull = std::ssize(account.friends) >= mostFriends || std::ssize(other.friends) >= mostFriends;
  if (request.accept() && isFull) return CODE_PARTNER_COUNT_OVER_LIMIT;
  // Two players may have applied to each other. Clearing both lists settles both applications at
  // once, so a second acceptance can't enter the friendship twice.
  std::erase(account.applicants, other.id);
  std::erase(other.applicants, account.id);
  if (request.accept()) {
    account.friends.push_back(other.id);
    other.friends.push_back(account.id);
  }
  return SUCCESS;
}

Reply<SCApplyList> Remove(Player& player, const CSDeletePartner& request) {
  // An id that belongs to no player changes nothing, and the lists are sent as they are.
  if (Player* other = player.world.FindPlayer(request.playerid())) {
    std::erase(player.account.friends, other->account.id);
    std::erase(other->account.friends, player.account.id);
  }
  return Lists(player);
}

Reply<SCLoadArmyDetails> ShowArmies(Player& player, const CSLoadArmyDetails& request) {
  SCLoadArmyDetails details;
  Player* other = player.world.FindPlayer(request.playerid());
  // An unknown player gives an empty answer, not an error code.
  if (!other) return details;
  for (const ArmyInfo& army : other->account.armies) {
    ArmyDetailInfo& info = *details.add_armydetails();
    info.set_armyindex(army.armyindex());
    info.set_armyname(army.armyname());
    // An army may be without a general, and herolist then stays unset. The soldiers below have no
    // such test: each slot must name a card that the player owns.
    if (const BagHeroInfo* general = other->account.General(army.heroid())) {
      *info.mutable_herolist() = other->Record(*general);
    }
    for (const ArmySoldierInfo& slot : army.soldierids()) {
      *info.add_soldierlist() = other->Record(*other->account.Card(slot.soldierid()));
    }
  }
  return details;
}

}  // namespace

void TellFriends(Player& player) {
  const Account& account = player.account;
  if (!account.friends.empty() || !account.applicants.empty()) player.Send(Lists(player));
}

Handlers Friends() { return {ListFriends, ListApplicants, Recommend, Apply, Accept, Remove, ShowArmies}; }

}  // namespace server
