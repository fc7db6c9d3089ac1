/*
 * Runs a skill's request after its checks, or at once if the server decides; each failed check
 * ends the call, so later ones stay unmentioned.
 */
#include "GameLogic/common/growth/UnitSkill.h"

#include "GameLogic/ui/Tip.h"

namespace TzGame {

void UnitSkill::Advance(const Delegate<void()>& request) const {
  if (isLeftToServer) return request();
  if (IsLearned() && !nextEffect) return Tip(topTip);
  if (!obstacle.empty()) return Tip(obstacle);
  if (!cost.HasItem()) return Tip(TextDefine::ID_LABEL_FIREWORKS_ITEM_NOT_ENOUGH);
  if (cost.Check()) request();
}

}  // namespace TzGame
