// Client and server in processes of their own, over real sockets and HTTP transfers. Either is killed at any moment,
// also while an update is installed; then a file of the client is damaged, and the update may be withdrawn. What the
// client has seen must still be there, and a start must lead into the game or say why not; the next one must, with the
// files of one version.
//
//   Mishaps --seed 7 --rounds 20
#include <poll.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <numeric>
#include <random>
#include <thread>

#include "Engine/Assets/BundleFormat.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Text.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/CurrentRole.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "Robustness/Options.h"
#include "Support/GameNative/PublishedRelease.h"
#include "Support/Paths.h"
#include "Support/TempFolder.h"
#include "Support/startup/play/Playthrough.h"
#include "standin/Server.h"
#include "standin/play/Hooks.h"

using namespace TzGame;
using namespace std::chrono_literals;

namespace {

using Clock = std::chrono::steady_clock;
using Luck = std::mt19937;

// How a start of the client ends that nobody disturbs.
enum class Start { IntoTheGame, SaysWhyNot, Faulty };

constexpr double kLongestReturnSeconds = 60;
constexpr auto kLongestStart = 120s;

// From 0 to limit - 1; limit must be above 0. The numbers of mt19937 are fixed by the standard, so
// a seed gives the same draws everywhere.
int Below(Luck& luck, int limit) { return static_cast<int>(luck() % static_cast<uint32_t>(limit)); }

void End(pid_t process) {
  // kill with 0 would hit the whole process group and with -1 every process it may signal, so "no
  // process" must stop here. Waiting afterwards makes sure that the process has let go of its
  // ports and files before the caller goes on.
  if (process <= 0) return;
  ::kill(process, SIGKILL);
  ::waitpid(process, nullptr, 0);
}

// Some bundles and indexes of the package in another form, which does the same.
StandIn::Release MakeUpdate(const std::string& package, Luck& luck) {
  constexpr int kBundlesChanged = 12;
  const StandIn::Release shipped = StandIn::Release::FromPackage(package);
  std::vector<std::string> names;
  for (const auto& [name, content] : shipped.files) {
    if (name.ends_with(".ab") && AsText(content).starts_with("ZBND")) names.push_back(name);
  }
  std::map<std::string, std::string> changed;
  for (const char* index : {"resources.bytes", "deps.bytes"}) {
    changed[index] = std::string(AsText(shipped.files.at(index))) + "\n";
  }
  for (int count = 0; count < kBundlesChanged; ++count) {
    // A name may be drawn twice; as the files come from shipped each time, that only makes the
    // same change again, and fewer than 12 bundles differ.
    const std::string& name = names[luck() % names.size()];
    std::vector<Engine::BundledFile> files = Engine::BundleFormat::Unpack(shipped.files.at(name));
    files.push_back({"Other/new.txt", {"new in " + name}, Engine::ToBytes("new")});
    changed[name] = AsText(Engine::BundleFormat::Pack(files));
  }
  return PublishedRelease(package, changed);
}

// On the same ports through all its lives.
class ServerProcess {
 public:
  explicit ServerProcess(const StandIn::Release& release) : m_release(&release) { Begin(); }
  ~ServerProcess() { End(m_process); }

  void Restart() {
    End(m_process);
    Begin();
  }
  void Offer(const StandIn::Release& release) {
    m_release = &release;
    Restart();
  }
  std::string Address() const { return Format("http://127.0.0.1:{0}", m_ports.http); }

 private:
  struct Ports {
    uint16_t http = 0;
    uint16_t game = 0;
  };

  // The child inherits the release and the ports by the fork and needs the pipe only to answer.
  // Ports are 0 before the first life; what the child then reports is kept in m_ports and asked
  // for again in later lives.
  void Begin() {
    int answer[2];
    if (::pipe(answer) != 0) throw GameError("no pipe");
    m_process = ::fork();
    if (m_process == 0) Serve(answer[1]);
    ::close(answer[1]);
    // Waits until the child has sent its ports. If it dies first, read ends with 0 bytes, which
    // works only because the parent has closed its own writing end before.
    const bool listens = ::read(answer[0], &m_ports, sizeof m_ports) == sizeof m_ports;
    ::close(answer[0]);
    if (!listens) throw GameError("the server does not start again");
  }

  // Runs in the child and leaves by _exit: a return or an escaping exception would carry on the
  // parent's program in a second process, and a normal exit would run the exit handlers and static
  // destructors it has copied.
  [[noreturn]] void Serve(int answer) const {
    try {
      StandIn::Server server(
          {.httpPort = m_ports.http, .gamePort = m_ports.game, .dataFolder = m_folder.Path("server")});
      server.State<StandIn::Release>() = *m_release;
      StandIn::OnNewRole(server, [](StandIn::Player& role) { role.Base().IsFinGuide = 1; });
      const std::string address = server.Http().Address();
      const Ports ports = {ParseNumber<uint16_t>(address.substr(address.rfind(':') + 1)).value(), server.Game().Port()};
      if (::write(answer, &ports, sizeof ports) != sizeof ports) ::_exit(1);
      // exchange gives the time of the step before while storing the new one, so each step gets
      // the seconds since the last.
      for (auto last = Clock::now();;) {
        const auto now = Clock::now();
        server.Step(std::chrono::duration<double>(now - std::exchange(last, now)).count(), 10);
      }
    } catch (const std::exception& error) {
      std::cerr << "the server: " << error.what() << std::endl;
      ::_exit(1);
    }
  }

  const StandIn::Release* m_release;
  TempFolder m_folder;
  Ports m_ports;
  pid_t m_process = 0;
};

// Looks in the client's own process for a text on screen with 失败 (failed) or 损坏 (damaged).
bool SaysWhyNot() {
  for (const Engine::Canvas* canvas : Engine::Canvas::Roots()) {
    for (const Engine::Text* text : canvas->Object().GetAllBelow<Engine::Text>()) {
      std::cerr << "  the start-up says: " << text->GetText() << std::endl;
      if (Contains(text->GetText(), "失败") || Contains(text->GetText(), "损坏")) return true;
    }
  }
  return false;
}

// Earns diamond after diamond, and tells how many he has seen.
[[noreturn]] void PlayForEver(Playthrough& game, const std::string& address, int report) {
  // Becomes the exit code, which Ending turns back into a Start. An exception before the game is
  // entered counts as SaysWhyNot if the screen gives the reason; one after it is Faulty in any
  // case.
  Start start = Start::Faulty;
  try {
    game.ConnectTo(address);
    game.Start(Begin::Newcomer);
    for (start = Start::IntoTheGame;;) {
      const uint32_t diamonds = CurrentRole() ? CurrentRole()->Diamond() : 0;
      // Without a role or diamonds nothing is reported, so the first report proves that the client
      // is in the game.
      if (diamonds != 0 && ::write(report, &diamonds, sizeof diamonds) != sizeof diamonds) break;
      game.Gm("addmoney 3 1");
      game.Await("the way back", [] { return GameClient::Instance().IsEntered(); }, kLongestReturnSeconds);
    }
  } catch (const std::exception& error) {
    std::cerr << "the client: " << error.what() << std::endl;
    start = start == Start::Faulty && SaysWhyNot() ? Start::SaysWhyNot : Start::Faulty;
  }
  ::_exit(static_cast<int>(start));
}

class ClientProcess {
 public:
  ClientProcess(Playthrough& game, const std::string& address) {
    int report[2];
    if (::pipe(report) != 0) throw GameError("no pipe");
    m_process = ::fork();
    if (m_process == 0) PlayForEver(game, address, report[1]);
    ::close(report[1]);
    m_report = report[0];
  }
  ~ClientProcess() {
    End(m_process);
    ::close(m_report);
  }

  // The next report; none when it has ended or says nothing for so long.
  std::optional<uint32_t> Hear(std::chrono::milliseconds patience) {
    // poll answers 0 when the time is up. Once the client has ended, it calls the line ready, and
    // read then gives 0 bytes after the last report.
    pollfd line = {m_report, POLLIN, 0};
    uint32_t diamonds = 0;
    if (::poll(&line, 1, static_cast<int>(patience.count())) <= 0) return std::nullopt;
    if (::read(m_report, &diamonds, sizeof diamonds) != sizeof diamonds) return std::nullopt;
    return diamonds;
  }
  // Leaves the pipe open and the process unreaped, so that Hear can still fetch what was written
  // before the end.
  void Kill() { ::kill(m_process, SIGKILL); }
  // After it has fallen silent. One that still runs then is faulty.
  Start Ending() {
    const auto patienceEnds = Clock::now() + 5s;
    int status = 0;
    while (::waitpid(m_process, &status, WNOHANG) == 0) {
      if (Clock::now() > patienceEnds) return Start::Faulty;
      std::this_thread::sleep_for(10ms);
    }
    // Already waited for: its number may go to another process, which the destructor must not
    // kill.
    m_process = 0;
    return WIFEXITED(status) ? static_cast<Start>(WEXITSTATUS(status)) : Start::Faulty;
  }

 private:
  pid_t m_process = 0;
  int m_report = -1;
};

class Mishaps {
 public:
  explicit Mishaps(uint32_t seed) : m_luck(seed) {}

  void Round() {
    LiveAndDie();
    DamageSomething();
    m_server.Offer(Below(m_luck, 2) == 0 ? m_nothing : m_update);
    Start start = StartInPeace();
    // The first start may fail over the damaged file if it gives the reason; the second must get
    // into the game.
    if (start == Start::SaysWhyNot) start = StartInPeace();
    if (start != Start::IntoTheGame) throw GameError("the client does not get into the game again");
    if (!HasFilesOf(m_shipped) && !HasFilesOf(m_update)) throw GameError("the client has files of two versions");
  }

 private:
  void Note(uint32_t diamonds) {
    // m_seen lasts through all rounds: after 7 were seen, 7 or 8 pass and 6 is a loss, whichever
    // side was killed between.
    if (diamonds < m_seen) throw GameError(Format("{0} diamonds were seen, and {1} are left", m_seen, diamonds));
    m_seen = diamonds;
  }

  // Both sides may die at any moment, the client last.
  void LiveAndDie() {
    constexpr int kLongestLifeMs = 9000;
    const auto end = Clock::now() + std::chrono::milliseconds(Below(m_luck, kLongestLifeMs));
    // Drawn from twice the client's range, so the server dies first in about one round of four.
    const auto serversEnd = Clock::now() + std::chrono::milliseconds(Below(m_luck, 2 * kLongestLifeMs));
    bool hasServerDied = false;
    ClientProcess client(m_game, m_server.Address());
    while (Clock::now() < end) {
      if (const auto diamonds = client.Hear(20ms)) Note(*diamonds);
      // exchange is reached only when the server's time has come; it answers false once and true
      // from then on, so there is one restart.
      if (Clock::now() < serversEnd || std::exchange(hasServerDied, true)) continue;
      std::cout << "  the server is killed" << std::endl;
      m_server.Restart();
    }
    std::cout << "  the client is killed" << std::endl;
    // What was written before the kill counts as seen too. The loop below ends when the pipe is
    // empty and closed.
    client.Kill();
    while (const auto diamonds = client.Hear(1s)) Note(*diamonds);
  }

  Start StartInPeace() {
    ClientProcess client(m_game, m_server.Address());
    const auto diamonds = client.Hear(kLongestStart);
    if (!diamonds) return client.Ending();
    Note(*diamonds);
    return Start::IntoTheGame;
  }

  static bool HasFilesOf(const StandIn::Release& release) {
    const std::string folder = Engine::Folders::Current().persistentData + "/StreamingAssets/ab/";
    // Goes by the files that are there: one that the client lacks is no fault, one that the
    // release doesn't know is, but for the build stamp. The root index may differ in one byte.
    return std::ranges::all_of(Engine::Files::List(folder, Engine::Files::Depth::Recursive), [&](const auto& name) {
      const Bytes* content = FindIn(release.files, name);
      if (name == IndexFiles::kBuildStamp) return true;
      return content &&
             CountDifferences(*content, Engine::Files::Read(folder + name)) <= (name == IndexFiles::kRoot ? 1 : 0);
    });
  }

  // The root index also has words that nobody reads; a bit that was flipped there stays.
  static size_t CountDifferences(const Bytes& left, const Bytes& right) {
    if (left.size() != right.size()) return std::max(left.size(), right.size());
    // Counts the positions that differ: 01 02 03 against 01 FF 03 gives 1. The sizes must be
    // equal, as only the end of the left one is checked.
    return std::inner_product(left.begin(), left.end(), right.begin(), size_t{0}, std::plus(), std::not_equal_to());
  }

  void DamageSomething() {
    namespace Files = Engine::Files;
    const std::string& folder = Engine::Folders::Current().persistentData;
    // A client killed early may not have made the folder or a file in it.
    if (!Files::FolderExists(folder)) return;
    const std::vector<std::string> names = Files::List(folder, Files::Depth::Recursive);
    if (names.empty()) return;
    const std::string path = folder + "/" + names[m_luck() % names.size()];
    Bytes content = Files::Read(path);
    const int way = Below(m_luck, 4);
    constexpr const char* kWays[] = {"a flipped bit in", "only a part of", "nothing in", "no longer a"};
    std::cout << Format("  {0} {1}", kWays[way], path.substr(folder.size() + 1)) << std::endl;
    if (way == 0 && !content.empty()) content[m_luck() % content.size()] ^= static_cast<uint8_t>(1 << Below(m_luck, 8));
    if (way == 1) content.resize(content.size() / 2);
    if (way == 2) content.clear();
    way == 3 ? Files::Delete(path) : Files::Write(path, content);
  }

  // Declared first because m_update draws from it while it is made; m_server in turn starts with
  // m_update and keeps a pointer to it. The order of these members matters.
  Luck m_luck;
  // Offered in place of an update that is withdrawn.
  const StandIn::Release m_nothing;
  const StandIn::Release m_shipped = StandIn::Release::FromPackage(TestPaths::Package() + "/game.pak");
  const StandIn::Release m_update = MakeUpdate(TestPaths::Package() + "/game.pak", m_luck);
  ServerProcess m_server{m_update};
  Playthrough m_game;  // never started here: each client is a copy
  uint32_t m_seen = 0;
};

}  // namespace

int main(int count, char** arguments) {
  uint32_t seed = 1;
  int rounds = 2;
  ReadOptions(count, arguments, {{"--seed", &seed}, {"--rounds", &rounds}});
  Mishaps mishaps(seed);
  for (int round = 1; round <= rounds; ++round) {
    std::cout << "round " << round << std::endl;
    try {
      mishaps.Round();
    } catch (const std::exception& error) {
      // Names all rounds up to the fault, not that one alone, as the draws and m_seen carry over
      // from round to round.
      std::cout << Format("FAULT: Mishaps --seed {0} --rounds {1}: {2}", seed, round, error.what()) << std::endl;
      return 1;
    }
  }
  return 0;
}
