// Some requests are refused in part: the answer says why, and still brings rewards.
#pragma once

#include "GameLogic/common/activity/Claiming.h"

namespace TzGame {

// Once, in a data module's Init. Whoever asks shows the tip, and the rewards of an answer that accepts.
template <class Answer>
void ShowRefusedAwards() {
  OnPush<Answer>([](const Answer& answer) {
    if (answer.Result.Ret == 0 || AwardsIn(answer).AwardItem.empty()) return;
    ICommUI::ShowGetRewardUI(AwardsIn(answer), /*bShowExp=*/false);
  });
}

}  // namespace TzGame
