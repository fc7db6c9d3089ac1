// What each page of the immortals' celebration says about the time that is left.
#pragma once

#include "GameLogic/common/activity/Banner.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {

inline const TimeLeftTexts kCelebrationTime = {.running = TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_LEFT_TIME,
                                               .over = TextDefine::ID_LABEL_SPRING_ACTIVITY_OVER};

}  // namespace TzGame
