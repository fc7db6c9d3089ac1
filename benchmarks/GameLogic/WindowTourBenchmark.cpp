// Plays the way to every window, page and dialog of the samples.
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <fstream>
#include <optional>
#include <ranges>
#include <thread>

#include "Engine/Host/FreedMemory.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Render/WindowLoop.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/ui/UISys.h"
#include "QorProtoBase/GameError.h"
#include "Support/ClientClock.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/StagePlay.h"

namespace TzGame {
namespace {

// A window's opening is the tap or the event that makes it, and the three frames after it, in which its lists fill.
constexpr int kFramesOfAnOpening = 3;
constexpr Vector2 kPhoneSize{1080, 2400};
constexpr Vector2 kNotDrawn;

// In milliseconds. Cold is the first time in a process, with its template and its tables still unread.
struct Opening {
  double cold = 0;
  double warm = 0;
};
using Openings = std::map<std::string, Opening>;

// Time passes faster here than those who paint a stage aside are used to, and the play would give up the stage.
void DrawFrame(WindowLoop& loop) {
  loop.DrawFrame();
  if (Backdrop::isBeingPainted) std::this_thread::sleep_for(std::chrono::milliseconds(16));
}

// Notes which windows open in a play, and how long the client works on each. With a loop it draws each frame, and the
// longest one of an opening counts: so long does the game stand still.
class OpeningTimes {
 public:
  OpeningTimes(Playthrough& game, WindowLoop* loop) : m_game(game), m_loop(loop) {
    game.afterEachFrame = [this] { NoteFrame(); };
  }
  ~OpeningTimes() { m_game.afterEachFrame = nullptr; }

  Openings Take() const {
    Openings openings;
    for (const auto& [name, times] : m_times) {
      openings[name] = {times.front(), *std::min_element(times.begin() + (times.size() > 1 ? 1 : 0), times.end())};
    }
    return openings;
  }

 private:
  void NoteFrame() {
    if (m_loop) DrawFrame(*m_loop);
    const double now = ClientClock::Seconds();
    const double milliseconds = (now - std::exchange(m_last, now)) * 1000;
    if (const std::string opened = TakeNewWindows(); !opened.empty()) {
      m_current = &m_times[opened].emplace_back(0);
      m_framesLeft = kFramesOfAnOpening;
    }
    if (m_framesLeft-- > 0) *m_current = m_loop ? std::max(*m_current, milliseconds) : *m_current + milliseconds;
  }

  // Without those that come along with others.
  std::string TakeNewWindows() {
    constexpr std::string_view kCompanions[] = {"WaitingUI", "TipUI", "TopEffectUI", "FightChangeUI"};
    std::string names;
    uint32_t newest = m_newestWindow;
    for (const UIWindow* window : UISys::Mgr().GetAllWindowList()) {
      if (window == nullptr || window->WindowId() <= m_newestWindow) continue;
      newest = std::max(newest, window->WindowId());
      if (std::ranges::count(kCompanions, window->rootObject()->Name()) > 0) continue;
      names += (names.empty() ? "" : "+") + window->rootObject()->Name();
    }
    m_newestWindow = newest;
    return names;
  }

  Playthrough& m_game;
  WindowLoop* m_loop;
  double m_last = ClientClock::Seconds();
  uint32_t m_newestWindow = 0;
  double* m_current = nullptr;
  int m_framesLeft = 0;
  std::map<std::string, std::vector<double>> m_times;
};

void Show(Playthrough& game, const WindowSample& sample) {
  try {
    sample.Show(game);
  } catch (const GameError& error) {
    std::fprintf(stderr, "%s was not reached: %s\n", sample.name.c_str(), error.what());
  }
}

// One line for each window that opens on the way to the folder's samples.
void ListOpenings(const std::vector<WindowSample>& samples, Vector2 screen, const std::string& path) {
  constexpr int kRounds = 3;
  Engine::FreedMemory::KeepLittle();  // as every client does
  std::optional<WindowLoop> loop;
  if (screen != kNotDrawn) loop.emplace(WindowOptions{.size = screen, .headless = true});
  Playthrough game;
  game.Start(Begin::LoginScreen);
  const OpeningTimes times(game, loop ? &*loop : nullptr);
  for (int round = 0; round < kRounds; ++round) {
    for (const WindowSample& sample : samples) Show(game, sample);
  }
  std::ofstream list(path);
  for (const auto& [name, opening] : times.Take()) list << opening.cold << ' ' << opening.warm << ' ' << name << '\n';
}

double Median(std::vector<double> times) {
  const auto middle = times.begin() + std::ssize(times) / 2;
  std::ranges::nth_element(times, middle);
  return *middle;
}

// Each folder of samples has a process of its own. A window that several of them open counts with its best times, as
// the others had only the busier machine. All are listed in window-times.txt, the slowest first.
void WindowTour(benchmark::State& state, Vector2 screen) {
  const std::string path = "window-times.txt";
  Openings all;
  for (auto _ : state) {
    for (const auto& [folder, samples] : WindowSamples::All()) {
      const pid_t child = fork();
      if (child == 0) {
        ListOpenings(samples, screen, path);
        _exit(0);
      }
      int status = 0;
      if (waitpid(child, &status, 0) != child || status != 0) state.SkipWithError(folder.c_str());
      std::ifstream list(path);
      for (auto [opening, name] = std::pair<Opening, std::string>(); list >> opening.cold >> opening.warm >> name;) {
        Opening& best = all.try_emplace(name, opening).first->second;
        best = {std::min(best.cold, opening.cold), std::min(best.warm, opening.warm)};
      }
    }
  }

  std::vector<double> cold, warm;
  std::multimap<double, std::string, std::greater<>> lines;
  for (const auto& [name, opening] : all) {
    cold.push_back(opening.cold);
    warm.push_back(opening.warm);
    char times[32];
    std::snprintf(times, sizeof(times), "%8.2f%8.2f  ", opening.cold, opening.warm);
    lines.emplace(opening.cold, times + name);
  }
  std::ofstream list(path);
  list << "    cold    warm  milliseconds\n";
  for (const auto& [time, line] : lines) list << line << '\n';
  std::string worst;
  for (const auto& [time, line] : lines | std::views::take(10)) worst += line + '\n';
  std::fprintf(stderr, "The slowest, in milliseconds, cold and warm:\n%s", worst.c_str());
  state.counters["windows"] = static_cast<double>(all.size());
  state.counters["coldMedianMs"] = Median(cold);
  state.counters["coldWorstMs"] = std::ranges::max(cold);
  state.counters["warmMedianMs"] = Median(warm);
  state.counters["warmWorstMs"] = std::ranges::max(warm);
}
BENCHMARK_CAPTURE(WindowTour, undrawn, kNotDrawn)->Iterations(1)->Unit(benchmark::kSecond);
BENCHMARK_CAPTURE(WindowTour, design, Screen::kDesignSize)->Iterations(1)->Unit(benchmark::kSecond);
BENCHMARK_CAPTURE(WindowTour, phone, kPhoneSize)->Iterations(1)->Unit(benchmark::kSecond);

double ResidentMegabytes() {
  std::ifstream status("/proc/self/statm");
  double pages = 0;
  status >> pages >> pages;
  return pages * 4096 / 1e6;
}

// A player who comes home from a battle soon rests there, and then the window loop does this.
void ReturnMemoryAfterBattles() {
  GameEvent::AddListener(IBattleLogic::OnLeaveBattle, [] { Engine::FreedMemory::ReturnAll(); });
}

// Twenty stages, and then every window. The argument says whether each frame is drawn; then the software driver holds
// what a graphics card would. The stand-in server lives in the same process, so the client alone takes less.
void MemoryOfLongTour(benchmark::State& state) {
  constexpr int kStages = 20;
  constexpr int kChapters = 3;
  constexpr int kStagesOfChapter = 6;
  WindowLoop loop({.headless = true});
  Playthrough game;
  if (state.range(0) != 0) game.afterEachFrame = [&loop] { DrawFrame(loop); };
  for (auto _ : state) {
    game.Start(Begin::Veteran);
    ReturnMemoryAfterBattles();
    state.counters["atHomeMB"] = ResidentMegabytes();
    for (int stage = 0; stage < kStages; ++stage) {
      game.Start(Begin::Veteran);
      StagePlay::StartChapter(game, 1 + stage % kChapters);
      const int number = stage / kChapters % kStagesOfChapter;
      if (number > 0) StagePlay::JumpToStage(game, number);
      StagePlay::Fight(game, 5);
    }
    state.counters["afterStagesMB"] = ResidentMegabytes();
    for (const auto& [folder, samples] : WindowSamples::All()) {
      for (const WindowSample& sample : samples) {
        Show(game, sample);
      }
    }
    state.counters["afterWindowsMB"] = ResidentMegabytes();
    malloc_trim(0);
    state.counters["afterTrimMB"] = ResidentMegabytes();
  }
}
BENCHMARK(MemoryOfLongTour)->Arg(0)->Arg(1)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace TzGame
