/*
 * Keeps the last mijing record the server pushed, and tells from it how many challenges are left
 * and whether the mode is worth a visit now.
 */
#include "GameLogic/modes/mijing/MiJingDataMgr.h"

#include <algorithm>

#include "GameLogic/app/ServerDays.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IMiJingUI.h"
#include "GameLogic/modes/mijing/MiJingSaveData.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/MiJingFuncID.h"

namespace TzGame {

void MiJingDataMgr::UpdateMiJingData(const net::CSNotifyPlayerMiJingData& data) {
  m_state.data = data;
  IMiJingUI::OnMiJingDataChange();
}

int MiJingDataMgr::ChallengesLeft() const {
  const int used = m_state.data.FreeBattleNum + m_state.data.BattleCount;
  // Free and other battles count against one limit. With a limit of 3, one of each leaves 1; if
  // the limit is lowered below what is used, the answer is 0, not negative.
  return std::max(IntParam(ResDef::MiJingFuncID::MiJingChallengeMaxCount) - used, 0);
}

bool MiJingDataMgr::CanOperate() const {
  if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_MIJING)) return false;
  if (!ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_MIJING)) return false;
  const int lastVisit = ClientSaveData::Instance().GetSaveData<MiJingSaveData>().m_lastClickTime;
  // Turns false for the rest of the server day once a click has been saved, even with challenges
  // left.
  return ChallengesLeft() > 0 && TimeUtil::ServerDaysFromNow(lastVisit) != 0;
}

}  // namespace TzGame
