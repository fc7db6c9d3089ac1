// Hands the theme event its messages, and shows what has been bought.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ThemeActivityNetMgr : public DataCenterModule<ThemeActivityNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;
};

}  // namespace TzGame
