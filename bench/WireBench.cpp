#include <benchmark/benchmark.h>

#include "Net/ProtoCodec.h"
#include "host/Assets.h"
#include "message.pb.h"

namespace game {

namespace {

using protomessage::SCBagSoldierList;

// What a login brings: a bag with a hundred cards.
SCBagSoldierList Bag() {
  SCBagSoldierList bag;
  for (int i = 0; i < 100; ++i) {
    auto& card = *bag.add_soldierlist();
    card.set_itemid(std::to_string(1234567890123456 + i));
    card.set_level(i);
    card.set_cardid(11001 + i);
    card.set_quality(i % 5);
    card.set_star(i % 6);
    card.set_state(protomessage::ProtoBagSoldierState(1));
    card.set_experience(100 * i);
    card.set_fightingforce(1000 * i);
    card.set_treatendtime(1767268800000);
    card.set_treatbegintime(1767268800000);
    card.set_teamid(1);
    card.set_count(1);
    for (int slot = 0; slot < 4; ++slot) card.add_equipids("0");
    card.add_armytypes(protomessage::ProtoBattleType(1));
  }
  return bag;
}

ProtoCodec& Codec() {
  static ProtoCodec codec({*host::ReadFile("../protobuf/enum.proto.pb"), *host::ReadFile("../protobuf/struct.proto.pb"),
                           *host::ReadFile("../protobuf/message.proto.pb")});
  return codec;
}

void EncodePlain(benchmark::State& state) {
  const auto bag = Bag();
  for (auto _ : state) benchmark::DoNotOptimize(bag.SerializeAsString());
}
BENCHMARK(EncodePlain);

void EncodeByCodec(benchmark::State& state) {
  const auto bag = Bag();
  for (auto _ : state) benchmark::DoNotOptimize(Codec().Encode(bag));
}
BENCHMARK(EncodeByCodec);

void DecodePlain(benchmark::State& state) {
  const std::string body = Bag().SerializeAsString();
  for (auto _ : state) {
    const auto bag = std::make_unique<SCBagSoldierList>();
    benchmark::DoNotOptimize(bag->ParseFromString(body));
  }
}
BENCHMARK(DecodePlain);

void DecodeByCodec(benchmark::State& state) {
  const std::string body = Bag().SerializeAsString();
  for (auto _ : state) benchmark::DoNotOptimize(Codec().Decode("protomessage.SCBagSoldierList", body));
}
BENCHMARK(DecodeByCodec);

}  // namespace

}  // namespace game
