// The welfare centre's page of successive charges.
#pragma once

#include "UI/welfare/LianXuChargeUI.ui.h"

namespace TzGame {

class LianXuChargeUI : public LianXuChargeUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
