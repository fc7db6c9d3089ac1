/*
 * Hands both theme event pushes to ThemeActivityDataMgr and keeps no state of its own. A logout is
 * passed on in the same way, so that the next role does not see the last one's progress.
 */
#include "GameLogic/festival/theme/ThemeActivityNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/festival/theme/ThemeActivityDataMgr.h"

namespace TzGame {

void ThemeActivityNetMgr::Init() {
  OnPush<net::CSNotifyThemeActCfg>(
      [](const net::CSNotifyThemeActCfg& config) { ThemeActivityDataMgr::Instance().UpdateThemeActCfg(config); });
  OnPush<net::CSNotifyThemeActData>(
      [](const net::CSNotifyThemeActData& data) { ThemeActivityDataMgr::Instance().UpdateThemeActData(data); });
  ShowPurchases<net::CSThemeActGiftBuySuccRes>();
}

void ThemeActivityNetMgr::OnRoleLogout() { ThemeActivityDataMgr::Instance().OnRoleLogout(); }

}  // namespace TzGame
