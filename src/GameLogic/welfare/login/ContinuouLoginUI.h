// The welfare centre's page of a festival's login days.
#pragma once

#include "UI/welfare/LoginDays.ui.h"

namespace TzGame {

class ContinuouLoginUI : public ContinuouLoginUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
