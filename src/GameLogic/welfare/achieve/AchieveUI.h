// The achievements: a tab for each class, and one button that claims every reward.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameProto/ResDef/ResAchieveClassType.h"
#include "UI/welfare/AchieveUI.ui.h"

namespace TzGame {

class AchieveUI : public AchieveUI_tpl {
 private:
  void OnCreate() override;
  void Refresh();
};

// One page serves all classes.
class AchievePageUI : public AchievePageUI_tpl {
 private:
  void OnCreate() override;
  void OnPageShowed(int oldChildId, int newChildId) override;
  void Refresh();

  ResDef::ResAchieveClassType m_classType = ResDef::ResAchieveClassType::ACHIEVE_CLASS_LEVEL;
};

}  // namespace TzGame
