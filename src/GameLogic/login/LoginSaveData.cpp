/*
 * Turns the remembered login into JSON fields and back. The password passes through the key store
 * on its way in and out, so m_pwd holds the protected form, and Password() unprotects it on each
 * call.
 */
#include "GameLogic/login/LoginSaveData.h"

#include "Engine/Io/KeyStore.h"
#include "GameBase/json/DJsonData.h"

namespace TzGame {

void LoginSaveData::Serialize(DJsonData& json) const {
  json.AddDictData("uin", m_uin);
  json.AddDictData("last_login_svr", m_lastLoginSvrId);
  json.AddDictData("last_login_time", m_lastLoginTime);
}

void LoginSaveData::Deserialize(const DJsonData& json) {
  // Read as 64 bits and then narrowed, because an unsigned account number such as 3000000000 does
  // not fit in a signed 32-bit integer.
  m_uin = static_cast<uint32_t>(json.GetInt64DataByKey("uin"));
  m_lastLoginSvrId = json.GetIntDataByKey("last_login_svr");
  m_lastLoginTime = json.GetIntDataByKey("last_login_time");
}

std::string QuickAuthSaveData::Password() const { return Engine::KeyStore::Unprotect(m_pwd).value_or(""); }

void QuickAuthSaveData::Store(const std::string& user, const std::string& password) {
  m_uuid = user;
  m_pwd = Engine::KeyStore::Protect(password);
  Save();
}

void QuickAuthSaveData::Serialize(DJsonData& json) const {
  json.AddDictData("uuid", m_uuid);
  json.AddDictData("pwd", m_pwd);
}

void QuickAuthSaveData::Deserialize(const DJsonData& json) {
  const std::string user = json.GetStringDataByKey("uuid").value_or("");
  const std::string stored = json.GetStringDataByKey("pwd").value_or("");
  // Earlier versions wrote the password in clear.
  if (!Engine::KeyStore::IsProtected(stored)) return Store(user, stored);
  m_uuid = user;
  m_pwd = stored;
}

}  // namespace TzGame
