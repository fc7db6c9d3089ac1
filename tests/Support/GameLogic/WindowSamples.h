// Every window of the game with data to look at: the viewer shows them, and one test checks them all.
#pragma once

#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {

class SampleGame;

struct WindowSample {
  std::string_view name;
  // The window that it opens last is the one that is checked.
  void (*open)(SampleGame& game);
};

const std::vector<WindowSample>& WindowSamples();

// A started game with a role logged in and no window open.
class SampleGame : public HeadlessGame {
 public:
  SampleGame();

  // Answers the root of the sample's window, a few frames later. Throws GameError when it opened none.
  SceneObject& Open(const WindowSample& sample);

  using HeadlessGame::Role;
  using HeadlessGame::RunFor;
  using HeadlessGame::server;
  using HeadlessGame::tables;

 private:
  void TestBody() override {}
};

}  // namespace TzGame
