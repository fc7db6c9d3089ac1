// The way into the game: account, server directory and the login windows.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>

#include "GameLogic/app/StandIn.h"

namespace TzGame {

// The login flow; subscribes to its events and to the platform's callbacks when it is made.
class LoginSys : public Singleton<LoginSys> {
 public:
  void SetFirstOpenUserPrivacy(bool /*isFirstOpen*/) {}
  void SetAgreeUserPrivacy(bool /*agrees*/) {}
};

struct AccountData {
  uint32_t uin = 0;
};

class AccountAuthMgr {
 public:
  // Null while no account is authenticated.
  const AccountData* CurrAuthAccount() const { return nullptr; }
};

class WorldDirMgr {};

class PlatformConfigMgr : public Singleton<PlatformConfigMgr> {
 public:
  std::string ConvertImagePath(std::string_view) const { return {}; }
};

class GameClient;

// Connects again when an entered client has lost its connection.
class ClientConnectWatcher {
 public:
  explicit ClientConnectWatcher(GameClient&) {}

  void SetEnable(bool /*enable*/) {}
  void Update() {}
  void OnReConnect() {}
};

class LoginUIController : public StandInUIController {};

}  // namespace TzGame
