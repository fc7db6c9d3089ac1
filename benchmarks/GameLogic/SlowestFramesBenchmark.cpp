// Plays the roads into fights, through them and home, draws each frame in its time, and prints the slowest ones with
// what they showed.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <thread>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Routine.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Render/WindowLoop.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "Support/ClientClock.h"
#include "Support/startup/play/Playthrough.h"
#include "startup/WarmUpWindows.h"

namespace TzGame {
namespace {

// Turns each road, a way to begin and a script of steps, into two benchmarks, one for each artist.
// SlowestFrames warms the game up, forgets the frames noted so far, plays the steps and has the
// rest reported. FrameTimes hangs on the game's hook after each frame: there it draws, notes the
// time and the sight, and sleeps until the frame's length is over. It must be made after the game
// and go before it, which the order of the local variables sees to.
struct Road {
  const char* name;
  Begin begin;
  const char* steps;
};

// The names become part of the benchmarks' names, so a filter can pick a single road, as with
// SlowestFrames/guide/card.
constexpr Road kRoads[] = {
    {"guide", Begin::FirstLogin, "hold 165,1120; move 165,1020; release; win; gate; win; gate; win; gate; win; gate"},
    {"chapter", Begin::Newcomer,
     "chapter 1; win; gate; win; gate; win; gate; win; gate; win; gate; win; gate; BattleResultUI/m_btnClose; wait 3"},
    {"elite", Begin::Veteran, "chapter 1 2; fight 10; stage 5; win; gate; BattleResultUI/m_btnClose; wait 3"},
    {"hell", Begin::Veteran, "chapter 1 3; await HellLevelLearnSkillUI; m_btnStart; gate; fight 20"},
    {"xiangyang", Begin::Veteran,
     "m_btnJiangHu m_itemXYC m_btnFight; await XYQuickLearnSkillUI; XYQuickLearnSkillUI/m_btnStart; gate; fight 10"},
    {"match", Begin::Veteran, "m_btnJiangHu m_itemWLMZ m_btnMatch; await BattleMainPvpWidget 40s; fight 40"},
    {"realm", Begin::Veteran, "m_btnJiangHu m_itemJJC MiJingMainUI/m_btnFight; await BattleMainUI 20s; fight 30"},
    {"blitz", Begin::Veteran,
     "gm startact 51; await m_btnGuardBlitz; m_btnGuardBlitz m_btnFight; await BattleMainUI 20s; fight 30"},
    {"cellar", Begin::Veteran,
     "m_btnCellar; wait 1; FiveElemCellarCardItem[3]; await WorldBossLearnSkillUI 30s; m_btnStart; gate; fight 10"},
    {"seat", Begin::Veteran,
     "m_btnJiangHu m_itemCT m_itemTianDao XianYuanItem[0] m_itemFirst m_btnGoToBattle; await WorldBossLearnSkillUI;"
     " WorldBossLearnSkillUI/m_btnStart; gate; fight 20"},
    {"worldboss", Begin::Veteran,
     "m_btnJiangHu m_itemSJG m_btnFight; await WorldBossLearnSkillUI; m_btnStart; gate; fight 20; m_btnBack;"
     " ButtonTipTitleConfirmUI/Confirm; await WorldBossResultUI"},
    {"customboss", Begin::Veteran,
     "m_btnCustomBoss m_btnFight; await WorldBossLearnSkillUI; m_btnStart; gate; win; gate; await CustomBossResultUI"},
};

// Decides which clock ranks the frames: the processor's for Card, the wall's for Software.
enum class Artist { Card, Software };

class FrameTimes {
 public:
  FrameTimes(Playthrough& game, Artist artist)
      : m_game(game), m_artist(artist), m_loop({.headless = true, .asOnACard = artist == Artist::Card}) {
    // The hook holds this object's address, so the destructor has to take it off again.
    game.afterEachFrame = [this] { NoteFrame(); };
  }
  ~FrameTimes() { m_game.afterEachFrame = nullptr; }

  // Frame numbers are taken from the size of the list, so they start again at 0. The clock marks
  // stay, and the next frame is still measured from the end of the last one.
  void Forget() { m_frames.clear(); }

  void Report(benchmark::State& state) {
    constexpr size_t kListed = 10;
    // A software driver's threads draw while this one waits for them.
    const auto time = m_artist == Artist::Card ? &Frame::processor : &Frame::wall;
    // Sorts in place, the longest first. That loses the order of play, which is why each sight
    // carries its frame's number.
    std::ranges::sort(m_frames, std::greater(), time);
    state.counters["frames"] = static_cast<double>(m_frames.size());
    state.counters["slowestMs"] = m_frames.front().*time;
    std::fprintf(stderr, "The slowest, in milliseconds on the wall's clock and of the processor:\n");
    // The smaller of the two counts keeps the span within the list when a road had fewer than ten
    // frames.
    for (const Frame& frame : std::span(m_frames).first(std::min(kListed, m_frames.size()))) {
      std::fprintf(stderr, "%8.1f%8.1f  %s\n", frame.wall, frame.processor, frame.sight.c_str());
    }
  }

 private:
  // In milliseconds.
  struct Frame {
    double wall = 0, processor = 0;
    std::string sight;
  };

  // A frame's time runs from the marks set at the end of the last call to the end of the drawing,
  // so it holds the game's step and the drawing.
  void NoteFrame() {
    using Time = std::chrono::steady_clock;
    m_loop.DrawFrame();
    const double wall = ClientClock::WallSeconds(), processor = ClientClock::Seconds();
    m_frames.push_back({(wall - m_lastWall) * 1000, (processor - m_lastProcessor) * 1000, Sight()});
    // Those who work aside get the time that a real frame would leave them.
    const auto length = std::chrono::duration<double>(Engine::Clock::UnscaledDelta());
    // Counted from the end of the last frame: after 6 ms of work in a frame of 16 ms it sleeps for
    // 10 ms. If the work took longer than the frame, that moment has passed and there is no sleep.
    std::this_thread::sleep_until(m_lastEnd + std::chrono::duration_cast<Time::duration>(length));
    m_lastEnd = Time::now();
    // Set after the sleep, so neither that nor the making of the sight counts for the next frame.
    m_lastWall = ClientClock::WallSeconds();
    m_lastProcessor = ClientClock::Seconds();
  }

  std::string Sight() {
    const ClientClock::Pause pause;
    // Runs before its frame is added to the list, so the first frame has the number 0.
    return Format("frame {0}: {1}{2}, tick {3}", m_frames.size(), m_game.TopWindow(),
                  Engine::Backdrop::isBeingPainted ? " while a stage is painted" : "",
                  BattleCoreSys::Instance().GetFrameID());
  }

  Playthrough& m_game;
  Artist m_artist;
  Engine::WindowLoop m_loop;
  std::vector<Frame> m_frames;
  std::chrono::steady_clock::time_point m_lastEnd = std::chrono::steady_clock::now();
  double m_lastWall = ClientClock::WallSeconds(), m_lastProcessor = ClientClock::Seconds();
};

void SlowestFrames(benchmark::State& state, const Road& road, Artist artist) {
  // The driver's part is then no work of ours.
  if (artist == Artist::Card) setenv("GALLIUM_NOOP", "true", /*overwrite=*/1);
  Playthrough game;
  FrameTimes frames(game, artist);
  game.Start(Begin::LoginScreen);
  // Every road first spends a while at the login screen with this routine started, and these
  // frames are forgotten later.
  Engine::Routines::Start(WarmUpWindows());
  game.Wait(3);
  // A first login belongs to what its road measures, so it starts inside the loop, after Forget.
  // The other roads log in and settle beforehand, and those frames aren't listed.
  const bool isNew = road.begin == Begin::FirstLogin;
  if (!isNew) game.Start(road.begin);
  if (!isNew) game.Wait(3);
  frames.Forget();
  for (auto _ : state) {
    try {
      if (isNew) game.Start(road.begin);
      game.Play(road.steps);
    } catch (const GameError& error) {
      // Marks the run as failed, but the frames up to the failed step are still reported below.
      state.SkipWithError(error.what());
    }
  }
  frames.Report(state);
}

// Exists for its initializer, which registers the benchmarks before main runs them: 12 roads with
// 2 artists make 24.
const bool kAreRegistered = [] {
  for (const Road& road : kRoads) {
    for (const auto& [artist, name] : {std::pair(Artist::Card, "card"), {Artist::Software, "software"}}) {
      benchmark::RegisterBenchmark(Format("SlowestFrames/{0}/{1}", road.name, name).c_str(), SlowestFrames, road,
                                   artist)
          ->Iterations(1)
          ->Unit(benchmark::kSecond);
    }
  }
  return true;
}();

}  // namespace
}  // namespace TzGame
