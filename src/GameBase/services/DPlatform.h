// Which platform the build runs on, quitting, vibration and the address of the version check.
#pragma once

#include <string>

#include "GameBase/GameCoreConfig.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class IPlatform {
 public:
  virtual ~IPlatform() = default;

  virtual void Quit() = 0;
  virtual bool IsEditorPlatform() = 0;
  virtual bool IsPcPlatform() = 0;
  virtual bool IsPcOrEditorPlatform() = 0;
  virtual bool IsAndroidPlatform() = 0;
  virtual bool IsIosPlatform() = 0;
  virtual void Vibrate() = 0;
};

class DPlatform : public BaseClsTemplate<IPlatform> {
 public:
  static void QuitGame() {
    if (m_imp) m_imp->Quit();
  }
  static bool IsEditorPlatform() { return m_imp && m_imp->IsEditorPlatform(); }
  static bool IsPcPlatform() { return m_imp && m_imp->IsPcPlatform(); }
  static bool IsPcOrEditorPlatform() { return m_imp && m_imp->IsPcOrEditorPlatform(); }
  static bool IsAndroidPlatform() { return m_imp && m_imp->IsAndroidPlatform(); }
  static bool IsIosPlatform() { return m_imp && m_imp->IsIosPlatform(); }
  static void Vibrate() {
    if (m_imp) m_imp->Vibrate();
  }

  static bool IsUseAssetBundle() { return GameCoreConfig::UseAssetBundle; }
  // The query that tells the version service what this client is and has.
  static std::string GetCheckVersionUrl(bool repairClient);
};

}  // namespace TzGame
