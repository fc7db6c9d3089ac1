// How the theme event's pages word the time that is left; through the grace period they say that it is over.
#pragma once

#include "GameLogic/common/activity/Banner.h"

namespace TzGame {

inline TimeLeftTexts ThemeTimeLeft() {
  return {.running = TextDefine::ID_LABEL_COMM_ACT_LEFT_TIME, .grace = TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END};
}

}  // namespace TzGame
