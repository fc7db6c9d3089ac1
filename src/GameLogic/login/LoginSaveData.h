// What the device remembers of the last login.
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/app/save/ClientSaveData.h"

namespace TzGame {

class LoginSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "LoginSaveData";
  static constexpr int kNoServer = -1;

  uint32_t m_uin = 0;  // only carried along
  int m_lastLoginSvrId = kNoServer;
  int m_lastLoginTime = 0;  // the role's last logout, in server seconds

 private:
  void Serialize(DJsonData& json) const override;
  void Deserialize(const DJsonData& json) override;
};

// The account of builds without a channel SDK. The password is held and stored only in protected form.
class QuickAuthSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "QuickAuthSaveData";

  const std::string& User() const { return m_uuid; }
  // Empty when the device has lost the key.
  std::string Password() const;
  // Saves at once.
  void Store(const std::string& user, const std::string& password);

 private:
  void Serialize(DJsonData& json) const override;
  void Deserialize(const DJsonData& json) override;

  std::string m_uuid;
  std::string m_pwd;
};

}  // namespace TzGame
