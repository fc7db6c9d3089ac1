// The role's realm.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class HeroSateData : public Singleton<HeroSateData> {
 public:
  bool NeedRed() const { return false; }
};

}  // namespace TzGame
