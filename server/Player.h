#pragma once

#include "server/Account.h"
#include "server/Session.h"

namespace server {

struct World;

// Somebody who plays: what the account owns, and the way to the game.
class Player {
 public:
  Player(World& world, Account account) : world(world), account(std::move(account)) {}

  // An answer prepared under the message's name goes out in its place.
  void Send(const google::protobuf::Message& message);
  void SendAsItIs(const google::protobuf::Message& message);

  // The whole of a card or general, as it is now. The game replaces its own record with it.
  protomessage::BagSoldierInfo Record(const protomessage::BagSoldierInfo& card) const;
  protomessage::BagHeroInfo Record(const protomessage::BagHeroInfo& general) const;

  void SendRecord(const protomessage::BagSoldierInfo& card);
  void SendRecord(const protomessage::BagHeroInfo& general);
  void SendEquipment(const std::vector<protomessage::SoldierEquipInfo>& changed);

  // Change a currency and tell its new total. A price that the player can't pay changes nothing.
  void Gain(protomessage::ProtoCurrency currency, std::int64_t amount);
  [[nodiscard]] bool Pay(protomessage::ProtoCurrency currency, std::int64_t price);
  void SendTickets();

  std::int64_t BattlePower() const;  // of all cards and generals in armies
  bool IsFirstLoginOfTheDay() const;

  World& world;
  Account account;
  Session session;
};

protomessage::ProtoErrorCode Shortage(protomessage::ProtoCurrency currency);  // the code for too little of it

}  // namespace server
