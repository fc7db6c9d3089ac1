/*
 * Lists the awards for the day's best difficulty, to be taken singly or all at once. Each table
 * row becomes a Claim whose state comes from CustomBossDataMgr. Taking one only sends a request;
 * the panel is drawn again on RefreshAwardUIData, which follows the server's data of the day.
 */
#include "GameLogic/modes/customboss/CustomBossAwardUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/modes/customboss/CustomBossCfgMgr.h"
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"
#include "GameLogic/modes/customboss/CustomBossNetMgr.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

Claim ClaimOf(const ResDef::CustomBossAwardConfig& award) {
  const CustomBossDataMgr& data = CustomBossDataMgr::Instance();
  // Equality is enough: a best of 30 reaches the awards at 10 and 30, but not the one at 31.
  const bool isReached = data.BestHardPointToday() >= award.HardPoint;
  // The points double as the award's key, both in the request and in IsGetAwarded.
  return {.title = award.Desc,
          .awards = AwardsOfBooty(static_cast<int>(award.BootyID)),
          .state = ClaimStateOf(isReached, data.IsGetAwarded(award.HardPoint)),
          .take = [points = award.HardPoint] { CustomBossNetMgr::Instance().CustomBossAwardReq(false, points); }};
}

}  // namespace

void CustomBossAwardUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnQuickGet.click([] {
    // Asked at the tap, not remembered from the last drawing, so no request goes out when nothing
    // is left to take.
    if (CustomBossDataMgr::Instance().IsCanGetAll()) CustomBossNetMgr::Instance().CustomBossAwardReq(true, 0);
  });
  HideModelsBeneath(*this);
  live([this] { InitAwardPanle(); }, ICustomBossUI::RefreshAwardUIData);
}

void CustomBossAwardUI::InitAwardPanle() {
  m_textTodayMax.number(CustomBossDataMgr::Instance().BestHardPointToday());
  std::vector<Claim> claims;
  for (const auto& award : Table<ResDef::CustomBossAwardConfig>()) claims.push_back(ClaimOf(award));
  m_itemList->Fill(claims, RowOrder::AsGiven);
  m_btnQuickGet.grey(!CustomBossDataMgr::Instance().IsCanGetAll());
}

}  // namespace TzGame
