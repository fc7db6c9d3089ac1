/*
 * Ties the life of a context and its battle to one object: the context is made with it, the battle
 * by Start.
 */
#include "BattleCore/verify/HeadlessBattle.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "GameProto/net/CSBattleLevelStartParam.h"

namespace BattleCore {

HeadlessBattle::HeadlessBattle(const net::CSBattleLevelStartParam& record)
    : m_context(BattleCoreMgr::CreateContext(record.Fps, record.RandomSeed, record.MonsterHpWeakenRatio)) {}

HeadlessBattle::~HeadlessBattle() {
  // The body runs before the members are destroyed, so the battle goes while its context still
  // exists.
  if (m_context->battle) BattleCoreMgr::DestroyBattle(*m_context->battle);
}

bool HeadlessBattle::Start(StartLevelParam startParam, BattleInput& input) {
  Battle* battle = BattleCoreMgr::CreateBattle(*m_context);
  return battle && battle->StartLevel(std::move(startParam), input, m_step);
}

Battle& HeadlessBattle::Core() const { return *m_context->battle; }

}  // namespace BattleCore
