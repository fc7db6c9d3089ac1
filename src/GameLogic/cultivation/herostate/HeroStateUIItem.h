// One of the five practice states around the meditating role. From the current one, a practice flies to the bar.
#pragma once

#include "GameLogic/ui/effects/EffectSlot.h"
#include "GameProto/ResDef/JingJieStateConfig.h"
#include "UI/cultivation/HeroStateXiuLianPage.ui.h"

namespace TzGame {

class HeroStateUIItem : public HeroStateUIItem_tpl {
 public:
  // Only the current state and the next are named; the others have no row here.
  void SetValue(const ResDef::JingJieStateConfig* state, bool isCurrent);
  // The light gathers and flies; IHeroStateUI::HeroStateSliderAddExp tells of its arrival.
  void CretaAddExpEffect(Vector3 barPosition);

 private:
  void FlyTo(Vector3 barPosition);

  EffectSlot m_stateEffect;
  EffectSlot m_gatherEffect;
  EffectSlot m_flyEffect;
};

}  // namespace TzGame
