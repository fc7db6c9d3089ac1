// The requests and pushes of meridians. The server alone judges costs and limits.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class JingMaiNetMgr : public DataCenterModule<JingMaiNetMgr> {
 public:
  void Init() override;

  void SendJingMaiLvUpReq(uint32_t times);
  void SendJingMaiExtraLvUpReq(uint32_t meridianId);
};

}  // namespace TzGame
