/*
 * Plays the client as a player would: it reports touches and keys, runs frames one at a time and
 * looks at what is shown. Start or Continue prepares a server, boots the client if this is the
 * process's first play, and signs in. The other steps act and then mostly call Settle, so that
 * answers arrive before the next step. Steps that can't be done throw PlayError, while layout
 * faults and suspicious log lines gather in the shared state until TakeProblems fetches them.
 */
#include "Support/startup/play/Playthrough.h"

#include <chrono>
#include <filesystem>
#include <thread>

#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Input.h"
#include "Engine/Frame/LogOutput.h"
#include "Engine/Io/Digest.h"
#include "Engine/Io/Folders.h"
#include "Engine/Math/Random.h"
#include "Engine/Net/WebRequest.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/login/WorldInfo.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/root/gm/ClientGm.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Missing.h"
#include "Support/ClientClock.h"
#include "Support/startup/RunningClient.h"
#include "Support/startup/play/DirectSocket.h"
#include "Support/startup/play/PlayError.h"
#include "Support/startup/play/ShownNodes.h"
#include "standin/Players.h"
#include "standin/play/Hooks.h"
#include "standin/play/Player.h"
#include "startup/services/GameClientFactoryImp.h"

namespace TzGame {
namespace {

constexpr double kFrameSeconds = 1.0 / 30;
// For a request and its answer, the fill that follows, and lists that ask for their rows a frame later.
constexpr double kSettleSeconds = 0.2;
// For entrances, and for what covers a window in passing.
constexpr double kPatienceSeconds = 3;
// A reel of skills spins for a second.
constexpr double kLongestEntranceSeconds = 1.4;
constexpr int kOpenWorld = 13;

// Plays count y from the top of the picture, the engine from the bottom: at a height of 1600, y
// 100 becomes 1500. The same sum leads back, which PlaceOf relies on.
Vector2 FromPicture(Vector2 point) { return {point.x, Screen::Size().y - point.y}; }

bool IsOpen(std::string_view window) { return UISys::Mgr().GetUIWindowByType(window) != nullptr; }

std::vector<std::string> FrontLayoutFaults() {
  const ClientClock::Pause pause;
  std::vector<std::string> faults;
  for (SceneObject* window : ShownNodes::FrontWindows()) {
    for (const std::string& fault : FindLayoutFaults(*window)) faults.push_back(window->Name() + ": " + fault);
  }
  return faults;
}

}  // namespace

// The game's instances live as long as the process, so the client starts once: a later play takes over this state and
// logs in anew.
struct Playthrough::State : RefTarget {
  // Holds the state between plays. The constructor moves it out and the destructor puts it back,
  // so one Playthrough has to end before the next is made.
  static std::unique_ptr<State>& Parked() {
    static std::unique_ptr<State> parked = std::make_unique<State>();
    return parked;
  }

  void NoteTip(const std::string& tip) { tips.push_back(tip); }
  // Keeps the first of equal problems, as a fault that lasts would otherwise be noted after each
  // tap.
  void NoteProblem(const std::string& problem) {
    if (std::ranges::count(problems, problem) == 0) problems.push_back(problem);
  }
  // The loggers send lines of mere information through the error channel too. Reports of missing things are taken
  // from their source.
  void NoteLogLine(LogType type, const std::string& line, const std::string&) {
    if (type != LogType::Plain && !line.starts_with("INFO|") && !Contains(line, "|missing ")) NoteProblem(line);
  }
  // What a frame really lasts beside a server of another process, with the drawing of a picture, or the client's clock
  // would fall behind that one's. A process that was stopped for long goes on where it was.
  double LastOf(double frameSeconds) {
    using namespace std::chrono;
    constexpr double kLongestFrameSeconds = 5;
    std::this_thread::sleep_for(duration<double>(frameSeconds));
    const steady_clock::time_point now = steady_clock::now();
    const double lasted = duration<double>(now - std::exchange(lastFrame, now)).count();
    // A frame that took 0.2 seconds counts as 0.2, but after a stop of a minute just the nominal
    // frame is counted.
    return lasted < kLongestFrameSeconds ? lasted : frameSeconds;
  }
  // Start and Continue raise the count and so get a folder of their own. A mere restart of the
  // server keeps the count, and with it the folder and the roles saved there.
  StandIn::ServerOptions ServerOptions(uint32_t time) const {
    return {.dataFolder = Format("{0}/server{1}", Folders::Current().persistentData, startCount), .startTime = time};
  }

  TempFolder saves;
  int startCount = 0;
  RunningClient client;
  bool hasBooted = false;
  // May be set before the client has booted; Boot then applies it.
  bool hasNotch = false;
  std::string account;
  std::string password = "secret";
  bool isServerElsewhere = false;
  std::chrono::steady_clock::time_point lastFrame;
  // The last place of each finger that is down, in the engine's coordinates. Release needs it, and
  // LogOut lifts whatever is left here.
  std::map<int, Vector2> fingers;
  std::vector<std::string> tips;
  std::vector<std::string> problems;
};

Playthrough::Playthrough() : m_state(std::move(State::Parked())) {}

Playthrough::~Playthrough() {
  // Screen size and notch belong to the whole process, so they are put back for the next play.
  Screen::SetSize(Screen::kDesignSize);
  if (std::exchange(m_state->hasNotch, false)) {
    QorPlatform::debugNotchScreen = false;
    QorPlatform::ApplyNotchToScreen();
  }
  State::Parked() = std::move(m_state);
}

// Has to come before the first boot, since Boot decides by this flag whether sockets go through
// memory, and it runs once in a process.
void Playthrough::ConnectTo(const std::string& address) {
  m_state->isServerElsewhere = true;
  m_state->client.UseRealHttp();
  WebRequest::Reroute("http://127.0.0.1:18080/", address + "/");  // where the content expects it
}

void Playthrough::StartServer(uint32_t time) {
  const ClientClock::Pause pause;
  m_state->client.RestartServer(m_state->ServerOptions(time));
}

void Playthrough::Start(Begin begin) {
  if (m_state->hasBooted) LogOut();
  ++m_state->startCount;
  Engine::Random::Seed(1);  // like the stand-in's dice, so that every run of a play is the same
  StartServer(kStartTime);
  // Set before the sign-in, so that it is in place when the role is made. FirstLogin alone leaves
  // the guide unfinished.
  StandIn::OnNewRole(Server(), [begin](StandIn::Player& role) { role.Base().IsFinGuide = begin != Begin::FirstLogin; });
  if (!m_state->hasBooted) Boot();
  if (begin == Begin::LoginScreen) return;
  SignIn(begin == Begin::Veteran ? "veteran" : "newcomer");
  // An account without a role stops at this window, and the game is entered only after it.
  if (IsOpen("InputRoleNameUI")) CreateRole();
  // Its window would come between the taps of every play that reaches level 2.
  WelfareDataMgr::Instance().FirstCharge.SetIsNeedShowFirstCharge(false);
  // Tips from the login are dropped, so a test finds just those of its own steps.
  TakeTips();
}

// Plays on with a copy of the kept data, so the folder that was passed in stays as it is. The
// server starts twice: first to find the role and change its account's password, then at the time
// of the role's last login, so that little time seems to have passed since.
void Playthrough::Continue(const std::string& dataFolder) {
  if (m_state->hasBooted) LogOut();
  ++m_state->startCount;
  const std::string copy = m_state->ServerOptions(kStartTime).dataFolder;
  std::filesystem::create_directories(copy);
  std::filesystem::copy(dataFolder, copy, std::filesystem::copy_options::recursive);
  StartServer(kStartTime);
  StandIn::Players& players = Server().State<StandIn::Players>();
  if (players.Roles().empty()) throw PlayError("no role is kept in " + dataFolder);
  const StandIn::Role& role = players.Roles().front();
  StandIn::Account& account = *players.FindAccount(role.uin);
  // A copy, because the account belongs to the server that the second start replaces.
  const std::string name = account.name;
  // The old password can't be had from its hash, so another is hashed with the account's own salt.
  // The assignment inside the call also stores it for SignIn.
  account.passwordHash = Engine::Digest::PasswordHashHex(m_state->password = "", AsBytes(account.passwordSalt));
  players.NoteAccountsChanged();
  // The second server reads its data from the folder, so the new hash has to be written there
  // first.
  players.Save();
  StartServer(role.Base().LastLoginTime);
  if (!m_state->hasBooted) Boot();
  SignIn(name);
}

// Uses the account of the last SignIn, and the server comes back with the same data folder, so the
// role goes on where it was saved.
void Playthrough::Restart() {
  LogOut();
  RestartServer();
  SignIn(m_state->account);
}

// The new server takes over the old one's clock, so its time doesn't jump back to the start.
void Playthrough::RestartServer() { StartServer(Server().Now()); }

void Playthrough::Boot() {
  LogOutput::SendToFile(m_state->saves.Path("client.log"));
  Log::OnMessage() += Bind<&State::NoteLogLine>(m_state.get());
  if (!m_state->isServerElsewhere) {
    // Set before the client boots, so that its first connection goes through memory too. The inner
    // function looks up the server at each connecting, because StartServer replaces it between
    // plays.
    GameClientFactoryImp::makeSocket = [&client = m_state->client] {
      return std::make_unique<DirectSocket>([&client]() -> StandIn::GameServer& { return client.Server().Game(); });
    };
  }
  if (!m_state->client.Boot()) throw PlayError("the client has not started");
  m_state->hasBooted = true;
  constexpr uint32_t kWarningsAndWorse = DLogger::kQuietLevel | static_cast<uint32_t>(DLogLevel::Error);
  DLogger::SetLevel(kWarningsAndWorse);
  BLogger::SetLevel(kWarningsAndWorse);
  if (m_state->hasNotch) ShowNotch();
  UISys::Mgr().onTipShown += Bind<&State::NoteTip>(m_state.get());
  LoginSys::Instance().SetFirstOpenUserPrivacy(false);
  // Until then the screen may sign in by itself, as it does with a remembered account.
  Await("the login screen",
        [this] { return IsShown("SwitchActFrame") || DataCenterSys::Instance().AuthMgr().IsAuthSuccess(); });
}

// Before the boot the wish is only noted, and Boot calls this again.
void Playthrough::ShowNotch() {
  m_state->hasNotch = true;
  if (!m_state->hasBooted) return;
  QorPlatform::debugNotchScreen = true;
  QorPlatform::ApplyNotchToScreen();
}

// Fingers are lifted while the windows still stand, so no press reaches into the next play. Each
// Release takes its finger out of the map, which ends the loop.
void Playthrough::LogOut() {
  while (!m_state->fingers.empty()) Release(m_state->fingers.begin()->first);
  UISys::Mgr().CloseAllWindow(CloseReason::Logout);
  Wait(2 * kFrameSeconds);  // for the answers that are on their way
  DataCenterSys::Instance().AuthMgr().OnLogoutSuccess();
  Wait(2 * kSettleSeconds);
}

// Signs in to the account first, then enters a world. It returns inside the game when the account
// has a role, and otherwise with the window for the role's name open, which CreateRole confirms.
void Playthrough::SignIn(const std::string& account) {
  m_state->account = account;
  DataCenterSys& center = DataCenterSys::Instance();
  center.AuthMgr().RequestAuth(account, m_state->password);
  Await("the account", [&center] { return center.AuthMgr().IsAuthSuccess(); });
  Settle();  // the directory of worlds
  // Whoever has looked around may have chosen one that is shut.
  std::string refusal;
  const WorldInfo* world = center.DirMgr().SelectedWorld();
  // The choice outlasts a play, so a world that can't be entered is replaced here, or the login
  // would wait in vain.
  if (world == nullptr || !world->CanEnter(refusal)) center.DirMgr().SetSelectWorldId(kOpenWorld);
  center.StartLoginGame();
  Await("the login", [&center] { return center.CurPlayerData() != nullptr || IsOpen("InputRoleNameUI"); });
  center.CurPlayerData() != nullptr ? AwaitGame() : Settle();
}

void Playthrough::CreateRole() {
  Tap("m_btnCommit");
  AwaitGame();
}

// The player's data may come while the loading window still covers the game, so both are checked.
void Playthrough::AwaitGame() {
  Await("the end of the loading",
        [] { return DataCenterSys::Instance().CurPlayerData() != nullptr && !IsOpen("LoadingUI"); });
  Settle();
}

// Tries at once and then once a frame, for about 3 seconds, until nothing stands in the tap's way.
// The last obstacle goes into the error, with a list of what is in sight.
void Playthrough::TapNode(std::string_view node) {
  std::string obstacle;
  const auto arrives = [&] {
    // Searched anew at each try, since a frame in between may have built the node or replaced it.
    const std::vector<SceneObject*> found = ShownNodes::FindAll(node);
    obstacle = "it is not shown";
    if (found.empty()) return false;
    ShownNodes::ScrollIntoSight(*found.front());
    obstacle = Engine::Tap(*found.front());
    return obstacle.empty();
  };
  for (double waited = 0; !arrives(); waited += kFrameSeconds) {
    if (waited > kPatienceSeconds) {
      throw PlayError(Format("no tap reached {0}: {1}. In sight:\n{2}", node, obstacle, ShownNodes::Describe()));
    }
    Step(kFrameSeconds);
  }
  Settle();
  CheckLayout();
}

void Playthrough::TapAt(Vector2 point) {
  if (IsOpen("WaitingUI")) Settle();  // for a request that the client has sent by itself
  while (TapGuard::ComesUnseen(Pointer::HitTest(FromPicture(point)), FromPicture(point))) Step(kFrameSeconds);
  // Press and lift each take a frame, so the client sees the finger down before it goes up.
  Hold(point);
  Release();
  Settle();
  CheckLayout();
}

void Playthrough::Type(std::string_view node, const std::string& text) {
  TapNode(node);
  Write(text);
}

// Needs a field that has the focus, as after a tap on it.
void Playthrough::Write(const std::string& text) {
  InputField* field = InputField::Focused();
  if (field == nullptr) throw PlayError("no input field has the focus");
  // Emptied first, so the text replaces what the field held.
  field->SetText("");
  field->Type(text);
  Step(kFrameSeconds);
}

// The second argument is a distance, not the end. From 100,400 with a way of 0,-200 the finger
// passes y 350, 300, 250 and 200.
void Playthrough::DragFrom(Vector2 start, Vector2 way) {
  constexpr int kMoves = 4;
  Hold(start);
  for (int move = 1; move <= kMoves; ++move) MoveTo(start + way * (static_cast<float>(move) / kMoves));
  // The finger rests for 0.4 seconds before it lifts, so the drag ends at a standstill and not in
  // a throw.
  Wait(2 * kSettleSeconds);
  Release();
  Settle();
}

void Playthrough::Hold(Vector2 point, int finger) {
  // Input and Pointer are told separately, here and in MoveTo and Release. With one left out, the
  // two would disagree on which fingers are down.
  Engine::Input::ReportTouch({finger, FromPicture(point)});
  Pointer::Press(finger, m_state->fingers[finger] = FromPicture(point));
  Step(kFrameSeconds);
}

void Playthrough::MoveTo(Vector2 point, int finger) {
  if (!m_state->fingers.contains(finger)) throw PlayError("no finger is held that could move");
  Engine::Input::ReportTouch({finger, FromPicture(point)});
  Pointer::Move(finger, m_state->fingers[finger] = FromPicture(point));
  Step(kFrameSeconds);
}

void Playthrough::Release(int finger) {
  // Taken out of the map before the frame runs, so a second Release of the same finger throws. It
  // lifts where it was last held or moved to.
  const auto held = m_state->fingers.extract(finger);
  if (!held) throw PlayError("no finger is held that could lift");
  Engine::Input::ReportTouchEnd(finger);
  Pointer::Release(finger, held.mapped());
  Step(kFrameSeconds);
}

void Playthrough::PressBack() {
  Engine::Input::ReportKeyDown(Engine::Key::Escape);
  // The key stays down for one frame, so code that asks for it during a frame can see it.
  Step(kFrameSeconds);
  Engine::Input::ReportKeyUp(Engine::Key::Escape);
  Settle();
}

void Playthrough::Gm(std::string_view line) {
  ClientGm::Instance().ExcuteGM(line);
  Settle();
}

// Changes the first role that is online directly on the server. The inner block ends the clock's
// pause before Settle runs the client's frames, in which the change reaches the client.
void Playthrough::Act(const std::function<void(StandIn::Player&)>& work) {
  {
    const ClientClock::Pause pause;
    const std::vector<StandIn::Role*> online = Server().RolesOnline();
    if (online.empty()) throw PlayError("no role is logged in");
    if (Server().Act(*online.front(), work)) throw PlayError("the stand-in server has refused the change");
  }
  Settle();
}

void Playthrough::Give(std::string_view rewards) {
  Act([rewards](StandIn::Player& player) { player.Grant(StandIn::Rewards::Parse(rewards)); });
}

// Grants the experience that is still lacking, for a level above the present one. From level 1 to
// 3, if the rows for 1 and 2 asked for 100 and 200 and the role had 50, it would get 250.
void Playthrough::RiseTo(uint32_t level) {
  Act([level](StandIn::Player& player) {
    uint64_t total = 0;
    for (uint32_t passed = player.Base().Level; passed < level; ++passed) {
      total += Table<ResDef::PlayerExpConfig>().Get(passed)->Exp;
    }
    player.Grant(ResDef::CurrencyType::CURRENCY_EXP, static_cast<int64_t>(total - player.Base().Exp));
  });
}

void Playthrough::Give(int itemId, int count) { Gm(Format("additem {0} {1}", itemId, count)); }

// The other steps run their frames through here, so afterEachFrame sees them; PlayApart counts
// them that way to notice a frame that hangs.
void Playthrough::Step(double seconds) {
  m_state->client.StepFrame(m_state->isServerElsewhere ? m_state->LastOf(seconds) : seconds, 0);
  if (afterEachFrame) afterEachFrame();
}

void Playthrough::Wait(double seconds) {
  // Rounded to whole frames: 0.2 seconds are 6 frames, while 0.01 seconds are none.
  for (long frame = std::lround(seconds / kFrameSeconds); frame > 0; --frame) Step(kFrameSeconds);
}

// Waits on while the client shows that a request is open, for about 3 more seconds at most. It
// doesn't throw if the window stays, so a step that depends on the answer should await its result.
void Playthrough::Settle() {
  Wait(kSettleSeconds);
  for (double waited = 0; IsOpen("WaitingUI") && waited < kPatienceSeconds; waited += kSettleSeconds) {
    Wait(kSettleSeconds);
  }
}

void Playthrough::Skip(double seconds) {
  // Lets open requests finish first, so that none of them spans the leap.
  Settle();
  Server().Skip(static_cast<int64_t>(seconds));
  // In a battle the time passes as if the device had slept, so the fight isn't carried through the
  // whole span in one frame.
  BattleSys::Instance().IsInBattle() ? Frame::Wake(seconds) : Frame::Step(seconds);
  Settle();
}

// Checks before the first frame, so a condition that holds already costs no time. The limit counts
// the frames' nominal time, not the real one.
void Playthrough::Await(std::string_view what, const std::function<bool()>& condition, double maxSeconds) {
  for (double waited = 0; !condition(); waited += kFrameSeconds) {
    if (waited > maxSeconds) {
      throw PlayError(
          Format("waited in vain for {0} in {1}; tips: {2}", what, TopWindow(), Join(m_state->tips, " | ")));
    }
    Step(kFrameSeconds);
  }
}

void Playthrough::Await(std::string_view node, double maxSeconds) {
  Await(node, [&] { return IsShown(node); }, maxSeconds);
}

// Gives the first of the nodes found. Look it up again after further frames, as the game may have
// removed the object by then.
SceneObject& Playthrough::Node(std::string_view node) {
  const std::vector<SceneObject*> found = ShownNodes::FindAll(node);
  if (found.empty()) throw PlayError(Format("{0} is not shown. In sight:\n{1}", node, ShownNodes::Describe()));
  return *found.front();
}

std::string Playthrough::TextOf(std::string_view node) { return ShownNodes::TextOn(Node(node)); }

// Gives an empty list when nothing is found, where TextOf throws.
std::vector<std::string> Playthrough::TextsOf(std::string_view node) {
  std::vector<std::string> texts;
  for (const SceneObject* found : ShownNodes::FindAll(node)) texts.push_back(ShownNodes::TextOn(*found));
  return texts;
}

// Empty for a node without an image or sprite, but a node that isn't shown still throws.
std::string Playthrough::SpriteOf(std::string_view node) {
  const Image* image = Node(node).Get<Image>();
  return image != nullptr && image->GetSprite() ? image->GetSprite()->name : "";
}

// In the picture's coordinates, so the result can go straight to Hold or TapAt.
Vector2 Playthrough::PlaceOf(std::string_view node) { return FromPicture(UiRect::Of(&Node(node))->CenterOnScreen()); }

bool Playthrough::IsShown(std::string_view node) { return CountOf(node) > 0; }

int Playthrough::CountOf(std::string_view node) { return static_cast<int>(ShownNodes::FindAll(node).size()); }

std::string Playthrough::TopWindow() {
  const std::vector<SceneObject*> front = ShownNodes::FrontWindows();
  return front.empty() ? "" : front.back()->Name();
}

std::vector<std::string> Playthrough::TakeTips() { return std::exchange(m_state->tips, {}); }

StandIn::Server& Playthrough::Server() { return m_state->client.Server(); }

// A fault may come from a window that is still moving in, so new ones are looked at again every
// 0.2 seconds until they are gone or about 1.4 seconds have passed. Faults noted before cause no
// waiting, which keeps later taps quick. What remains is noted, not thrown.
void Playthrough::CheckLayout() {
  const auto isNews = [this](const std::string& fault) { return std::ranges::count(m_state->problems, fault) == 0; };
  std::vector<std::string> faults = FrontLayoutFaults();
  for (double waited = 0; std::ranges::any_of(faults, isNews) && waited < kLongestEntranceSeconds;
       waited += kSettleSeconds) {
    Wait(kSettleSeconds);
    faults = FrontLayoutFaults();
  }
  for (const std::string& fault : faults) m_state->NoteProblem(fault);
}

std::vector<std::string> Playthrough::TakeProblems() {
  // Passed through NoteProblem, so a report that is already listed isn't added again.
  for (const std::string& report : TakeMissingReports()) m_state->NoteProblem(report);
  // The list is emptied as it is handed out, so the next call tells only of what came up since.
  return std::exchange(m_state->problems, {});
}

}  // namespace TzGame
