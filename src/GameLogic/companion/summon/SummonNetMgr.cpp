/*
 * Subscribes to three server pushes and, for each, stores the message in SummonDataMgr before
 * raising the matching ISummonUI event. The order matters, because listeners such as SummonFightUI
 * get no data with the event and read the manager again.
 */
#include "GameLogic/companion/summon/SummonNetMgr.h"

#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/SummonMessages.h"

namespace TzGame {

void SummonNetMgr::Init() {
  OnPush<net::CSNotifySummonData>([](const auto& push) {
    SummonDataMgr::Instance().UpdateSummonData(push);
    ISummonUI::SummonDataChange();
  });
  OnPush<net::CSNotifySummonFightData>([](const auto& push) {
    SummonDataMgr::Instance().UpdateSummonFightData(push);
    ISummonUI::UpdateSummonFightData();
  });
  OnPush<net::CSNotifySummonStoveData>([](const auto& push) {
    SummonDataMgr::Instance().UpdateSummonStoveData(push);
    ISummonUI::UpdateSummonStoveData();
  });
}

void SummonNetMgr::OnRoleLogout() { SummonDataMgr::Instance().OnRoleLogout(); }

}  // namespace TzGame
