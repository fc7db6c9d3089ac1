// Describes an offer of the gold shop, in the extra slot of NotEnoughConfirmUI.
#pragma once

#include "GameProto/ResDef/ShopGoldConfig.h"
#include "UI/common/Dialogs.ui.h"

namespace TzGame {

class ConfirmUIGoldItem : public ConfirmUIGoldItem_tpl {
 public:
  void UpdateUI(const ResDef::ShopGoldConfig& offer);
};

}  // namespace TzGame
