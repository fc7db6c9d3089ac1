// The requests and pushes of the mystery shop.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MysteryShopNetMgr : public DataCenterModule<MysteryShopNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  // Draws the discount.
  void MysteryShopActLotteryReq();
  void MysteryShopActBuyItemReq(uint32_t id);
  // Puts the red point out.
  void MysteryShopActClickReq();
};

}  // namespace TzGame
