// Two GM windows that list every item of a table and ask the server to grant the chosen one.
#pragma once

#include "UI/gm/GmGrant.ui.h"

namespace TzGame {

class GMGoodsUI : public GMGoodsUI_tpl {
  void OnCreate() override;
};

class GMEquipUI : public GMEquipUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
