/*
 * Stores the config and progress of the diamond return, and then raises one event for both, on
 * which the window redraws from the stored state. A logout clears that state and raises no event.
 */
#include "GameLogic/festival/huikui/XianYuHuiKuiNetMgr.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/huikui/XianYuHuiKuiDataMgr.h"
#include "GameLogic/net/Ask.h"

namespace TzGame {

void XianYuHuiKuiNetMgr::Init() {
  OnPush<net::CSNotifyReturnDiamondActConfig>([](const auto& config) {
    XianYuHuiKuiDataMgr::Instance().UpdateCfg(config);
    IWelfareUI::OnXianYuHuiKuiChange();
  });
  OnPush<net::CSNotifyReturnDiamondActData>([](const auto& data) {
    XianYuHuiKuiDataMgr::Instance().UpdateData(data);
    IWelfareUI::OnXianYuHuiKuiChange();
  });
}

void XianYuHuiKuiNetMgr::OnRoleLogout() { XianYuHuiKuiDataMgr::Instance().OnRoleLogout(); }

}  // namespace TzGame
