// What the skins of the spring festival do differently, beside their templates.
#pragma once

#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/rewards/RewardItem.h"

namespace TzGame {

struct SpringLook {
  // The look of the skin that the server has chosen.
  static SpringLook Current();

  TimeLeftTexts timeTexts;
  // Else only the wishes and the words say how long they last.
  bool countsDownEverywhere = true;
  FrameShape dayShape = FrameShape::Round;
};

}  // namespace TzGame
