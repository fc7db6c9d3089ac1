// The requests and pushes of pills.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class DanYaoNetMgr : public DataCenterModule<DanYaoNetMgr> {
 public:
  void Init() override;

  // A pill without a cooking time is collected at once and shown as a reward; any other the server delivers.
  void DanYaoStartComposeReq(uint32_t danYaoItemId, uint32_t composeCnt);
  void DanYaoFinishComposeReq(uint32_t danYaoItemId);
  // The server stops at the pill's limit.
  void DanYaoUseItemReq(uint32_t danYaoItemId, int itemCnt);
  void DanYaoUseAllReq();
};

}  // namespace TzGame
