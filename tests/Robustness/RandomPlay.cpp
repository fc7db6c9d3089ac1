// Plays at random on whatever is really there: taps, also two at once, drags, typing, Back and battles, while time
// leaps, the screen changes its size and the line to the server fails. It must meet no fault, get home from every
// state, and then own what the server says.
//
//   RandomPlay [--seed 1] [--actions 1000] [--as newcomer|veteran|both] [--trace on]
//
// The same arguments repeat a run; AREA=US plays the English build. Each fault is printed once with the steps since the
// last visit home; a crash and a hang too. The end lists the windows and pages that were never seen.
#include <chrono>
#include <iostream>
#include <set>

#include "Engine/Render/Fonts.h"
#include "Engine/Ui/Screen.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "Robustness/Options.h"
#include "Robustness/RandomPlay/Curiosity.h"
#include "Robustness/RandomPlay/Way.h"
#include "Robustness/RandomPlay/Wealth.h"
#include "Support/Paths.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/ShownNodes.h"
#include "standin/Server.h"

namespace TzGame {
namespace {

constexpr const char* kTexts[] = {"1",
                                  "0",
                                  "999999999999",
                                  "-5",
                                  "清风",
                                  "一二三四五六七八九十一二三四五六七八九十",
                                  "abc def",
                                  "<color=#ff0000>",
                                  "[微笑]",
                                  "😀",
                                  "{0}",
                                  "%s%n",
                                  "\"'\\",
                                  "additem"};
constexpr const char* kScreens[] = {"750,1334", "750,1624"};
constexpr const char* kLeaps[] = {"10m", "1h", "6h", "12h", "24h", "7d"};
constexpr const char* kTroubles[] = {"line drop 1",  "line drop 5", "line repeat 1", "line repeat 20", "line delay 0.3",
                                     "line delay 2", "line cut",    "line dead",     "reboot"};
// What the client rightly logs while the line is down, and about requests that it has lost.
constexpr const char* kLineReports[] = {"Connect server disconnect",
                                        "Client closed:",
                                        "Client connect failed:",
                                        "GameClient not connected, send msg failed",
                                        "UpdateOnReconnectAuto timeout",
                                        "waited in vain for the login",
                                        "heat beat detect timeout",
                                        "heat beat timeout",
                                        "no input field has the focus",  // the waiting window took the tap
                                        "msg timeout, resCmdID",
                                        "Pkg Crc not match",
                                        "bad proto content",
                                        "fatal error info",
                                        "package net.",
                                        "battle status",
                                        "skill is running"};  // a repeated message teaches it twice
// Strangers' accounts are typed too, and nothing is drawn here that could be captured.
constexpr const char* kOwnReports[] = {"wrong password", "auth login failed", "the share card could not be captured"};

constexpr int kStepsBetweenVisitsHome = 40;
constexpr int kMostStepsHome = 300;
// Until a request that was lost with the line is given up.
constexpr float kTimeoutSeconds = 25;

struct Options {
  uint64_t seed = 1;
  int actions = 1000;
  std::string role = "both";
  std::string trace = "off";
};

// Without its connection, or on a line that loses, repeats or delays packets.
bool IsLineDown(Playthrough& game) {
  const StandIn::PacketFaults& faults = game.Server().Game().Faults();
  return !GameClient::Instance().IsEntered() || faults.dropNext > 0 || faults.repeatNext > 0 || faults.delaySeconds > 0;
}

// By the names of the samples.
std::set<std::string> AllViews() {
  std::set<std::string> views;
  for (const auto& [folder, samples] : WindowSamples::All()) {
    for (const WindowSample& sample : samples) views.insert(sample.name.substr(0, sample.name.find('.')));
  }
  return views;
}

bool IsAtHome(Playthrough& game) { return game.TopWindow() == "GameMainUI" && GameClient::Instance().IsEntered(); }

// Numbers don't make another fault of it.
std::string KindOf(std::string fault) {
  std::erase_if(fault, [](char letter) { return letter >= '0' && letter <= '9'; });
  return fault;
}

class RandomPlayer {
 public:
  RandomPlayer(Playthrough& game, const std::string& role, const Options& options)
      : m_game(game), m_role(role), m_isTraced(options.trace == "on"), m_way(role), m_dice(options.seed) {
    game.afterEachFrame = [this] {
      // What the last frame left to be lost may have been lost in this one.
      const bool isDown = IsLineDown(m_game);
      if (std::exchange(m_isLineDown, isDown) || isDown) m_lineWasDownAt = GameTime::unscaledTime;
    };
  }
  ~RandomPlayer() { m_game.afterEachFrame = nullptr; }

  void Play(int actions);
  int FaultCount() const { return static_cast<int>(m_kindsOfFaults.size()); }
  const std::set<std::string>& UnseenViews() const { return m_unseenViews; }

 private:
  enum class MayFail { No, Yes };

  void Do(const std::string& step, MayFail mayFail = MayFail::No);
  void EnterSomeSystem();
  void ActInBattle();
  void ActInWindows();
  void Tap(const std::optional<Curiosity::Target>& target);
  void CompareWithServer();
  void TapHastily();
  void DragSomething();
  void SpoilTheLine();
  void GoHome();
  void StepTowardsHome();
  void Report(const std::string& fault);
  void NoteViews(const Engine::SceneObject& node);

  Playthrough& m_game;
  std::string m_role;
  bool m_isTraced;
  Way m_way;
  StandIn::Dice m_dice;
  Curiosity m_curiosity{m_dice};
  int m_stepCount = 0;
  int m_stepsAtLogin = 0;
  bool m_isLineSpoilt = false;
  bool m_isLineDown = false;
  float m_lineWasDownAt = 0;
  std::set<std::string> m_kindsOfFaults;
  std::set<std::string> m_unseenViews = AllViews();
};

void RandomPlayer::Play(int actions) {
  m_game.Start(m_role == "newcomer" ? Begin::Newcomer : Begin::Veteran);
  while (m_stepCount < actions) {
    const int end = m_stepCount + kStepsBetweenVisitsHome;
    if (m_dice.Chance(4000)) EnterSomeSystem();
    while (m_stepCount < end) BattleSys::Instance().IsInBattle() ? ActInBattle() : ActInWindows();
    GoHome();
  }
}

// By the way of a sample, since taps at random seldom lead far. The role has changed, so that the way may end early.
void RandomPlayer::EnterSomeSystem() {
  std::vector<const char*> ways;
  for (const auto& [folder, samples] : WindowSamples::All()) {
    for (const WindowSample& sample : samples) {
      const auto* way = std::get_if<const char*>(&sample.way);
      const bool isForNewcomer = sample.begin == Begin::Newcomer;
      if (way == nullptr || sample.begin == Begin::LoginScreen || isForNewcomer != (m_role == "newcomer")) continue;
      if (m_unseenViews.contains(sample.name.substr(0, sample.name.find('.')))) ways.push_back(*way);
    }
  }
  if (ways.empty()) return;
  Do(m_dice.AnyOf(ways), MayFail::Yes);
}

void RandomPlayer::Do(const std::string& step, MayFail mayFail) {
  ++m_stepCount;
  m_way.Add(step);
  if (m_isTraced) std::cout << Format("{0} {1}: {2}", m_stepCount, m_game.TopWindow(), step) << std::endl;
  const float begin = GameTime::unscaledTime;
  std::vector<std::string> problems;
  try {
    m_game.Play(step);
  } catch (const GameError& error) {
    if (mayFail == MayFail::No) problems.push_back(error.what());
  }
  for (const std::string& problem : m_game.TakeProblems()) problems.push_back(problem);
  const bool wasLineDown = m_lineWasDownAt > begin - kTimeoutSeconds;
  for (const std::string& problem : problems) {
    const auto isIn = [&problem](const char* report) { return Contains(problem, report); };
    const bool isFromLine = wasLineDown && std::ranges::any_of(kLineReports, isIn);
    if (!isFromLine && !std::ranges::any_of(kOwnReports, isIn)) Report(problem);
  }
  for (const std::string& tip : m_game.TakeTips()) {
    if (m_isTraced) std::cout << Format("  tip: {0}\n", tip);
  }
  for (const Engine::SceneObject* window : ShownNodes::Windows()) NoteViews(*window);
}

void RandomPlayer::Report(const std::string& fault) {
  if (!m_kindsOfFaults.insert(KindOf(fault)).second) return;
  std::cout << Format("FAULT after {0} steps, in {1}: {2}\n    {3}", m_stepCount, m_game.TopWindow(),
                      fault.substr(0, fault.find('\n')), m_way.AsCommand())
            << std::endl;
}

void RandomPlayer::NoteViews(const Engine::SceneObject& node) {
  if (!node.IsActive()) return;
  m_unseenViews.erase(node.Name());
  for (const Engine::SceneObject* child : node.Children()) NoteViews(*child);
}

void RandomPlayer::ActInBattle() {
  const int64_t luck = m_dice.Below(100);
  if (luck < 50) return Do(Format("advance {0}", m_dice.Between(1, 6)));
  if (luck < 60) return DragSomething();
  ActInWindows();
}

void RandomPlayer::ActInWindows() {
  const int64_t luck = m_dice.Below(1000);
  if (luck < 700) return Tap(m_curiosity.ChooseControl());
  if (luck < 795) return TapHastily();
  if (luck < 800) return Do(Format("screen {0}", m_dice.AnyOf(kScreens)));
  if (luck < 880) return DragSomething();
  if (luck < 940) return Do("back");
  if (luck < 980) return Do(Format("wait {0}", m_dice.Between(1, 4)));
  if (luck >= 990) return SpoilTheLine();
  Do(Format("sleep {0}", m_dice.AnyOf(kLeaps)));
}

void RandomPlayer::Tap(const std::optional<Curiosity::Target>& target) {
  const Vector2 point = target ? target->point : m_curiosity.AnyPoint();
  const std::string place = Format("{0:F0},{1:F0}", point.x, point.y);
  Do(target && target->isTextField ? Format("type {0} {1}", place, m_dice.AnyOf(kTexts)) : place);
}

void RandomPlayer::TapHastily() {
  const auto placeOfSomething = [this] {
    const std::optional<Curiosity::Target> target = m_curiosity.ChooseControl();
    const Vector2 point = target ? target->point : m_curiosity.AnyPoint();
    return Format("{0:F0},{1:F0}", point.x, point.y);
  };
  const std::string place = placeOfSomething();
  Do(m_dice.Chance(7000) ? "twice " + place : Format("both {0} {1}", place, placeOfSomething()));
}

void RandomPlayer::DragSomething() {
  constexpr int kFarthest = 600;
  const std::optional<Curiosity::Target> list = m_dice.Chance(8000) ? m_curiosity.ChooseList() : std::nullopt;
  const Vector2 start = list ? list->point : m_curiosity.AnyPoint();
  const int way = m_dice.Between(-kFarthest, kFarthest);
  const bool isUpright = list ? !list->isStrip : m_dice.Chance(7000);
  Do(Format("drag {0:F0},{1:F0} {2},{3}", start.x, start.y, isUpright ? 0 : way, isUpright ? way : 0));
}

void RandomPlayer::SpoilTheLine() {
  m_isLineSpoilt = true;
  Do(m_dice.AnyOf(kTroubles));
  m_isLineDown = IsLineDown(m_game);  // a leap of time may lose everything in the next frame
}

void RandomPlayer::GoHome() {
  if (m_isLineSpoilt) {
    Do("line well");
    // Bytes are never lost on a line that lives on.
    Do("line cut");
    Do("wait 3");  // for what was delayed
  }
  for (int steps = 0; !IsAtHome(m_game); ++steps) {
    if (steps == kMostStepsHome) {
      Report("there is no way home");
      Do("restart");
      break;
    }
    StepTowardsHome();
  }
  CompareWithServer();
  m_isLineSpoilt = false;
  m_way.Begin();
}

void RandomPlayer::CompareWithServer() {
  MailDataMgr::Instance().QueryMailList();
  Do("wait 1");
  if (!CurrentRole()) return GoHome();  // a logout had begun when he signed in
  if (CompareWealth(m_game).empty()) return;
  Do("wait 0.1");  // something may have been on its way
  for (const std::string& difference : CompareWealth(m_game)) Report(difference);
}

void RandomPlayer::StepTowardsHome() {
  // The login screen may sign in by itself.
  constexpr int kMostStepsAtLogin = 20;
  const bool isLoggedOut = !CurrentRole();
  m_stepsAtLogin = isLoggedOut ? m_stepsAtLogin + 1 : 0;
  if (isLoggedOut) {
    if (m_stepsAtLogin % kMostStepsAtLogin == 0 && m_game.IsShown("MainLoginUI")) {
      Do("wait 1");  // for a logout that has begun
      return Do("signin " + m_role);
    }
  } else if (!GameClient::Instance().IsEntered() || m_game.IsShown("LoadingUI")) {
    if (m_dice.Chance(6000)) return Do("wait 5");
  }
  if (BattleSys::Instance().IsInBattle() && m_dice.Chance(3000)) return Do("advance 3");
  if (m_dice.Chance(500)) return Do("back");
  const std::optional<Curiosity::Target> exit = m_dice.Chance(7000) ? m_curiosity.ChooseExit() : std::nullopt;
  Tap(exit ? exit : m_curiosity.ChooseControl());
}

int Run(const Options& options) {
  std::cout << Format("RandomPlay --seed {0} --actions {1} --as {2}", options.seed, options.actions, options.role)
            << std::endl;
  const std::vector<std::string> roles =
      options.role == "both" ? std::vector<std::string>{"newcomer", "veteran"} : std::vector{options.role};
  const auto start = std::chrono::steady_clock::now();
  Playthrough game;
  // Latin letters have widths of their own.
  if (TestPaths::IsTranslated()) Fonts::Load();
  std::set<std::string> unseen = AllViews();
  int faultCount = 0;
  for (const std::string& role : roles) {
    RandomPlayer player(game, role, options);
    player.Play(options.actions / static_cast<int>(roles.size()));
    faultCount += player.FaultCount();
    std::erase_if(unseen, [&player](const std::string& view) { return !player.UnseenViews().contains(view); });
  }
  const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - start;
  std::cout << Format("Never seen ({0}): {1}\n", unseen.size(), Join(std::vector(unseen.begin(), unseen.end()), " "));
  std::cout << Format("{0} faults; {1:F0} actions a second\n", faultCount, options.actions / passed.count());
  return faultCount == 0 ? 0 : 1;
}

}  // namespace
}  // namespace TzGame

int main(int count, char** arguments) {
  TzGame::Options options;
  ReadOptions(count, arguments,
              {{"--seed", &options.seed},
               {"--actions", &options.actions},
               {"--as", &options.role},
               {"--trace", &options.trace}});
  return TzGame::Run(options);
}
