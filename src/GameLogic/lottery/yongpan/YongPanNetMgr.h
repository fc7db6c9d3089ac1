// The requests and pushes of the layered draw.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class YongPanNetMgr : public DataCenterModule<YongPanNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  // The window turns to the prize, or shows it at once.
  static void PeakActDrawReq(uint32_t drawCount);
};

}  // namespace TzGame
