// Makes the bundle folder belong to the installed package: after a new installation, or when what it holds is no longer
// one whole version, it is emptied and gets the package's index files. The bundles themselves stay in the package.
#pragma once

#include <string>

#include "Engine/Frame/Routine.h"
#include "GameBase/EngineNames.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class StartupUI;

class AssetBundlePrepare : public Singleton<AssetBundlePrepare> {
 public:
  // Compares the build stamps of the folder and the package, and cleans the folder.
  Routine CheckNeedPrepare();
  // Does nothing after an error or when the check found no need.
  Routine StartPrepareAb(StartupUI& process);

  bool NeedPrepare() const { return m_isNeedPrepare; }
  bool IsHaveErr() const { return !m_error.empty(); }
  const std::string& error() const { return m_error; }

 private:
  Routine PrepareIndexFile();
  Routine CopyFile(std::string fileName);
  void Fail(StartupTextDefine textId, const std::string& fileName);

  std::string m_error;
  bool m_isNeedPrepare = false;
};

}  // namespace TzGame
