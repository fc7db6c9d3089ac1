#include "standin/Players.h"

#include <algorithm>
#include <ctime>

#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace StandIn {
namespace {

using namespace Engine;

constexpr uint32_t kFirstUin = 10001;
constexpr uint32_t kFirstRoleNo = 100001;
constexpr size_t kSaltBytes = 16;

uint32_t AsUInt32(const JsonValue& json) { return static_cast<uint32_t>(json.AsUInt64()); }

JsonValue Write(const Account& account) {
  JsonValue json;
  json.Set("uin", account.uin);
  json.Set("name", account.name);
  json.Set("passwordSalt", account.passwordSalt);
  json.Set("passwordHash", account.passwordHash);
  json.Set("createTime", account.createTime);
  json.Set("lastWorldId", account.lastWorldId);
  json.Set("isForbidden", account.isForbidden);
  return json;
}

Account ReadAccount(const JsonValue& json) {
  return {.uin = AsUInt32(json["uin"]),
          .name = json["name"].AsString(),
          .passwordSalt = json["passwordSalt"].AsString(),
          .passwordHash = json["passwordHash"].AsString(),
          .createTime = AsUInt32(json["createTime"]),
          .lastWorldId = json["lastWorldId"].AsInt(),
          .isForbidden = json["isForbidden"].AsBool()};
}

JsonValue Write(const Role& role) {
  JsonValue json;
  json.Set("uin", role.uin);
  json.Set("lastLogoutTime", role.lastLogoutTime);
  json.Set("data", ToJson(role.data));
  return json;
}

Role ReadRole(const JsonValue& json) {
  return {.uin = AsUInt32(json["uin"]),
          .lastLogoutTime = AsUInt32(json["lastLogoutTime"]),
          .data = FromJson<net::CSRoleData>(json["data"])};
}

template <class Item>
JsonValue WriteAll(const std::deque<Item>& items) {
  JsonValue json = JsonValue::Array();
  for (const Item& item : items) json.Append(Write(item));
  return json;
}

template <class Item, class Test>
Item* FindIn(std::deque<Item>& items, Test test) {
  const auto found = std::ranges::find_if(items, test);
  return found != items.end() ? &*found : nullptr;
}

}  // namespace

uint32_t Now() { return static_cast<uint32_t>(std::time(nullptr)); }

bool Account::HasPassword(std::string_view password) const {
  return Digest::PasswordHashHex(password, AsBytes(passwordSalt)) == passwordHash;
}

void Players::Open(const std::string& dataFolder) {
  if (dataFolder.empty()) return;
  m_file = dataFolder + "/players.json";
  if (!Files::Exists(m_file)) return;

  JsonError error;
  const std::optional<JsonValue> json = JsonValue::Parse(AsText(Files::Read(m_file)), &error);
  if (!json) throw GameError(Format("{0}: {1}", m_file, error.message));
  for (const JsonValue& account : (*json)["accounts"].Items()) m_accounts.push_back(ReadAccount(account));
  for (const JsonValue& role : (*json)["roles"].Items()) m_roles.push_back(ReadRole(role));
}

void Players::Save() const {
  if (m_file.empty()) return;
  JsonValue json;
  json.Set("accounts", WriteAll(m_accounts));
  json.Set("roles", WriteAll(m_roles));
  Files::Write(m_file, AsBytes(json.Dump(JsonValue::Layout::Indented)), Files::Access::OwnerOnly);
}

Account& Players::AddAccount(const std::string& name, std::string_view password) {
  const std::string salt = Digest::ToHex(Digest::RandomBytes(kSaltBytes));
  m_accounts.push_back({.uin = m_accounts.empty() ? kFirstUin : m_accounts.back().uin + 1,
                        .name = name,
                        .passwordSalt = salt,
                        .passwordHash = Digest::PasswordHashHex(password, AsBytes(salt)),
                        .createTime = Now()});
  Save();
  return m_accounts.back();
}

Role& Players::AddRole(uint32_t uin, net::CSRoleData data) {
  net::CSRoleBaseData& base = data.BaseData;
  base.RoleNO = m_roles.empty() ? kFirstRoleNo : m_roles.back().Base().RoleNO + 1;
  base.RoleID = uint64_t{base.WorldID} << 32 | base.RoleNO;
  m_roles.push_back({.uin = uin, .data = std::move(data)});
  Save();
  return m_roles.back();
}

Account* Players::FindAccount(uint32_t uin) {
  return FindIn(m_accounts, [&](const Account& account) { return account.uin == uin; });
}

Account* Players::FindAccountNamed(std::string_view name) {
  return FindIn(m_accounts, [&](const Account& account) { return account.name == name; });
}

Role* Players::FindRole(uint64_t roleId) {
  return FindIn(m_roles, [&](const Role& role) { return role.Base().RoleID == roleId; });
}

Role* Players::FindRoleNamed(std::string_view name) {
  return FindIn(m_roles, [&](const Role& role) { return role.Base().RoleName == name; });
}

Role* Players::FindRoleOn(int worldId, uint32_t uin) {
  return FindIn(m_roles, [&](const Role& role) { return role.uin == uin && role.Base().WorldID == worldId; });
}

}  // namespace StandIn
