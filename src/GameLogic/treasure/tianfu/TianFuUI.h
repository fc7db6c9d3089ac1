// The window of talents: collecting QiYuan, and wearing them.
#pragma once

#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/treasure/TianFu.ui.h"

namespace TzGame {

class TianFuUI : public TianFuUI_tpl {
 private:
  void OnCreate() override;
  void OnDestroy() override;
  // A spark flies to that currency, whether it has grown or been spent.
  void ShowFlyEffect(TopDisplayItemType currency);

  EffectSlot m_spark;
};

}  // namespace TzGame
