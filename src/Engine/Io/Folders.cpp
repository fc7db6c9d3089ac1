/*
 * Builds the set of paths and keeps one for the whole process. OfInstallation starts from Inside
 * and moves the data and cache folders into the user's home when the installation can't be written
 * to. Set replaces the stored value in place, so a reference taken from Current shows the new
 * paths afterwards.
 */
#include "Engine/Io/Folders.h"

#include <pwd.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

namespace Engine {
namespace {

Folders& Stored() {
  static Folders folders;
  return folders;
}

std::string HomeFolder() {
  // An empty HOME counts as unset, and the account database is asked instead.
  if (const char* home = std::getenv("HOME"); home && *home) return home;
  const passwd* user = getpwuid(geteuid());
  return user ? user->pw_dir : "";
}

}  // namespace

const Folders& Folders::Current() { return Stored(); }

void Folders::Set(Folders folders) { Stored() = std::move(folders); }

Folders Folders::Inside(const std::string& installFolder) {
  std::error_code ignored;
  return {.dataPath = installFolder + "/game.pak",
          .streamingAssets = installFolder + "/StreamingAssets",
          .persistentData = installFolder + "/data",
          .temporaryCache = installFolder + "/cache",
          .workingDirectory = std::filesystem::current_path(ignored).generic_string()};
}

Folders Folders::OfInstallation(const std::string& installFolder) {
  Folders folders = Inside(installFolder);
  const std::string home = HomeFolder();
  // Without a home there is nowhere else to go, so the paths inside the installation stay,
  // writable or not.
  if (home.empty() || access(installFolder.c_str(), W_OK) == 0) return folders;
  folders.persistentData = home + "/.local/share/qingya";
  folders.temporaryCache = folders.persistentData + "/cache";
  return folders;
}

std::string Folders::OfProgram() {
  std::error_code error;
  const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", error);
  return error ? "." : program.parent_path().generic_string();
}

}  // namespace Engine
