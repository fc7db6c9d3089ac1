// The client's entry.
#include <cstdio>
#include <span>

#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Render/WindowLoop.h"
#include "QorProtoBase/GameError.h"
#include "startup/GameMain.h"
#include "startup/Launch.h"

namespace {

using namespace TzGame;

constexpr const char* kUsage =
    "usage: client [--data FOLDER] [--shot FILE]\n"
    "  --data  where updates, preferences and saved data are kept\n"
    "  --shot  draws the first screen into a PNG file, without a window, and ends";

// A start-up that gets stuck is shot as it stands.
constexpr double kLongestStartSeconds = 10;
// For the first window's requests and animations.
constexpr double kSettleSeconds = 1.5;

struct CommandLine {
  std::string dataFolder;
  std::string shotFile;
};

CommandLine ParseCommandLine(std::span<char*> words) {
  CommandLine line;
  for (size_t index = 0; index < words.size(); index += 2) {
    const std::string_view option = words[index];
    if (index + 1 == words.size() || (option != "--data" && option != "--shot")) throw GameError(kUsage);
    (option == "--data" ? line.dataFolder : line.shotFile) = words[index + 1];
  }
  return line;
}

// An installation has its package beside the program; the build leaves it in content/package.
Folders FindFolders(const std::string& dataFolder) {
  Folders folders = Folders::Inside(Folders::OfProgram());
  if (!Files::Exists(folders.dataPath)) {
    folders = Folders::Inside(Files::Clean(Folders::OfProgram() + "/../content/package"));
  }
  if (!dataFolder.empty()) {
    folders.persistentData = dataFolder;
    folders.temporaryCache = dataFolder + "/cache";
  }
  return folders;
}

void Run(const CommandLine& line) {
  Folders::Set(FindFolders(line.dataFolder));
  WindowLoop loop({.title = "青崖剑歌", .headless = !line.shotFile.empty()});
  LaunchClient();
  if (line.shotFile.empty()) {
    loop.Run();
  } else {
    loop.RunUntil(Bind<&ScriptApp::HasInstance>(), kLongestStartSeconds);
    loop.RunUntil(nullptr, kSettleSeconds);
    loop.SaveShot(line.shotFile);
  }
  ShutDownClient();
}

}  // namespace

int main(int argc, char** argv) {
  try {
    Run(ParseCommandLine({argv + 1, argv + argc}));
    return 0;
  } catch (const GameError& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
