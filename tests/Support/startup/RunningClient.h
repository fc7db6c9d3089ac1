// The whole client without a window: a fresh installation of the built package, started as the program starts it,
// beside a stand-in server.
//
//   RunningClient client;            // change client.Server() or client.Folder() here
//   ASSERT_TRUE(client.Boot());      // the game logic runs and has asked for the login window
//   ASSERT_TRUE(client.RunUntil([] { return ...; }));
#pragma once

#include "Support/GameNative/ServedFrames.h"
#include "Support/startup/GameResources.h"

class RunningClient : public TestInstallation, public ServedFrames {
 public:
  using ServedFrames::ServedFrames;

  // Runs up to the start-up scene's first frame.
  void Launch();
  // Runs until the game scene has started the game logic.
  [[nodiscard]] bool RunIntoGame();
  [[nodiscard]] bool Boot();
};
