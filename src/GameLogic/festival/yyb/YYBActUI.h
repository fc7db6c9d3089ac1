// The window of the app store's gift: visit the store's page, stay a while, and claim.
#pragma once

#include "GameLogic/common/activity/BundleWindow.h"
#include "GameLogic/festival/yyb/YYBActNetMgr.h"
#include "GameProto/net/StoreGiftState.h"
#include "UI/festival/YYBActUI.ui.h"

namespace TzGame {

class YYBActUI : public YYBActUI_tpl {
 private:
  void OnCreate() override;
  void Refresh();
  void FillGift();
  void Visit();

  // The button follows the state only after the visitor's stay.
  net::StoreGiftState m_shown{};
  GameTimer m_stay;
};

}  // namespace TzGame
