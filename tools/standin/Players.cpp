#include "standin/Players.h"

#include <algorithm>

#include "Engine/Io/Digest.h"
#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "standin/play/Clock.h"

namespace StandIn {
namespace {

using namespace Engine;

constexpr uint32_t kFirstUin = 10001;
constexpr uint32_t kFirstRoleNo = 100001;
constexpr size_t kSaltBytes = 16;

constexpr const char* kAccountsFile = "players.json";
constexpr const char* kSharedFile = "shared.json";

std::string RoleFile(const Role& role) { return Format("roles/{0}.json", role.Base().RoleNO); }

JsonValue WriteRole(const Role& role) {
  JsonValue json;
  json.Set("uin", role.uin);
  json.Set("lastLogoutTime", role.lastLogoutTime);
  json.Set("data", ToJson(role.data));
  json.Set("kept", role.kept.ToJson());
  return json;
}

void ReadRole(const JsonValue& json, Role& role) {
  Stored::Read(json["uin"], role.uin, UnknownKeys::Skip);
  Stored::Read(json["lastLogoutTime"], role.lastLogoutTime, UnknownKeys::Skip);
  Stored::Read(json["data"], role.data, UnknownKeys::Skip);
  role.kept.Load(json["kept"]);
}

}  // namespace

bool Account::HasPassword(std::string_view password) const {
  return Digest::PasswordHashHex(password, AsBytes(passwordSalt)) == passwordHash;
}

void Players::Open(const std::string& dataFolder) {
  if (dataFolder.empty()) return;
  const SaveFolder& folder = m_folder.emplace(dataFolder);
  const JsonValue accounts = folder.Read(kAccountsFile)["accounts"];
  if (!accounts.IsNull()) Stored::ReadAt(kAccountsFile, accounts, m_accounts, UnknownKeys::Skip);
  m_shared.Load(folder.Read(kSharedFile));
  for (const std::string& name : folder.NamesIn("roles")) {
    const JsonValue json = folder.Read(name);
    try {
      ReadRole(json, m_roles.emplace_back());
    } catch (const GameError& error) {
      Stored::FailWithin(name, error);
    }
  }
}

void Players::NoteChanged(const Role& role) {
  if (!role.isComputer) m_changedRoles.insert(&role);
}

// Noted once: whoever hears that his change is not kept undoes it.
void Players::Save() {
  if (!m_folder) return;
  JsonValue files;
  if (m_haveAccountsChanged) files.Set(kAccountsFile, {}).Set("accounts", Stored::Write(m_accounts));
  if (m_hasSharedChanged) files.Set(kSharedFile, m_shared.ToJson());
  for (const Role* role : m_changedRoles) files.Set(RoleFile(*role), WriteRole(*role));
  m_haveAccountsChanged = m_hasSharedChanged = false;
  m_changedRoles.clear();
  if (!files.IsNull()) m_folder->Write(files);
}

void Players::SaveCopy(const std::string& dataFolder) const {
  JsonValue files;
  files.Set(kAccountsFile, {}).Set("accounts", Stored::Write(m_accounts));
  files.Set(kSharedFile, m_shared.ToJson());
  for (const Role& role : m_roles) files.Set(RoleFile(role), WriteRole(role));
  SaveFolder(dataFolder).Write(files);
}

Account& Players::AddAccount(const std::string& name, std::string_view password) {
  const std::string salt = Digest::ToHex(Digest::RandomBytes(kSaltBytes));
  m_accounts.push_back({.uin = NextUin(),
                        .name = name,
                        .passwordSalt = salt,
                        .passwordHash = Digest::PasswordHashHex(password, AsBytes(salt)),
                        .createTime = SystemTime()});
  NoteAccountsChanged();
  try {
    Save();
  } catch (const GameError&) {
    m_accounts.pop_back();
    throw;
  }
  return m_accounts.back();
}

// The files may have been edited. Whoever gets a number that a role already bears would own that role.
uint32_t Players::NextUin() const {
  uint32_t next = kFirstUin;
  for (const Account& account : m_accounts) next = std::max(next, account.uin + 1);
  for (const Role& role : m_roles) next = std::max(next, role.uin + 1);
  return next;
}

uint32_t Players::NextRoleNo() const {
  uint32_t next = kFirstRoleNo;
  for (const Role& role : m_roles) next = std::max(next, role.Base().RoleNO + 1);
  return next;
}

Role& Players::AddRole(uint32_t uin, net::CSRoleData data) {
  net::CSRoleBaseData& base = data.BaseData;
  base.RoleNO = NextRoleNo();
  base.RoleID = uint64_t{base.WorldID} << 32 | base.RoleNO;
  m_roles.push_back({.uin = uin, .data = std::move(data)});
  m_roles.back().data.HaveBaseData = 1;
  NoteChanged(m_roles.back());
  return m_roles.back();
}

void Players::RemoveNewestRole() {
  m_changedRoles.erase(&m_roles.back());
  m_roles.pop_back();
}

Account* Players::FindAccount(uint32_t uin) {
  return FindIf(m_accounts, [&](const Account& account) { return account.uin == uin; });
}

Account* Players::FindAccountNamed(std::string_view name) {
  return FindIf(m_accounts, [&](const Account& account) { return account.name == name; });
}

Role* Players::FindRole(uint64_t roleId) {
  return FindIf(m_roles, [&](const Role& role) { return role.Base().RoleID == roleId; });
}

Role* Players::FindRoleNamed(std::string_view name) {
  return FindIf(m_roles, [&](const Role& role) { return role.Base().RoleName == name; });
}

Role* Players::FindRoleOn(int worldId, uint32_t uin) {
  return FindIf(m_roles, [&](const Role& role) { return role.uin == uin && role.Base().WorldID == worldId; });
}

}  // namespace StandIn
