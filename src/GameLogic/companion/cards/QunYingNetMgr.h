// The requests and pushes of hero cards. What a request changes arrives in the pushes.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/ResDef/TakeCardType.h"

namespace TzGame {

class QunYingNetMgr : public DataCenterModule<QunYingNetMgr> {
 public:
  void Init() override;
  void OnLoginData() override { SendCardDataReq(); }

  // The state of both draw pools.
  void SendCardDataReq();
  void SendCardTakeReq(ResDef::TakeCardType pool, uint32_t count);
  void SendCardActivateReq(uint32_t bondId);
  void SendCardResolveReq(uint32_t cardId, int count);
};

}  // namespace TzGame
