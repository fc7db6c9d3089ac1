// The requests and pushes of the spring festival.
#pragma once

#include <span>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SpringActivityNetMgr : public DataCenterModule<SpringActivityNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  // The gifts for login days come as an answer; all else is pushed.
  static void SpringWisCumuGiftCfgReq();
  static void SpringWishChangeReq(std::span<const uint32_t> bootyIds, int day);
};

}  // namespace TzGame
