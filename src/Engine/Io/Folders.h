// The places where the program finds its package and keeps its data. They are empty until the program's entry or a
// test sets them; until then preferences, keys and the device id live in memory only.
#pragma once

#include <string>

namespace Engine {

struct Folders {
  std::string dataPath;         // The package file.
  std::string streamingAssets;  // Plain files that ship beside the package.
  std::string persistentData;
  std::string temporaryCache;
  std::string workingDirectory;  // the process's, wherever the program is installed

  static const Folders& Current();
  static void Set(Folders folders);

  // An installation on a desktop: "game.pak", "StreamingAssets", "data" and "cache" side by side.
  static Folders Inside(const std::string& installFolder);
  // The same, with the user's own folder for data where the installation must not be written to.
  static Folders OfInstallation(const std::string& installFolder);
  // The folder that holds the running program.
  static std::string OfProgram();
};

}  // namespace Engine
