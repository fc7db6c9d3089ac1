// The game's logic as the veteran plays it: at home, when the bag changes, at the login and between two stages. The
// time is the processor's, of the client's frames alone.
#include <benchmark/benchmark.h>

#include <chrono>
#include <optional>
#include <thread>

#include "Engine/Frame/Routine.h"
#include "Engine/Render/WindowLoop.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/UISys.h"
#include "Support/ClientClock.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Server.h"
#include "standin/play/Player.h"
#include "startup/WarmUpWindows.h"

namespace TzGame {
namespace {

constexpr double kFrameSeconds = 1.0 / 60;

// Not inlined, so that a profiler can be told to look at nothing else.
[[gnu::noinline]] void MeasureFrames(benchmark::State& state, Playthrough& game, int count) {
  const double before = ClientClock::Seconds();
  for (int frame = 0; frame < count; ++frame) game.Step(kFrameSeconds);
  state.SetIterationTime(ClientClock::Seconds() - before);
}

void FrameAtHome(benchmark::State& state) {
  Playthrough game;
  game.Start(Begin::Veteran);
  game.Wait(3);
  for (auto _ : state) MeasureFrames(state, game, 1);
}
BENCHMARK(FrameAtHome)->UseManualTime()->Iterations(3000)->Unit(benchmark::kMicrosecond);

// From the push to the last red point, in turn for materials of three features.
void BagChangeAtHome(benchmark::State& state) {
  constexpr int64_t kItems[] = {18003, 22031, 34001};
  constexpr int kFrames = 3;
  Playthrough game;
  game.Start(Begin::Veteran);
  game.Wait(3);
  size_t round = 0;
  for (auto _ : state) {
    const int64_t item = kItems[round++ % std::size(kItems)];
    const auto give = [item](StandIn::Player& role) { role.GrantItem(item, 1); };
    if (game.Server().Act(*game.Server().RolesOnline().front(), give)) state.SkipWithError("the server refused");
    MeasureFrames(state, game, kFrames);
  }
}
BENCHMARK(BagChangeAtHome)->UseManualTime()->Iterations(300)->Unit(benchmark::kMicrosecond);

// Adds up the client's time from when `begins` first holds after a frame until `ends` does. With a loop it draws each
// frame, and leaves those who paint aside the time that a real frame would.
class Stretch {
 public:
  Stretch(Playthrough& game, bool (*begins)(), bool (*ends)(), Engine::WindowLoop* loop = nullptr)
      : m_game(game), m_last(ClientClock::Seconds()) {
    game.afterEachFrame = [this, begins, ends, loop] {
      if (loop) {
        loop->DrawFrame();
        std::this_thread::sleep_for(std::chrono::duration<double>(kFrameSeconds));
      }
      const double now = ClientClock::Seconds();
      const double cost = now - std::exchange(m_last, now);
      if (m_ended || (!m_begun && !begins())) return;
      m_begun = true;
      ++m_frames;
      m_seconds += cost;
      m_longest = std::max(m_longest, cost);
      m_ended = ends();
    };
  }
  ~Stretch() { m_game.afterEachFrame = nullptr; }

  void Report(benchmark::State& state) const {
    if (!m_ended) state.SkipWithError("the stretch has not ended");
    state.SetIterationTime(m_seconds);
    state.counters["frames"] = m_frames;
    state.counters["longestFrameMs"] = m_longest * 1000;
  }

 private:
  Playthrough& m_game;
  double m_last;
  bool m_begun = false;
  bool m_ended = false;
  int m_frames = 0;
  double m_seconds = 0;
  double m_longest = 0;
};

bool IsLoggedIn() { return DataCenterSys::Instance().CurPlayerData() != nullptr; }
bool IsAtHome() { return UISys::Mgr().GetUIWindowByType("GameMainUI") && !UISys::Mgr().GetUIWindowByType("LoadingUI"); }

// The process's first login; the argument says whether another has gone before.
void LoginToHome(benchmark::State& state) {
  Playthrough game;
  game.Start(state.range(0) != 0 ? Begin::Veteran : Begin::LoginScreen);
  for (auto _ : state) {
    const Stretch stretch(game, IsLoggedIn, IsAtHome);
    state.range(0) != 0 ? game.Restart() : game.SignIn("veteran");
    stretch.Report(state);
  }
}
BENCHMARK(LoginToHome)->Arg(0)->Arg(1)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

// For a benchmark whose argument says whether it draws. The driver's part of that is no work of ours: start it with
// GALLIUM_NOOP=true.
class Drawing {
 public:
  explicit Drawing(const benchmark::State& state) {
    if (state.range(0) != 0) m_loop.emplace(Engine::WindowOptions{.headless = true, .asOnACard = true});
  }
  Engine::WindowLoop* Loop() { return m_loop ? &*m_loop : nullptr; }

 private:
  std::optional<Engine::WindowLoop> m_loop;
};

// From the gate to the first frame of the next stage: the first five of a chapter, each for the first time.
void GateToNextStage(benchmark::State& state) {
  Drawing drawing(state);
  Playthrough game;
  game.Start(Begin::Veteran);
  StagePlay::StartChapter(game, 1);
  const auto isLoading = [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoading; };
  const auto isLoaded = [] { return LevelMgr::Instance().Status() != LevelStatus::StatusLoading; };
  for (auto _ : state) {
    StagePlay::WinStage(game);
    const Stretch stretch(game, isLoading, isLoaded, drawing.Loop());
    StagePlay::PassGate(game);
    stretch.Report(state);
  }
}
BENCHMARK(GateToNextStage)->Arg(0)->Arg(1)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);

// The same from the home screen, with the first half second of the battle.
void HomeToStage(benchmark::State& state) {
  Drawing drawing(state);
  Playthrough game;
  game.Start(Begin::Veteran);
  Engine::Routines::Start(WarmUpWindows());  // as the client does before the login
  game.Wait(3);
  const auto isLoading = [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoading; };
  const auto isFighting = [] { return BattleCoreSys::Instance().GetFrameID() > 15; };
  for (auto _ : state) {
    const Stretch stretch(game, isLoading, isFighting, drawing.Loop());
    StagePlay::StartChapter(game, 1);
    game.Await("the fight", isFighting);
    stretch.Report(state);
  }
}
BENCHMARK(HomeToStage)->Arg(0)->Arg(1)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace TzGame
