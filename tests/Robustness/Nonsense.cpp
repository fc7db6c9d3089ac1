// A server that sends nonsense. Window after window is opened, and while it is shown the client gets wild messages:
// first of all those that the window's own feature knows, as pushes and as answers to what is tapped. It may log
// errors, but it must neither crash nor hang nor eat up the memory, and a new login must lead back into the game.
//
//   Nonsense --seed 7 --messages 1000
//   Nonsense --seed 7 --from 432 --messages 16    one window; the last line names the culprit
//   Nonsense --seed 7 --in BattleMainPvp          only in windows whose names begin so: here in matches
//   Nonsense --seed 7 --each 256 --frames 1       more for each window and faster, which suits a long run
//
// Each window is played apart, so that its seed and number repeat a fault whatever came before.
#include <filesystem>
#include <fstream>
#include <iostream>
#include <set>
#include <sstream>

#include "Engine/Frame/Log.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/UiRect.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/FieldValues.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "QorProtoBase/Text.h"
#include "Robustness/Options.h"
#include "Support/GameProto/WildRecords.h"
#include "Support/Paths.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/PlayApart.h"
#include "Support/startup/play/ShownNodes.h"
#include "relay/RelayServer.h"
#include "standin/Server.h"

namespace {

using namespace TzGame;

// What comes after a logout meets the login screen; for so long that is of interest.
constexpr uint32_t kMostWithoutRole = 16;
constexpr size_t kLinesOfAFault = 40;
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
  uint32_t each = 16;   // for a window, which is closed and opened again after half of them
  uint32_t frames = 4;  // after each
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

std::string LastLines(const std::string& text) {
  std::vector<std::string> lines = Split(text, '\n');
  if (lines.size() > kLinesOfAFault) lines.erase(lines.begin(), lines.end() - kLinesOfAFault);
  return Join(lines, "\n    ");
}

class NonsenseServer {
 public:
  explicit NonsenseServer(const Options& options) : m_options(options) {
    for (const RecordType* type : Catalog::Messages()) {
      if (IsForClient(*type)) m_allTypes.push_back(type);
    }
    for (const auto& [folder, samples] : WindowSamples::All()) {
      m_typesOfFolder[folder] = MessagesOf(folder);
      for (const WindowSample& sample : samples) {
        if (!sample.name.starts_with(options.in)) continue;
        m_windows.emplace_back(folder, &sample);
        if (sample.name.starts_with("BattleMain")) m_battles.emplace_back(folder, &sample);
      }
    }
  }

  // Gives the number of windows with a fault.
  int Run() {
    if (m_windows.empty()) throw GameError(Format("no window's name begins with {0}", m_options.in));
    Relay::RelayServer::beforeSending = [this](BattleCore::CSRelayPkg& package) { SpoilFrames(package); };
    m_game.Start(Begin::Veteran);
    Listen();
    m_game.Play("line cut; wait 2");  // the server then repeats what it has told, and its numbers are learnt
    int faultCount = 0;
    for (uint32_t message = m_options.from; message < m_options.from + m_options.messages;) {
      const uint32_t visit = message / m_options.each;
      const uint32_t begin = visit * m_options.each;
      const uint32_t end = std::min(begin + m_options.each, m_options.from + m_options.messages);
      const PartOutcome part = PlayApart(m_game, [=, this] { Visit(visit, begin, end); });
      message = end;
      if (part.fault.empty()) continue;
      ++faultCount;
      std::cout
          << Format("FAULT: {0}\n    Nonsense --seed {1} --from {2} --messages {3} --each {4} --frames {5}{6}\n    {7}",
                    part.fault, m_options.seed, begin, end - begin, m_options.each, m_options.frames,
                    m_options.in.empty() ? "" : " --in " + m_options.in, LastLines(part.output))
          << std::endl;
    }
    std::cout << Format("{0} messages, {1} faults\n", m_options.messages, faultCount);
    return faultCount;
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

  // Changes what players who fight together hear of each other.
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
    constexpr Wildness kWays[] = {Wildness::Empty,   Wildness::Extreme, Wildness::Random,  Wildness::Random,
                                  Wildness::Changed, Wildness::Changed, Wildness::Changed, Wildness::Texts};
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
    Engine::Log::OnMessage() += [this](Engine::LogType type, const std::string& line, const std::string& stack) {
      if (type == Engine::LogType::Exception) NoteException(line, stack);
      if (type == Engine::LogType::Error) m_lastError = line;
    };
    Open(*sample);
    const MessageTypes& types = m_typesOfFolder.at(folder);
    for (; message < end; ++message) {
      if (message % m_options.each == m_options.each / 2) OpenAgain(*sample);
      if (message % kMostWithoutRole == 0 && !CurrentRole()) StartSoundly(Begin::Veteran);
      SendNonsense(message, types);
    }
    if (m_wild.Happens(15)) LogInAmongNonsense();
    StartSoundly(Begin::Veteran);
    if (!m_bugs.empty()) throw GameError(Join(m_bugs, "\n"));
  }

  void Open(const WindowSample& sample) {
    try {
      sample.begin == Begin::Veteran ? sample.ShowFromHere(m_game) : sample.Show(m_game);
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
      Attempt([this] { m_game.Wait(m_options.frames * kFrameSeconds); });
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

  // What escapes from a handler is a message's fault, which was not foreseen, or a bug.
  void NoteException(const std::string& line, const std::string& stack) {
    if (Contains(m_lastError, "Pkg Crc not match")) return;  // the answer to a login has named a wild key
    const std::string bug = Format("{0} (after the error: {1})", line, m_lastError);
    Say("  exception: " + bug + "\n" + stack);
    m_bugs.push_back(bug);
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

  // At once, so that the last line before a crash names its message.
  static void Say(const std::string& line) { std::cout << line << std::endl; }

  const Options m_options;
  WildRecords m_wild;
  // So much of what the server sends by itself is wild; the rest is sound.
  uint32_t m_wildPercent = 0;
  std::vector<std::string> m_bugs;
  std::string m_lastError;
  MessageTypes m_allTypes;
  std::map<std::string, MessageTypes> m_typesOfFolder;
  Windows m_windows;
  Windows m_battles;
  Playthrough m_game;
};

}  // namespace

int main(int count, char** arguments) {
  Options options;
  ReadOptions(count, arguments,
              {{"--seed", &options.seed},
               {"--from", &options.from},
               {"--messages", &options.messages},
               {"--each", &options.each},
               {"--frames", &options.frames},
               {"--in", &options.in}});
  options.each = std::max(options.each, 1u);
  try {
    return NonsenseServer(options).Run() == 0 ? 0 : 1;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
