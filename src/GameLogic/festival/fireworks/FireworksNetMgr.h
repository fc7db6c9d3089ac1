// The requests and pushes of the fireworks.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

// What a request changes arrives with the pushes.
class FireworksNetMgr : public DataCenterModule<FireworksNetMgr> {
 public:
  void Init() override;
  void OnLoginData() override;

  static void QueryYanHuaActSvrItemCntReq();
  static void YanHuaActStageAwardReq(uint32_t stage);
  // The window shows the prizes.
  static void YanHuaActChouJiangReq(uint32_t count);
  static void YanHuaActBuyItemReq(uint32_t count);
  // Takes what one kind of deed has earned, or with `total` everything.
  static void YanHuaActGetItemReq(bool total, uint32_t getType);
};

}  // namespace TzGame
