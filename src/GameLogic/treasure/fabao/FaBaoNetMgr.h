// The pushes of magic treasures and their spirits. All state comes by them; most windows ask by themselves.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FaBaoNetMgr : public DataCenterModule<FaBaoNetMgr> {
 public:
  void Init() override;
  void ActivateFaBaoReq(uint32_t faBaoType);
  void ActivateFaBaoSkillReq(int32_t faBaoType, int32_t skillPos);
};

}  // namespace TzGame
