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
  // Nobody tells of a new day's free draws, so whoever shows the pools calls this now and then.
  void AskOnNewDay();
  void SendCardTakeReq(ResDef::TakeCardType pool, uint32_t count);
  void SendCardActivateReq(uint32_t bondId);
  void SendCardResolveReq(uint32_t cardId, int count);

 private:
  uint32_t m_dayOfData = 0;
};

}  // namespace TzGame
