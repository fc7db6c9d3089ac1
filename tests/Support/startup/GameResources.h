// The game's real resources for a test: the built package, a data folder of its own, and the services that read them.
//
//   GameResources resources;
//   SceneObject* window = DResources::AllocObject("UI/MainLoginUI", nullptr);
#pragma once

#include "Support/TempFolder.h"

// A fresh installation that nothing has read yet, for tests that run the start-up themselves.
// File reads complete in the next frame, so that frames can be counted, and the dice always fall alike.
class TestInstallation {
 public:
  TestInstallation();

  // Holds "game.pak", "StreamingAssets" and "data".
  const TempFolder& Folder() const { return m_folder; }

 private:
  TempFolder m_folder;
};

// As the start-up leaves it: bundles mounted, DResources and DFileUtil registered.
class GameResources : public TestInstallation {
 public:
  GameResources();
};
