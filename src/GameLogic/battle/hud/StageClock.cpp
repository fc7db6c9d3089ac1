#include "GameLogic/battle/hud/StageClock.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelBaseConfig.h"

namespace TzGame {
namespace {

// Well below a second, so that late timers never make the display skip one.
constexpr float kClockCheckSeconds = 0.25f;

int StageTimeLimit() {
  const BattleSys& battle = BattleSys::Instance();
  const ResDef::LevelBaseConfig* stage = battle.GetCurLevelBaseCfg();
  if (stage == nullptr) return IntParam(ResDef::FuncIdDef::LevelShowTimerTime);
  if (!battle.IsWorldBoss()) return stage->TimeLimit;
  return static_cast<int>(int64_t{battle.CurWorBossLevelTime()} + stage->TimeLimit - TimeUtil::GetServerSeconds());
}

}  // namespace

void StageClock::Start(UIScope& scope, const Delegate<void(float)>& show) {
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  m_show = show;
  m_levelTimeLimit = StageTimeLimit();
  m_shownSeconds = -1;
  m_timer = scope.Every(kClockCheckSeconds, [this] { Check(); }, TimeBase::Game);
  // A stage that has no time at all is failed by the timer: it is still being built now.
  if (m_levelTimeLimit > 0) Check();
}

bool StageClock::HasStopped() {
  const BattleSys& battle = BattleSys::Instance();
  const bool isAgainstTheClock = battle.IsPvp() || battle.IsMiJing() || battle.IsGuardBlitz() || battle.IsWorldBoss();
  return !isAgainstTheClock && BattleCoreSys::Instance().IsCurrBattleFinish();
}

void StageClock::Check() {
  if (HasStopped()) return;
  BattleSys& battle = BattleSys::Instance();
  const float left = static_cast<float>(m_levelTimeLimit) - battle.GetBattleTime();
  if (left > 0) {
    if (std::exchange(m_shownSeconds, static_cast<int>(left)) != static_cast<int>(left)) m_show(left);
    return;
  }
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  if (!battle.IsPvp()) battle.StopBattle(FightEnd::Failed);
}

}  // namespace TzGame
