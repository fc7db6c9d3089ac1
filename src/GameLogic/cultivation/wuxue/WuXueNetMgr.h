// The requests of the martial arts.
// Not built yet: it does nothing.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class WuXueNetMgr : public Singleton<WuXueNetMgr> {
 public:
  void StudyWuXueReq(int32_t /*wuXueId*/) {}
};

}  // namespace TzGame
