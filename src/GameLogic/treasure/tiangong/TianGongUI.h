// The window of TianGong: the chosen unit as a moving figure, the strip of all, and the pages about it.
#pragma once

#include "GameLogic/common/growth/GrowthWindow.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/treasure/TianGong.ui.h"

namespace ResDef {
struct TianGongTypeConfig;
}

namespace TzGame {

class UIActorSkelAnimWidget;

class TianGongUI : public TianGongUI_tpl {
 private:
  void OnCreate() override;
  std::vector<UnitLook> ListUnits() override;
  void ShowUnit(uint32_t tianGongId) override;
  // With its first effect, which gives way to the second after a while.
  void ShowModel(const ResDef::TianGongTypeConfig& type);

  Ref<UIActorSkelAnimWidget> m_modelWidget;
  uint32_t m_curTianGongModelID = 0;
  EffectSlot m_effect;
  GameTimer m_playAnimTimer;
};

}  // namespace TzGame
