/*
 * Shows a festival's login days as rows to claim, under a countdown. The rows are built anew from
 * the shared data on UpdataFestivalSignData; taking one sends a request with its day and changes
 * no state here.
 */
#include "GameLogic/welfare/login/ContinuouLoginUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSFestivalSignActSignReq.h"

namespace TzGame {
namespace {

std::vector<Claim> ClaimsOf(const LoginDaysData& festival) {
  std::vector<Claim> claims;
  for (const LoginDay& day : festival.Days()) {
    // The request is made now and held by the row, so the row doesn't depend on a LoginDay that a
    // new config may replace.
    claims.push_back(
        {.title = day.title,
         .awards = day.awards,
         .state = festival.StateOf(day.day),
         .take = [request = net::CSFestivalSignActSignReq{static_cast<int32_t>(day.day)}] { AskForAwards(request); }});
  }
  return claims;
}

}  // namespace

void ContinuouLoginUI::OnCreate() {
  // This must stay a reference: a copy would keep the days as they were when the page was created.
  const LoginDaysData& festival = WelfareDataMgr::Instance().LoginDays;
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_SIGN);
  live([this, &festival] { m_itemList->Fill(ClaimsOf(festival)); }, IWelfareUI::UpdataFestivalSignData);
}

}  // namespace TzGame
