// The client's entry.
#include <cstdio>
#include <map>
#include <random>
#include <span>

#include "Engine/Frame/LogOutput.h"
#include "Engine/Host/Application.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Math/Random.h"
#include "Engine/Net/WebRequest.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Scene/Scenes.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "startup/EditorRun.h"
#include "startup/GameMain.h"
#include "startup/Launch.h"
#include "startup/WarmUpWindows.h"

namespace {

using namespace TzGame;

// Also the error message for a wrong command line: it is thrown as a GameError, and main prints it
// and returns 1.
constexpr const char* kUsage =
    "usage: client [--data FOLDER] [--log FILE] [--reroute FROM=TO] [--shot FILE] [--shadow on]\n"
    "              [--editor skill|level] [--set FIELD=VALUE,...]\n"
    "  --data     where updates, preferences and saved data are kept\n"
    "  --log      writes the log into the file, and only exceptions to the terminal; - means the terminal\n"
    "  --reroute  sends web requests whose addresses begin with FROM to TO instead\n"
    "  --shadow   plays every battle a second time beside itself, and logs where the two differ\n"
    "  --editor   opens the skill editor, or a map without the game, instead of the login\n"
    "  --set      in the skill editor: monster, body, weapon, display (of the first button's skill) and next\n"
    "  --shot     draws the first screen into a PNG file, without a window, and ends";

// A start-up that gets stuck is shot as it stands.
constexpr double kLongestStartSeconds = 10;
// For the first window's requests and animations.
constexpr double kSettleSeconds = 1.5;

// Holds the options as they were typed; Run interprets them. An empty string means that the option
// was not given, and the log goes to the terminal by default.
struct CommandLine {
  std::string dataFolder;
  std::string logFile = "-";
  std::string reroute;
  std::string shotFile;
  std::string shadow;
  std::string editor;
  std::string settings;
};

// When an option is given twice, the later one counts.
CommandLine ParseCommandLine(std::span<char*> words) {
  CommandLine line;
  // The pointers lead into the local line above, so the table must not outlive this function.
  const std::map<std::string_view, std::string*> options = {{"--data", &line.dataFolder}, {"--log", &line.logFile},
                                                            {"--reroute", &line.reroute}, {"--shot", &line.shotFile},
                                                            {"--shadow", &line.shadow},   {"--editor", &line.editor},
                                                            {"--set", &line.settings}};
  for (size_t index = 0; index < words.size(); index += 2) {
    const auto option = options.find(words[index]);
    // Words are read in pairs, so an option in last place has no value and is refused like an
    // unknown one.
    if (option == options.end() || index + 1 == words.size()) throw GameError(kUsage);
    *option->second = words[index + 1];
  }
  return line;
}

void Reroute(const std::string& fromAndTo) {
  // Splits at the first equals sign, so the target may contain more of them, but the beginning to
  // be replaced can't.
  const size_t sign = fromAndTo.find('=');
  if (sign == std::string::npos) throw GameError(kUsage);
  WebRequest::Reroute(fromAndTo.substr(0, sign), fromAndTo.substr(sign + 1));
}

std::string SceneOfEditor(const std::string& editor) {
  if (editor == "skill") return "SceneSkillEditor";
  if (editor == "level") return "SceneLevelEditor";
  throw GameError(kUsage);
}

// The level editor opens a map without the game, so its scene counts as started in place of a
// ScriptApp instance.
bool HasStartedUp() { return ScriptApp::HasInstance() || Scenes::CurrentName() == "SceneLevelEditor"; }

// An installation has its package beside the program; the build leaves it in content/package.
Folders FindFolders(const std::string& dataFolder) {
  Folders folders = Folders::OfInstallation(Folders::OfProgram());
  if (!Files::Exists(folders.dataPath)) {
    folders = Folders::Inside(Files::Clean(Folders::OfProgram() + "/../content/package"));
  }
  // Moves only what the client writes; the package is still read from the folder found above.
  if (!dataFolder.empty()) {
    folders.persistentData = dataFolder;
    folders.temporaryCache = dataFolder + "/cache";
  }
  return folders;
}

Files::FolderLock LockDataFolder() {
  try {
    return Files::FolderLock(Folders::Current().persistentData);
  } catch (const GameError& error) {
    // The same error type with a hint added, so that main prints the advice along with the cause.
    throw GameError(Format("can't keep data in {0}\n--data FOLDER chooses another place", error.what()));
  }
}

// The order matters: the folders must be set before the lock, which asks for the current ones, and
// the reroute, the editor's scene and the battle setting are in place before LaunchClient starts
// anything.
void Run(const CommandLine& line) {
  Folders::Set(FindFolders(line.dataFolder));
  // Held until Run returns. Being declared before the loop, it is released after the loop is
  // destroyed and after ShutDownClient.
  const Files::FolderLock dataLock = LockDataFolder();
  if (line.logFile != "-") LogOutput::SendToFile(line.logFile);
  if (!line.reroute.empty()) Reroute(line.reroute);
  if (!line.editor.empty()) EditorRun::scene = SceneOfEditor(line.editor);
  EditorRun::settings = line.settings;
  WindowLoop loop({.title = "青崖剑歌 · Song of Azure Cliff", .headless = !line.shotFile.empty()});
  Random::Seed(std::random_device()());
  BattleCoreSys::Instance().SetStepDebug(line.shadow == "on");
  LaunchClient();
  if (line.shotFile.empty()) {
    // Left out for an editor and for a shot, neither of which opens on the login.
    if (line.editor.empty()) Routines::Start(WarmUpWindows());
    loop.Run();
  } else {
    // Waits for the start-up for at most 10 seconds, then 1.5 seconds more, and shoots whatever is
    // there; a start that hangs gives a picture rather than an error.
    loop.RunUntil(Bind<&HasStartedUp>(), kLongestStartSeconds);
    loop.RunUntil(nullptr, kSettleSeconds);
    loop.SaveShot(line.shotFile);
  }
  ShutDownClient();
}

}  // namespace

int main(int argc, char** argv) {
  try {
    Run(ParseCommandLine({argv + 1, argv + argc}));
    // Only after Run has returned, so the data folder is unlocked and the window loop gone before
    // the program starts again and wants both.
    if (Application::IsRestartRequested()) Application::StartAgain(argv);
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
