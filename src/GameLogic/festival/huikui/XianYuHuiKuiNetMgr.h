// The pushes of the diamond return.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class XianYuHuiKuiNetMgr : public DataCenterModule<XianYuHuiKuiNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;
};

}  // namespace TzGame
