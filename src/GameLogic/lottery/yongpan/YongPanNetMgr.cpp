/*
 * Carries the server's messages on the layered draw into YongPanDataMgr and then tells the window
 * by event. The data is stored before each event, because the listeners read it from there.
 */
#include "GameLogic/lottery/yongpan/YongPanNetMgr.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/yongpan/YongPanDataMgr.h"
#include "GameLogic/lottery/yongpan/YongPanUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSPeakActDrawReq.h"

namespace TzGame {

void YongPanNetMgr::Init() {
  OnPush<net::CSNotifyPeakActCfg>([](const net::CSNotifyPeakActCfg& config) {
    YongPanDataMgr::Instance().UpdateYongPanCfgs(config);
    IWelfareUI::UpdateYongPanData();
  });
  OnPush<net::CSNotifyPeakActData>([](const net::CSNotifyPeakActData& data) {
    YongPanDataMgr::Instance().UpdateYongPanDatas(data);
    IWelfareUI::UpdateYongPanData();
  });
}

void YongPanNetMgr::OnRoleLogout() { YongPanDataMgr::Instance().OnRoleLogout(); }

void YongPanNetMgr::PeakActDrawReq(uint32_t drawCount) {
  Ask(net::CSPeakActDrawReq{drawCount}, [](const net::CSPeakActDrawRes& answer) {
    // Must come before the event: the window's StartTurn looks up the target in the stored draw,
    // and takes the prizes at once if turns are skipped.
    YongPanDataMgr::Instance().UpdateBootyAward(answer);
    IWelfareUI::YongPanStartTurn();
    // He has left the window before the answer came.
    if (UISys::Mgr().GetWindow<YongPanUI>() == nullptr) {
      // An open window takes the prizes itself, at the end of the turn or when it closes.
      ICommUI::ShowGetRewardUI(YongPanDataMgr::Instance().TakePrizes(), /*bShowExp=*/false);
    }
  });
}

}  // namespace TzGame
