// The requests and pushes of the settings.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class SettingNetMgr : public Singleton<SettingNetMgr> {
 public:
  void HideInfoReq(bool /*isHide*/) {}
  void SetPersonalSignReq(const std::string& /*sign*/) {}
};

}  // namespace TzGame
