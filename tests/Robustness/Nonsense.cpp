// A server that sends nonsense. Window after window is opened, and while it is shown the client gets wild messages:
// first of all those that the window's own feature knows, as pushes and as answers to what is tapped. It may log
// errors, but it must neither crash nor hang nor eat up the memory, and a new login must lead back into the game.
//
//   Nonsense --seed 7 --messages 1000
//   Nonsense --seed 7 --from 435 --messages 1     one of them alone, in its window; the last line names the culprit
//   Nonsense --seed 7 --in BattleMainPvp          only in windows whose names begin so: here in matches
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iostream>
#include <set>
#include <sstream>

#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/UiRect.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/FieldValues.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "QorProtoBase/Text.h"
#include "Support/GameProto/WildRecords.h"
#include "Support/Paths.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/ShownNodes.h"
#include "relay/RelayServer.h"
#include "standin/Server.h"

namespace {

using namespace TzGame;

// A window gets so many messages, is closed and opened again, and gets as many once more.
constexpr uint32_t kMessagesPerWindow = 16;
constexpr unsigned kHangSeconds = 120;
constexpr size_t kMostMegabytes = 3000;
constexpr double kFrameSeconds = 1.0 / 30;

using MessageTypes = std::vector<const RecordType*>;
using Windows = std::vector<std::pair<std::string, const WindowSample*>>;  // with their folders

// Until it ends, so many of the server's own messages are wild.
class Wildly {
 public:
  Wildly(uint32_t& percent, uint32_t now) : m_percent(percent), m_before(std::exchange(percent, now)) {}
  ~Wildly() { m_percent = m_before; }

 private:
  uint32_t& m_percent;
  const uint32_t m_before;
};

struct Options {
  uint32_t seed = 1;
  uint32_t from = 0;
  uint32_t messages = 800;
  std::string in;
};

bool IsForClient(const RecordType& type) {
  return type.answerCmd == 0 && !std::string_view(type.name).ends_with("Req");
}

// Those that the sources of a feature name.
MessageTypes MessagesOf(const std::string& folder) {
  std::set<std::string> words;
  const std::filesystem::path path = TestPaths::Source() + "/src/GameLogic/" + folder;
  if (!std::filesystem::exists(path)) return {};
  for (const auto& file : std::filesystem::recursive_directory_iterator(path)) {
    if (!file.is_regular_file()) continue;
    std::ifstream stream(file.path());
    std::string word;
    for (char letter; stream.get(letter);) {
      if (std::isalnum(static_cast<unsigned char>(letter)) || letter == '_') {
        word += letter;
      } else if (!word.empty()) {
        words.insert(std::exchange(word, {}));
      }
    }
  }
  MessageTypes types;
  for (const RecordType* type : Catalog::Messages()) {
    if (IsForClient(*type) && words.contains(type->name)) types.push_back(type);
  }
  return types;
}

size_t MegabytesInUse() {
  std::ifstream status("/proc/self/statm");
  size_t total = 0;
  size_t resident = 0;
  status >> total >> resident;
  return resident * static_cast<size_t>(sysconf(_SC_PAGESIZE)) >> 20;
}

class NonsenseServer {
 public:
  explicit NonsenseServer(const Options& options) : m_options(options) {
    for (const RecordType* type : Catalog::Messages()) {
      if (IsForClient(*type)) m_allTypes.push_back(type);
    }
    for (const auto& [folder, samples] : WindowSamples::All()) {
      for (const WindowSample& sample : samples) {
        if (!sample.name.starts_with(options.in)) continue;
        m_windows.emplace_back(folder, &sample);
        if (sample.name.starts_with("BattleMain")) m_battles.emplace_back(folder, &sample);
      }
    }
  }

  void Run() {
    if (m_windows.empty()) throw GameError(Format("no window's name begins with {0}", m_options.in));
    Relay::RelayServer::beforeSending = [this](BattleCore::CSRelayPkg& package) { SpoilFrames(package); };
    StartSoundly(Begin::Veteran);
    for (uint32_t message = m_options.from; message < m_options.from + m_options.messages;) {
      const uint32_t visit = message / kMessagesPerWindow;
      const uint32_t end = std::min((visit + 1) * kMessagesPerWindow, m_options.from + m_options.messages);
      Visit(visit, message, end);
      message = end;
    }
    StartSoundly(Begin::Veteran);
    Relay::RelayServer::beforeSending = nullptr;
  }

 private:
  // Whatever has happened before, a sound server leads back into the game.
  void StartSoundly(Begin begin) {
    Say("a new login");
    m_game.Start(begin);
    Listen();
  }

  void Listen() {
    m_game.Server().Game().beforeSending = [this](net::CSPkg& package) {
      AnyRecord& message = package.Body.Content();
      if (message.Type() == nullptr) return;
      m_wild.Learn(message);
      if (m_wildPercent == 0 || !m_wild.Happens(m_wildPercent)) return;
      Say(Format("  wild: {0}", message.Type()->name));
      m_wild.Fill(message, AnyWildness());
    };
  }

  // Of a battle that several players fight.
  void SpoilFrames(BattleCore::CSRelayPkg& package) {
    if (m_wildPercent == 0 || !m_wild.Happens(10)) return;
    for (const RecordField& field : BattleCore::CSRelayPkgBody::kType.fields) {
      if (field.limit != package.Head.Cmd) continue;
      void* message = Advance(&package.Body, field.offset);
      AnyRecord wild(*field.record);
      Transfer([&](PbWriteBuf& out) { return field.record->operations->pack(message, out); },
               [&](PbReadBuf& in) { return wild.unpack(in); });
      m_wild.Learn(wild);
      m_wild.Fill(wild, m_wild.Happens(80) ? Wildness::Changed : AnyWildness());
      Say(Format("  wild: {0}", field.record->name));
      Transfer([&](PbWriteBuf& out) { return wild.pack(out); },
               [&](PbReadBuf& in) { return field.record->operations->unpack(message, in); });
    }
  }

  template <class Pack, class Unpack>
  static void Transfer(Pack pack, Unpack unpack) {
    static PbWriteBuf bytes(1 << 16);
    bytes.clearUsedData();
    pack(bytes);
    PbReadBuf reader(bytes.getUsedBytes());
    unpack(reader);
  }

  Wildness AnyWildness() {
    constexpr Wildness kWays[] = {Wildness::Empty,   Wildness::Extreme, Wildness::Random, Wildness::Random,
                                  Wildness::Changed, Wildness::Changed, Wildness::Changed};
    return kWays[m_wild.Draw(std::size(kWays))];
  }

  // Every fourth time it is a battle's.
  const std::pair<std::string, const WindowSample*>& ChooseWindow(uint32_t visit) {
    const Windows& windows = visit % 4 == 3 && !m_battles.empty() ? m_battles : m_windows;
    return windows[m_wild.Draw(static_cast<uint32_t>(windows.size()))];
  }

  void Visit(uint32_t number, uint32_t message, uint32_t end) {
    m_wild.Seed((uint64_t{m_options.seed} << 32) + number);
    const auto& [folder, sample] = ChooseWindow(number);
    Say(Format("window {0}: {1} in {2}", number, sample->name, folder));
    Open(*sample);
    const MessageTypes types = MessagesOf(folder);
    for (; message < end; ++message) {
      if (message % kMessagesPerWindow == kMessagesPerWindow / 2) OpenAgain(*sample);
      SendNonsense(message, types);
    }
    if (m_wild.Happens(15)) LogInAmongNonsense();
    m_game.TakeProblems();
    m_game.TakeTips();
  }

  void Open(const WindowSample& sample) {
    try {
      sample.Show(m_game);
      Listen();
    } catch (const GameError&) {
      StartSoundly(sample.begin);
    }
  }

  void OpenAgain(const WindowSample& sample) {
    const Wildly wildly(m_wildPercent, m_wild.Happens(50) ? 20 : 0);
    Attempt([&] {
      for (int closed = 0; closed < 10 && m_game.TopWindow() != "GameMainUI"; ++closed) {
        UISys::Mgr().CloseWindow(m_game.TopWindow());
        m_game.Step(kFrameSeconds);
      }
      if (const auto* line = std::get_if<const char*>(&sample.way)) m_game.Play(*line);
    });
  }

  void LogInAmongNonsense() {
    StartSoundly(Begin::LoginScreen);
    const Wildly wildly(m_wildPercent, 10);
    Say("a login among nonsense");
    Attempt([this] { m_game.SignIn("veteran"); });
  }

  void SendNonsense(uint32_t number, const MessageTypes& types) {
    m_wild.Seed((uint64_t{m_options.seed} << 32) + (uint64_t{1} << 31) + number);
    if (m_wild.Happens(40)) {
      Say(Format("message {0}: answers to a tap", number));
      TapSomething();
    } else {
      const MessageTypes& choice = types.empty() || m_wild.Happens(25) ? m_allTypes : types;
      Push(number, *choice[m_wild.Draw(static_cast<uint32_t>(choice.size()))]);
    }
    if (MegabytesInUse() > kMostMegabytes) throw std::runtime_error("the memory is eaten up");
  }

  void Push(uint32_t number, const RecordType& type) {
    const Wildness wildness = AnyWildness();
    Say(Format("message {0}: {1}, wildness {2}", number, type.name, static_cast<int>(wildness)));
    net::CSPkg package;
    package.Head.Cmd = type.cmd;
    package.create();
    m_wild.Fill(package.Body.Content(), wildness);
    for (uint32_t times = m_wild.Happens(20) ? 2 : 1; times > 0; --times) {
      for (const auto& session : m_game.Server().Game().Sessions()) SendAsItIs(*session, package);
      Attempt([this] { m_game.Wait(4 * kFrameSeconds); });
    }
  }

  void SendAsItIs(StandIn::GameSession& session, const net::CSPkg& package) {
    const auto hook = std::exchange(m_game.Server().Game().beforeSending, nullptr);
    session.Send(package, 0);
    m_game.Server().Game().beforeSending = hook;
  }

  void TapSomething() {
    const Wildly wildly(m_wildPercent, 100);
    Attempt([this] {
      std::vector<Engine::SceneObject*> controls;
      for (Engine::SceneObject* window : ShownNodes::FrontWindows()) {
        for (const Engine::UiRect* rect : window->GetAllBelow<Engine::UiRect>()) {
          if (Engine::Pointer::TapReceiver(&rect->Object()) == &rect->Object()) controls.push_back(&rect->Object());
        }
      }
      for (int tries = 0; tries < 10 && !controls.empty(); ++tries) {
        Engine::SceneObject& control = *controls[m_wild.Draw(static_cast<uint32_t>(controls.size()))];
        if (!Engine::Tap(control).empty()) continue;
        Say("  tapped " + control.Name());
        break;
      }
      m_game.Wait(6 * kFrameSeconds);
    });
  }

  // A window that no longer opens, or a tap that does not arrive, is no fault here.
  static void Attempt(const std::function<void()>& work) {
    try {
      work();
    } catch (const GameError& error) {
      const std::string reason = error.what();
      Say("  " + reason.substr(0, reason.find('\n')));
    }
  }

  // At once, so that the last line before a crash names its message. Whoever then says nothing for long hangs.
  static void Say(const std::string& line) {
    std::cout << line << std::endl;
    alarm(kHangSeconds);
  }

  const Options m_options;
  WildRecords m_wild;
  // Of what the server sends by itself; otherwise it is sound.
  uint32_t m_wildPercent = 0;
  MessageTypes m_allTypes;
  Windows m_windows;
  Windows m_battles;
  Playthrough m_game;
};

Options ReadOptions(int count, char** arguments) {
  Options options;
  const std::map<std::string_view, uint32_t*> numbers = {
      {"--seed", &options.seed}, {"--from", &options.from}, {"--messages", &options.messages}};
  for (int i = 1; i < count; i += 2) {
    if (std::string_view(arguments[i]) == "--in" && i + 1 < count) {
      options.in = arguments[i + 1];
      continue;
    }
    const auto option = numbers.find(arguments[i]);
    const auto value = i + 1 < count ? ParseNumber<uint32_t>(arguments[i + 1]) : std::nullopt;
    if (option == numbers.end() || !value) {
      throw GameError("usage: Nonsense [--seed N] [--from N] [--messages N] [--in WINDOW]");
    }
    *option->second = *value;
  }
  return options;
}

}  // namespace

int main(int count, char** arguments) {
  try {
    NonsenseServer(ReadOptions(count, arguments)).Run();
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
