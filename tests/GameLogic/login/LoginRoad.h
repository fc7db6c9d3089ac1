// The whole client beside the stand-in server, driven as a player drives it.
#pragma once

#include <gmock/gmock.h>

#include <optional>
#include <string>
#include <vector>

#include "GameLogic/app/TextConfigMgr.h"
#include "GameProto/TextId.h"
#include "Support/GameLogic/FakeHost.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/startup/RunningClient.h"

namespace TzGame {

class AccountAuthMgr;
class WorldDirMgr;

// Whatever does not come about in time throws GameError, which fails the test at once.
class LoginRoad : public testing::Test {
 protected:
  static constexpr const char* kLogin = "MainLoginUI";
  static constexpr const char* kCreation = "InputRoleNameUI";
  static constexpr const char* kHome = "GameMainUI";
  static constexpr const char* kDialog = "NotEnoughConfirmUI";
  static constexpr const char* kTwoButtonDialog = "ButtonTipTitleConfirmUI";
  static constexpr int kNewWorld = 13;

  // The road ends at home: new roles are spared the guide.
  LoginRoad();

  // The steps of the road; each takes the ones before it that have not been taken.
  void ReachLoginScreen();
  // For a player who has agreed to the terms before.
  void ReachStartButton();
  void ReachRoleCreation();
  void ReachGame();

  void SignIn(const std::string& user, const std::string& password);
  void TapStart() { Tap(kLogin, "m_btnStart"); }

  // Waits until the tap arrives.
  void Tap(std::string_view window, std::string_view path);
  void Type(std::string_view window, std::string_view path, const std::string& text);
  void Await(const std::string& what, const std::function<bool()>& condition, double maxSeconds = 5);
  void AwaitWindow(std::string_view window, double maxSeconds = 5);
  // Forgets all tips once this one has been shown.
  void AwaitTip(const std::string& tip, double maxSeconds = 5);
  void Answer(const std::string& path, std::string body);

  static bool IsOpen(std::string_view window);
  static bool IsShown(std::string_view window, std::string_view path);
  static std::string TextAt(std::string_view window, std::string_view path);
  std::string DialogText();
  static std::string Text(TextId id) { return TextConfigMgr::Instance().GetText(id); }
  static AccountAuthMgr& Auth();
  static WorldDirMgr& Directory();
  StandIn::GameServer& Game() { return client.Server().Game(); }
  int RequestsOf(const std::string& path);

  RunningClient client;
  // They take over on the login screen: a desktop, and no channel SDK unless the test says so before.
  std::shared_ptr<FakePlatform> platform = std::make_shared<FakePlatform>();
  std::shared_ptr<FakeHost> host = std::make_shared<FakeHost>();
  std::optional<GameLog> log;
  std::vector<std::string> tips;
};

}  // namespace TzGame
