/*
 * Gives the shared charge page the welfare centre's data, its claim request and its refresh event.
 */
#include "GameLogic/welfare/successive/LianXuChargeUI.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSGetLianXuChargeAwardReq.h"

namespace TzGame {

void LianXuChargeUI::OnCreate() {
  Follow({.charges = WelfareDataMgr::Instance().LianXuCharge,
          .take =
              [](ChargeAward award, int day, int tier) {
                // The request carries the enum's number, 0 for Total and 1 for Daily, so their
                // order must stay.
                AskForAwards(net::CSGetLianXuChargeAwardReq{static_cast<uint8_t>(award), day, tier},
                             [] { IWelfareUI::GetLianXuAwardSucc(); });
              },
          .changed = IWelfareUI::RefreshLianXuCharge});
}

}  // namespace TzGame
