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

// What could not be written stays noted.
void Players::Save() {
  if (!m_folder) return;
  JsonValue files;
  if (m_haveAccountsChanged) files.Set(kAccountsFile, {}).Set("accounts", Stored::Write(m_accounts));
  if (m_hasSharedChanged) files.Set(kSharedFile, m_shared.ToJson());
  for (const Role* role : m_changedRoles) files.Set(Format("roles/{0}.json", role->Base().RoleNO), WriteRole(*role));
  if (files.IsNull()) return;
  m_folder->Write(files);
  m_haveAccountsChanged = m_hasSharedChanged = false;
  m_changedRoles.clear();
}

Account& Players::AddAccount(const std::string& name, std::string_view password) {
  const std::string salt = Digest::ToHex(Digest::RandomBytes(kSaltBytes));
  m_accounts.push_back({.uin = m_accounts.empty() ? kFirstUin : m_accounts.back().uin + 1,
                        .name = name,
                        .passwordSalt = salt,
                        .passwordHash = Digest::PasswordHashHex(password, AsBytes(salt)),
                        .createTime = SystemTime()});
  NoteAccountsChanged();
  Save();
  return m_accounts.back();
}

Role& Players::AddRole(uint32_t uin, net::CSRoleData data) {
  net::CSRoleBaseData& base = data.BaseData;
  base.RoleNO = m_roles.empty() ? kFirstRoleNo : m_roles.back().Base().RoleNO + 1;
  base.RoleID = uint64_t{base.WorldID} << 32 | base.RoleNO;
  m_roles.push_back({.uin = uin, .data = std::move(data)});
  m_roles.back().data.HaveBaseData = 1;
  NoteChanged(m_roles.back());
  return m_roles.back();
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
