// The base of a window in which one thing rises by swallowing others. A system adds the two things, what it is and what
// it will be, to the template's m_goLeft and m_goRight, and fills the bag of food.
#pragma once

#include "GameLogic/common/rewards/CommonChooseParam.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

class FeedingWindow : public FeedingWindow_tpl {
 public:
  void ScriptGenerator(SceneObject& root) override;

 protected:
  // Towards the next step; `need` is nothing at the top.
  void ShowPoints(uint32_t points, std::optional<uint32_t> need);
  // Has the player tick qualities.
  void AskForQualities(CommonChooseType type, TextId title, TextId hint,
                       const Delegate<void(const std::vector<int>&)>& onChosen);
  void PlaySwallowing();

 private:
  EffectSlot m_swallowing;
};

}  // namespace TzGame
