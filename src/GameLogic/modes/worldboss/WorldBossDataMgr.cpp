/*
 * Collects the broadcasts about the world boss until its activity closes or the role logs out.
 * HandBossEvent and ClearBossEventDatas raise UpdataWorldBossInfo after changing the list, so that
 * listeners read it again.
 */
#include "GameLogic/modes/worldboss/WorldBossDataMgr.h"

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"

namespace TzGame {

bool WorldBossDataMgr::OnInit() {
  GameEvent::AddListener(ICommUI::OnActivityOpenChg, Bind<&WorldBossDataMgr::ClearBossEventDatas>(this));
  return true;
}

void WorldBossDataMgr::ClearBossEventDatas() {
  // The event names no activity, so the news stays as long as this one is open.
  if (ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_WORLD_BOSS)) return;
  m_bossEvents.clear();
  IBattleUI::UpdataWorldBossInfo();
}

void WorldBossDataMgr::HandBossEvent(const net::CSBroadcastNotifyRes& news) {
  if (news.Msg.empty()) return;
  m_bossEvents.push_back(news);
  IBattleUI::UpdataWorldBossInfo();
}

}  // namespace TzGame
