/*
 * Puts equipment on cards, takes it off, and raises a piece by feeding it others. A piece holds
 * the id of its wearer in soldierid, or nobody, so a change of wearer is made on the pieces in
 * account.equipment and the card itself isn't edited. The handlers collect copies of the pieces
 * they touch and send them in one go. Raising takes the gold before it changes the piece or uses
 * up the fed ones.
 */
#include "server/Areas.h"
#include "server/Bag.h"
#include "server/Growth.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int mostDeputies = 3, levelsForADeputy = 5;

game::Row RowOf(Player& player, const SoldierEquipInfo& piece) {
  return player.world.tables.Row("Soldier_Equip", piece.equiptempid());
}

bool GivesExperience(const game::Row& piece) {
  return piece.Kind<game::E_Equip_SubType>("type_2") == game::E_Equip_SubType::ExpEquip;
}

// Takes off what the card wears in the place, if anything.
void Free(Player& player, const std::string& card, int place, std::vector<SoldierEquipInfo>& changed) {
  // The place is known only from the table row, so it is looked up for each piece that the card
  // wears. The copy is made after the wearer is cleared and so shows the new state. If nothing is
  // added to changed, the place was bare: PutOn accepts that, TakeOff answers with an error.
  for (SoldierEquipInfo& piece : player.account.equipment) {
    if (piece.soldierid() != card || RowOf(player, piece).Whole("place") != place) continue;
    piece.set_soldierid(nobody);
    changed.push_back(piece);
  }
}

Reply<SCSoldierEquipOnResult> PutOn(Player& player, const CSSoldierEquipOn& request) {
  const BagSoldierInfo* card = player.account.Card(request.soldierid());
  if (!card) return CODE_SOLDIER_EQUIP_CARD_DATA_ERROR;
  SoldierEquipInfo* piece = player.account.Equipment(request.equipid());
  // A piece that any card wears, this one included, has to be taken off before it can be put on.
  if (!piece || piece->soldierid() != nobody) return CODE_SOLDIER_EQUIP_NOT_EXIST;
  const game::Row row = RowOf(player, *piece);
  if (GivesExperience(row)) return CODE_ILLEGAL_DATA;

  std::vector<SoldierEquipInfo> changed;
  // The place must be freed before the new piece gets its wearer; the other way round, Free would
  // find the new piece in that place and take it off again.
  Free(player, card->itemid(), row.Whole("place"), changed);
  piece->set_soldierid(card->itemid());
  changed.push_back(*piece);
  player.SendEquipment(changed);
  player.SendRecord(*card);
  return SUCCESS;
}

Reply<SCSoldierEquipOffResult> TakeOff(Player& player, const CSSoldierEquipOff& request) {
  const BagSoldierInfo* card = player.account.Card(request.soldierid());
  if (!card) return CODE_SOLDIER_EQUIP_CARD_DATA_ERROR;
  std::vector<SoldierEquipInfo> changed;
  Free(player, card->itemid(), request.position(), changed);
  if (changed.empty()) return CODE_SOLDIER_EQUIP_NOT_EXIST;
  player.SendEquipment(changed);
  player.SendRecord(*card);
  return SUCCESS;
}

using Fed = google::protobuf::RepeatedPtrField<ConsumeItemInfo>;

// The soldierid of a fed item names a piece of equipment here, not a card. Worn pieces are
// refused, as are the target itself and a piece named twice, which the set catches.
bool CanGive(Player& player, const std::string& target, const Fed& fed) {
  std::set<std::string> named{target};
  return !fed.empty() && std::ranges::all_of(fed, [&](const ConsumeItemInfo& item) {
    const SoldierEquipInfo* piece = player.account.Equipment(item.soldierid());
    return piece && piece->soldierid() == nobody && named.insert(item.soldierid()).second &&
           item.count() > 0 && item.count() <= piece->count();
  });
}

// For a quality of 3 and "_exp_gold" this gives type3_exp_gold.
std::string Column(const game::Row& piece, const char* what) { return "type" + piece.Text("quality") + what; }

std::int64_t ExperienceOf(Player& player, const Fed& fed) {
  std::int64_t total = 0;
  for (const ConsumeItemInfo& item : fed) {
    const SoldierEquipInfo& piece = *player.account.Equipment(item.soldierid());
    const game::Row row = RowOf(player, piece);
    if (GivesExperience(row)) {
      // Pieces made for feeding count by number: an exp of 50 fed 4 times gives 200. Any other
      // piece gives the supply of its level and quality, plus the experience it has gathered.
      total += std::int64_t(row.Whole("exp")) * item.count();
    } else {
      const game::Row level = player.world.tables.Row("Soldier_Equip_exp", piece.level());
      total += level.Whole<std::int64_t>(Column(row, "_supply_exp")) + piece.exp();
    }
  }
  return total;
}

// Every fifth level brings the first attribute of the table that the piece doesn't have.
void AddDeputies(Tables& tables, SoldierEquipInfo& piece) {
  // Level 4 is due none, level 5 one, level 12 two; level 20 would be due four but is held to
  // three.
  const int due = std::min(piece.level() / levelsForADeputy, mostDeputies);
  for (const game::Row& row : tables["Soldier_Equip_type"]) {
    // The number is tested again before each row, so a piece that jumps from level 4 to 11 gets
    // both of its attributes in one call, and one that has its due gets nothing.
    if (piece.deputyattr_size() >= due) return;
    const int id = row.Whole("id");
    const auto& owned = piece.deputyattr();
    if (std::ranges::find(owned, id, &DeputyAttrInfo::attrid) != owned.end()) continue;
    DeputyAttrInfo& deputy = *piece.add_deputyattr();
    deputy.set_attrid(id);
    deputy.set_level(1);
  }
}

Reply<SCSoldierEquipUpResult> RaiseLevel(Player& player, const CSSoldierEquipUpGrade& request) {
  Account& account = player.account;
  Tables& tables = player.world.tables;
  SoldierEquipInfo* piece = account.Equipment(request.equipid());
  if (!piece) return CODE_SOLDIER_EQUIP_NOT_EXIST;
  const game::Row row = RowOf(player, *piece);
  if (GivesExperience(row)) return CODE_ILLEGAL_DATA;
  // The player's level and the size of the table both set a limit: a player of level 30 with a
  // table of 60 rows can raise a piece to 30.
  const int highest = std::min<int>(account.level, tables["Soldier_Equip_exp"].size());
  if (piece->level() >= highest) return CODE_HAS_BEEN_MAX_LEVEL;
  if (!CanGive(player, request.equipid(), request.equipcardid())) return CODE_ILLEGAL_DATA;

  // Needs and prices go by the quality of the piece being raised, whatever the quality of the fed
  // ones.
  const auto cell = [&](int level, const char* what) {
    return tables.Row("Soldier_Equip_exp", level).Whole<std::int64_t>(Column(row, what));
  };
  // Growth holds its own level and experience, so the piece stays as it was if the gold runs
  // short.
  Growth growth{piece->level(), piece->exp()};
  growth.Add(ExperienceOf(player, request.equipcardid()), highest,
             [&](int level) { return cell(level, "_exp"); });
  std::int64_t gold = 0;
  // Going from level 4 to 6 costs the gold of rows 4 and 5.
  for (int level = piece->level(); level < growth.level; ++level) gold += cell(level, "_exp_gold");
  if (!player.Pay(GOLD, gold)) return CODE_GOLD_NOT_ENOUGH;
  piece->set_level(growth.level);
  piece->set_exp(growth.exp);
  AddDeputies(tables, *piece);

  // These are copies, so a fed piece that is used up still reaches the game with its count of 0,
  // though it is erased from the account before the message is sent.
  std::vector<SoldierEquipInfo> changed{*piece};
  for (const ConsumeItemInfo& item : request.equipcardid()) {
    SoldierEquipInfo& fed = *account.Equipment(item.soldierid());
    fed.set_count(fed.count() - item.count());
    changed.push_back(fed);
  }
  // Erasing waits until every fed piece has been looked up and changed, and it may move the
  // remaining pieces, so piece must not be used after it.
  std::erase_if(account.equipment, [](const SoldierEquipInfo& fed) { return fed.count() <= 0; });
  player.SendEquipment(changed);
  return SUCCESS;
}

}  // namespace

Handlers Equipment() { return {PutOn, TakeOff, RaiseLevel}; }

}  // namespace server
