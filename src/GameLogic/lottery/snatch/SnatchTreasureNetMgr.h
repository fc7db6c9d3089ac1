// The requests and pushes of the snatch lottery. The data centre hears the push with the role's balances.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SnatchTreasureNetMgr : public DataCenterModule<SnatchTreasureNetMgr> {
 public:
  void Init() override;

  // The server answers with its pushes.
  static void DuoBaoActDataReq();
  // The role's own records open their window when they arrive.
  static void DuoBaoActPlayerRecordReq();
  static void DuoBaoActRecordReq();
  static void DuoBaoActInputReq(uint32_t cellId, uint32_t ticketNum);
  static void DuoBaoActFetchTicketReq();
};

}  // namespace TzGame
