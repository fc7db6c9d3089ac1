// Owns the expansion file's downloader, and knows whether that file is there.
#pragma once

#include <memory>

#include "Engine/Frame/Routine.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Singleton.h"
#include "startup/obb/IObbInterface.h"

namespace TzGame {

class StartupUI;

class ObbMgr : public Singleton<ObbMgr> {
 public:
  // Takes the host's downloader on Android, the simulation in the editor, and elsewhere none.
  ObbMgr();

  IObbInterface& GetObbInterface() const { return *m_obbImp; }
  // True unless the file lies there with the length that the build configuration states.
  bool IsNeedDownloadObb() const;
  // Unpacks the file into the bundle folder. An entry that is damaged, would leave the folder or can't be written
  // ends the routine with a GameError.
  Routine DecompressAllObb(StartupUI& process) const;

 private:
  std::unique_ptr<IObbInterface> m_obbImp;
};

}  // namespace TzGame
