// All accounts and roles: server.State<Players>(). They are kept in players.json of the server's data folder, which may
// be edited while the server is not running.
#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>

#include "GameProto/net/CSRoleData.h"

namespace StandIn {

// In seconds since 1970.
uint32_t Now();

struct Account {
  bool HasPassword(std::string_view password) const;

  uint32_t uin = 0;
  std::string name = {};
  std::string passwordSalt = {};
  std::string passwordHash = {};
  uint32_t createTime = 0;
  int lastWorldId = 0;  // 0: none yet
  bool isForbidden = false;

  // Of the last authentication. These two are not stored.
  std::string loginKey = {};
  uint32_t authTime = 0;
};

struct Role {
  net::CSRoleBaseData& Base() { return data.BaseData; }
  const net::CSRoleBaseData& Base() const { return data.BaseData; }

  uint32_t uin = 0;
  uint32_t lastLogoutTime = 0;
  net::CSRoleData data = {};

  // From its login to its logout, also across a lost connection. Not stored.
  bool isInGame = false;
};

// Accounts and roles are never removed, so pointers to them last.
class Players {
 public:
  // With an empty folder they live in memory only. Throws GameError for a damaged file, and leaves that as it is.
  void Open(const std::string& dataFolder);
  // Whoever changes something calls this.
  void Save() const;

  Account& AddAccount(const std::string& name, std::string_view password);
  // Gives it its id and its number.
  Role& AddRole(uint32_t uin, net::CSRoleData data);

  // Null for what does not exist.
  Account* FindAccount(uint32_t uin);
  Account* FindAccountNamed(std::string_view name);
  Role* FindRole(uint64_t roleId);
  Role* FindRoleNamed(std::string_view name);
  Role* FindRoleOn(int worldId, uint32_t uin);

  const std::deque<Role>& Roles() const { return m_roles; }

 private:
  std::string m_file;
  std::deque<Account> m_accounts;
  std::deque<Role> m_roles;
};

}  // namespace StandIn
