// The requests and the push of realms. An answer only starts an effect; the new state follows by the push.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class BreakthroughChoice;

class HeroStateNetMgr : public DataCenterModule<HeroStateNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  // The server does as many of them as the XiuWei pays for.
  void HeroStatePracticeReq(uint8_t count);
  void HeroSamllStateBreakReq(const BreakthroughChoice& choice);
  void HeroBigStateBreakReq(const BreakthroughChoice& choice);
};

}  // namespace TzGame
