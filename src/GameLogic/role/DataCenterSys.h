// The logic system that owns what belongs to the logged-in account and role, and ticks the connection.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/net/CSMsgDelegate.h"

namespace net {
struct CSActLoginRes;
struct CSActLogoutRes;
struct CSRoleData;
struct CSRoleLoginRes;
}  // namespace net

namespace TzGame {

class AccountAuthMgr;
class ChargeMgr;
class IDataCenterModule;
class PlayerData;
class WorldDirMgr;
struct AccountData;
enum class ConnectKind;
enum class RoleDataSource;

class DataCenterSys : public BaseLogicSys<DataCenterSys> {
 public:
  DataCenterSys();
  ~DataCenterSys();

  // Null before the role login and after logout.
  PlayerData* CurPlayerData() const { return m_curPlayerData.get(); }
  AccountData& CurrAccount() const { return *m_acctData; }
  // The `uin` of the authenticated account; 0 without one.
  uint32_t GetUserLoginId();
  uint32_t SvrOpenTime() const { return m_svrOpenTime; }

  WorldDirMgr& DirMgr();
  AccountAuthMgr& AuthMgr();
  TzGame::ChargeMgr& ChargeMgr();

  bool OnInit() override;
  void OnUpdate() override;

  // Starts a module unless it runs already.
  void RegisterModule(IDataCenterModule& module);
  // Applies the parts that are present to the current role.
  void ProcessRoleData(const net::CSRoleData& roleData, RoleDataSource source);
  // Drops all role data and returns to the login screen. A feature that fails in its step does not stop the others.
  void CleanClientData();

  // The login sequence (DataCenterLogin.cpp).
  // Connects to the selected world, unless that refuses entry.
  void StartLoginGame();
  // Sends the account login.
  void OnServerConnected(ConnectKind kind);
  // Enters the main interface or the guide, once a login.
  void OnLoginComplete();

 private:
  void RegCmdHandles();
  void DropRole();

  void HandleActLoginRes(const net::CSActLoginRes& response);
  void HandleRoleLoginRes(const net::CSRoleLoginRes& response);
  void HandleActLoginOutRes(const net::CSActLogoutRes& logout);
  void InitOnLoginSuccess();
  // A role that is new to the game first sees the web page, if it was sent one.
  void OnRoleLoaded(const std::string& pageUrl);

  std::unique_ptr<WorldDirMgr> m_dirMgr;
  std::unique_ptr<AccountAuthMgr> m_authMgr;
  std::unique_ptr<TzGame::ChargeMgr> m_chargeMgr;
  std::unique_ptr<AccountData> m_acctData;
  uint32_t m_svrOpenTime = 0;
  int m_accountLogins = 0;        // that were asked for
  bool m_isActLoginOver = false;  // this login has reached the main interface or the guide
  std::unique_ptr<PlayerData> m_curPlayerData;
  std::vector<IDataCenterModule*> m_listModule;
};

}  // namespace TzGame
