// Every window of the game with data to look at: the viewer shows them, and one test checks them all.
#pragma once

#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/ui/UISys.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {

class SampleGame;

struct WindowSample {
  std::string name;
  // The window that it opens last is the one that is checked.
  void (*open)(SampleGame& game);
  // Opens the same window and tells it nothing.
  void (*openWithoutData)(SampleGame& game) = nullptr;
};

// Called like the window's class; a further sample of it gets a variant: "GetRewardUI.many".
template <class Window>
WindowSample SampleOf(void (*open)(SampleGame&) = nullptr, std::string_view variant = {}) {
  const auto show = +[](SampleGame&) { UISys::Mgr().ShowWindow<Window>(); };
  return {std::string(Window::kClassName).append(variant.empty() ? "" : ".").append(variant), open ? open : show, show};
}

// Those of all features; each feature has its own in a file of samples/.
const std::vector<WindowSample>& WindowSamples();

// A started game with a role logged in and no window open.
class SampleGame : public HeadlessGame {
 public:
  SampleGame();

  // Answers the root of the sample's window, a few frames later. Throws GameError when it opened none.
  SceneObject& Open(const WindowSample& sample);

  using HeadlessGame::log;
  using HeadlessGame::Role;
  using HeadlessGame::RunFor;
  using HeadlessGame::RunFrame;
  using HeadlessGame::server;
  using HeadlessGame::tables;

 private:
  void TestBody() override {}
};

}  // namespace TzGame
