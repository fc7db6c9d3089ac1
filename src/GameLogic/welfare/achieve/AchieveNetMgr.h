// The requests and pushes of achievements.
#pragma once

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class AchieveNetMgr : public Singleton<AchieveNetMgr> {
 public:
  void RegCmdHandle();

  static void RequestDrawnAchieveAward(uint32_t id);
  static void RequestAchieveAllAward();
};

}  // namespace TzGame
