// Makes the bundle folder belong to the installed package: after a new installation it is emptied and gets the
// package's index files. The bundles themselves stay in the package.
#pragma once

#include <string>

#include "Engine/Frame/Routine.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class StartupUI;

class AssetBundlePrepare : public Singleton<AssetBundlePrepare> {
 public:
  // Compares the build stamps of the folder and the package.
  Routine CheckNeedPrepare();
  // Does nothing after an error or when the check found no need.
  Routine StartPrepareAb(StartupUI& process);

  // For a folder that has proved damaged: the next start empties and prepares it again.
  static void DeleteStamp();

  bool NeedPrepare() const { return m_isNeedPrepare; }
  bool IsHaveErr() const { return !m_error.empty(); }
  const std::string& error() const { return m_error; }

 private:
  Routine PrepareIndexFile();
  Routine CopyFile(std::string fileName);

  std::string m_error;
  bool m_isNeedPrepare = false;
};

}  // namespace TzGame
