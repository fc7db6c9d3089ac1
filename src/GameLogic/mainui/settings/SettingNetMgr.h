// The requests of the settings: feedback, gift code, sign, and hiding oneself.
#pragma once

#include <string>

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class SettingNetMgr : public Singleton<SettingNetMgr> {
 public:
  // Sends it to the platform's feedback service.
  void SendReflectionReq(const std::string& content);
  void ExchangeGiftReq(const std::string& code);
  void SetPersonalSignReq(const std::string& sign);
  void HideInfoReq(bool isHide);
};

}  // namespace TzGame
