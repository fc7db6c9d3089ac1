// What the role can do in his sect.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class MenPaiSys : public Singleton<MenPaiSys> {
 public:
  bool CheckMainRedPoint() const { return false; }
};

}  // namespace TzGame
