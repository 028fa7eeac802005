/*
 * Measures messages on their way between objects and bytes, by protobuf alone and by the game's
 * ProtoCodec, for a small request and for a bag of 100 cards. The second half follows a login's
 * 2000 cards into the player's data: StoreCards only broadcasts the message, DecodeAndStoreCards
 * decodes it first, so the difference between them is the decoding.
 */
#include <benchmark/benchmark.h>

#include "Data/PlayerData/PlayerCardsData.h"
#include "Net/NetManagerBridge.h"
#include "Net/ProtoCodec.h"
#include "bench/StartedGame.h"
#include "message.pb.h"

namespace game {

namespace {

using google::protobuf::Message;

protomessage::CSEnterStage Request() {
  protomessage::CSEnterStage request;
  request.set_stageid(13001);
  request.set_firstarmyid(1);
  request.set_secondarmyid(0);
  request.set_battletype(protomessage::BATTLE_PVE_TYPE);
  return request;
}

// Cards as a login brings them.
protomessage::SCBagSoldierList Bag(int cards) {
  protomessage::SCBagSoldierList bag;
  for (int i = 0; i < cards; ++i) {
    auto& card = *bag.add_soldierlist();
    card.set_itemid(std::to_string(1234567890123456 + i));
    card.set_level(i);
    card.set_cardid(11001 + i);
    card.set_quality(i % 5);
    card.set_star(i % 6);
    card.set_state(protomessage::SO_USE);
    card.set_experience(100 * i);
    card.set_fightingforce(1000 * i);
    card.set_treatendtime(1767268800000);
    card.set_treatbegintime(1767268800000);
    card.set_teamid(1);
    card.set_count(1);
    for (int slot = 0; slot < 4; ++slot) card.add_equipids("0");
    card.add_armytypes(protomessage::BATTLE_ARENA_TYPE);
  }
  return bag;
}

ProtoCodec& Codec() {
  // Built once and shared, so that its construction does not count for each message.
  static ProtoCodec codec(ProtoCodec::OwnFiles());
  return codec;
}

void EncodePlain(benchmark::State& state, const Message& message) {
  for (auto _ : state) benchmark::DoNotOptimize(message.SerializeAsString());
}

void EncodeByCodec(benchmark::State& state, const Message& message) {
  for (auto _ : state) benchmark::DoNotOptimize(Codec().Encode(message));
}

void DecodePlain(benchmark::State& state, const Message& message) {
  const std::string body = message.SerializeAsString();
  for (auto _ : state) {
    // A new object in each iteration, so its allocation and release belong to the measured time.
    const std::unique_ptr<Message> read(message.New());
    benchmark::DoNotOptimize(read->ParseFromString(body));
  }
}

void DecodeByCodec(benchmark::State& state, const Message& message) {
  const std::string name = message.GetTypeName(), body = message.SerializeAsString();
  for (auto _ : state) benchmark::DoNotOptimize(Codec().Decode(name, body));
}

// The macro evaluates Request() in the call itself. The message is thus built before the timed
// loop and lives until the function returns, which the reference parameter needs.
BENCHMARK_CAPTURE(EncodePlain, request, Request());
BENCHMARK_CAPTURE(EncodeByCodec, request, Request());
BENCHMARK_CAPTURE(DecodePlain, request, Request());
BENCHMARK_CAPTURE(DecodeByCodec, request, Request());
BENCHMARK_CAPTURE(EncodePlain, bag, Bag(100));
BENCHMARK_CAPTURE(EncodeByCodec, bag, Bag(100));
BENCHMARK_CAPTURE(DecodePlain, bag, Bag(100));
BENCHMARK_CAPTURE(DecodeByCodec, bag, Bag(100));

// ---- The cards of a login, from the message to the player's bag ----

void EmptyBag(benchmark::State& state) {
  state.PauseTiming();
  // Without this, from the second iteration on the cards would meet those already stored under the
  // same ids. It runs with the clock stopped.
  The<PlayerCardsData>() = {};
  state.ResumeTiming();
}

void StoreCards(benchmark::State& state) {
  const StartedGame game;
  const protomessage::SCBagSoldierList bag = Bag(2000);
  for (auto _ : state) {
    EmptyBag(state);
    // Sent as an event of its message type, so the handlers of the started game store the cards
    // and no network is involved.
    Brocast(MessageEvent<protomessage::SCBagSoldierList>(), bag);
  }
  // What the last iteration left behind; it shows that the broadcast really reached the store.
  state.counters["cards"] = double(The<PlayerCardsData>().GetCardArray().size());
}

void DecodeAndStoreCards(benchmark::State& state) {
  const StartedGame game;
  const protomessage::SCBagSoldierList bag = Bag(2000);
  const std::string name = bag.GetTypeName(), body = bag.SerializeAsString();
  for (auto _ : state) {
    EmptyBag(state);
    // Held in a variable of its own, as the rest of the result is gone at the end of this
    // statement while the broadcast still needs the message.
    const auto message = Codec().Decode(name, body).message;
    Brocast(MessageEvent<protomessage::SCBagSoldierList>(), *message);
  }
}

BENCHMARK(StoreCards)->Unit(benchmark::kMillisecond);
BENCHMARK(DecodeAndStoreCards)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace game
