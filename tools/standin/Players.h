// All accounts and roles: server.State<Players>(). They are kept in the server's data folder (players.json, roles/,
// shared.json), which may be edited while the server is not running.
#pragma once

#include <cstdint>
#include <deque>
#include <set>
#include <string>
#include <string_view>

#include "standin/SaveFolder.h"
#include "standin/play/Role.h"

namespace StandIn {

struct Account {
  bool HasPassword(std::string_view password) const;

  uint32_t uin = 0;
  std::string name = {};
  std::string passwordSalt = {};
  std::string passwordHash = {};
  uint32_t createTime = 0;
  int lastWorldId = 0;  // 0: none yet
  bool isForbidden = false;

  STORED(Account, uin, name, passwordSalt, passwordHash, createTime, lastWorldId, isForbidden)

  // The last authentication brought them. These two are not stored.
  std::string loginKey = {};
  uint32_t authTime = 0;
};

// What has been saved is never removed, so pointers to accounts and roles last.
class Players {
 public:
  // With an empty folder they live in memory only. Throws GameError for a damaged file, and leaves that as it is.
  void Open(const std::string& dataFolder);
  // Writes what has been noted as changed. Throws GameError when it is not kept; the change must then be undone.
  void Save();
  // Everything, for a server that opens that folder.
  void SaveCopy(const std::string& dataFolder) const;
  // From now on they live in memory only.
  void LeaveFolder() { m_folder.reset(); }
  void NoteAccountsChanged() { m_haveAccountsChanged = true; }
  void NoteChanged(const Role& role);
  void NoteSharedChanged() { m_hasSharedChanged = true; }

  // Throws GameError, and adds nothing, when it can't be saved.
  Account& AddAccount(const std::string& name, std::string_view password);
  // Gives it its id and its number. It is saved with the next transaction.
  Role& AddRole(uint32_t uin, net::CSRoleData data);
  // The one that was added last, whose first transaction was refused.
  void RemoveNewestRole();

  // Null for what does not exist.
  Account* FindAccount(uint32_t uin);
  Account* FindAccountNamed(std::string_view name);
  Role* FindRole(uint64_t roleId);
  Role* FindRoleNamed(std::string_view name);
  Role* FindRoleOn(int worldId, uint32_t uin);

  const std::deque<Role>& Roles() const { return m_roles; }
  std::deque<Role>& Roles() { return m_roles; }
  // What Player::Shared keeps.
  Store& Shared() { return m_shared; }

 private:
  uint32_t NextUin() const;
  uint32_t NextRoleNo() const;

  std::optional<SaveFolder> m_folder;
  std::deque<Account> m_accounts;
  std::deque<Role> m_roles;
  Store m_shared;
  bool m_haveAccountsChanged = false;
  bool m_hasSharedChanged = false;
  std::set<const Role*> m_changedRoles;
};

}  // namespace StandIn
