// What a second of the stand-in server costs while many players are online, each of whom asks for something in it.
#include <benchmark/benchmark.h>

#include <deque>
#include <string>

#include "GameProto/net/CSBuyStmaReq.h"
#include "Support/GameNative/ServedRole.h"

namespace {

void SecondOfPlayers(benchmark::State& state) {
  StandIn::Server server(ServedRole::Options());
  std::deque<ServedRole> players;
  for (int number = 0; number < state.range(0); ++number) players.emplace_back(server, "p" + std::to_string(number));
  for (auto _ : state) {
    server.Step(1);
    for (ServedRole& player : players) player.Refusal(net::CSBuyStmaReq{});
  }
  state.counters["perPlayer"] = benchmark::Counter(static_cast<double>(state.iterations() * state.range(0)),
                                                   benchmark::Counter::kIsRate | benchmark::Counter::kInvert);
}
BENCHMARK(SecondOfPlayers)->Arg(10)->Arg(100)->Arg(400)->Arg(1000)->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace
