#include "GameLogic/welfare/centre/WelfareNetMgr.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/CSNotifyChargeBooty.h"

namespace TzGame {

void WelfareNetMgr::Init() {
  OnPush<net::CSNotifyChargeBooty>([](const net::CSNotifyChargeBooty& paid) {
    if (Accepted(paid.Result)) ICommUI::ShowGetRewardUI(paid.BootyList, /*bShowExp=*/false);
  });
}

}  // namespace TzGame
