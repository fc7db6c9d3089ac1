// Hands each activity of the festival its messages.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class HolidayActNetMgr : public DataCenterModule<HolidayActNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;
};

}  // namespace TzGame
