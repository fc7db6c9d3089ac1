// The game logic without the start-up scene, a socket or a screen: real resources and windows, and the test in the
// places of the platform, the host application and the server.
#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "GameBase/EngineNames.h"
#include "GameBase/services/DPlatform.h"
#include "GameLogic/app/TextConfigMgr.h"
#include "GameProto/TextId.h"
#include "GameProto/net/CSRoleBaseData.h"
#include "QorProtoBase/GameError.h"
#include "Support/GameLogic/FakeConnection.h"
#include "Support/GameLogic/FakeHost.h"
#include "Support/GameLogic/GameLog.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/GameResources.h"

namespace TzGame {

class PlayerData;

// A phone, unless the test says otherwise before the game starts.
struct FakePlatform : IPlatform {
  void Quit() override { hasQuit = true; }
  bool IsEditorPlatform() override { return isEditor; }
  bool IsPcPlatform() override { return isDesktop; }
  bool IsPcOrEditorPlatform() override { return isDesktop || isEditor; }
  bool IsAndroidPlatform() override { return !IsPcOrEditorPlatform(); }
  bool IsIosPlatform() override { return false; }
  void Vibrate() override {}

  bool isEditor = false;
  bool isDesktop = false;
  bool hasQuit = false;
};

class HeadlessGame : public testing::Test {
 protected:
  HeadlessGame();
  // Fails on whatever was missing, but for rows and parameters: these tests bring small tables of their own.
  ~HeadlessGame() override;

  // Put table rows in before this.
  void StartGame();
  // Connects, and counts the account as logged in.
  void Enter();
  // The server sends this role.
  void LogIn(const net::CSRoleBaseData& base = {});
  void RunFrame(double seconds = 1.0 / 60);
  void RunFor(double seconds);

  // Throws while no role is logged in.
  static PlayerData& Role();
  static std::string Text(TextId id) { return TextConfigMgr::Instance().GetText(id); }
  // The tips that were shown since the last call.
  std::vector<std::string> TakeTips() { return std::exchange(m_tips, {}); }

  // For a test of what happens without it: AllowMissing("sound: Sound/none").
  void AllowMissing(const std::string& what) { m_meantMisses.insert("missing " + what); }

  GameResources resources;
  TestTables tables;
  std::shared_ptr<FakePlatform> platform = std::make_shared<FakePlatform>();
  std::shared_ptr<FakeHost> host = std::make_shared<FakeHost>();
  std::shared_ptr<FakeConnection> server = FakeConnection::Install();
  std::optional<GameLog> log;  // from StartGame on

 private:
  std::vector<std::string> m_tips;
  std::set<std::string> m_meantMisses;
};

}  // namespace TzGame
