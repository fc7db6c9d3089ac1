/*
 * Queues the offers of skills and hands them to the reel one after another. Add puts an offer at
 * the end and starts a timer, ShowNext takes the first one out, and m_isLearning then blocks the
 * queue until success, GiveUpShown or Clear lifts it. While ShowNext has to wait for a catch-up or
 * another window, it starts the timer anew with 0 seconds and so looks again.
 */
#include "GameLogic/level/events/LevelUpOffers.h"

#include <algorithm>

#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/LevelEventType.h"

namespace TzGame {
namespace {

bool IsCatchingUp() { return BattleSys::Instance().IsPvp() && BattleCoreSys::Instance().IsTraceReadyStatus(); }

}  // namespace

LevelUpOffers::LevelUpOffers() {
  // This only lifts the block; the next offer needs another call of ShowNext.
  GameEvent::AddListener(IBattleUI::OnLearnSkillSuccess, [this] { m_isLearning = false; });
  GameEvent::AddListener(IBattleUI::CloseAllEventUI, [this] { GiveUpShown(); });
}

void LevelUpOffers::Add(const net::CSLevelEventData& offer) {
  // An offer that arrives during a PvP catch-up is marked, so that ShowNext asks the core whether
  // it is still open.
  m_toLearnSkills.push_back({offer, IsCatchingUp()});
  ShowNextAfter(Param(ResDef::FuncIdDef::ShowLvUpSelectSkillDelay));
}

bool LevelUpOffers::HasLevelUpOffer() const {
  return std::ranges::any_of(m_toLearnSkills, [](const Waiting& waiting) {
    return waiting.offer.EventType == net::LevelEventType::LevelEventLevelUpSkill;
  });
}

void LevelUpOffers::ShowNextAfter(float seconds) {
  // One timer at a time: an offer added while it runs neither starts another nor puts off the
  // first.
  if (m_toLearnSkills.empty() || !GameTimer::IsNull(m_checkLearnSkillTimer)) return;
  m_checkLearnSkillTimer =
      GameTimerMgr::Instance().CreateUnscaleOnceTimer("check learn skill timer", seconds, [this] { ShowNext(); });
}

void LevelUpOffers::ShowNext() {
  // The member is emptied first, since ShowNextAfter starts no timer while one is set.
  GameTimerMgr::Instance().DestroyTimer(std::exchange(m_checkLearnSkillTimer, {}));
  if (m_isLearning) return;
  if (IsCatchingUp()) return ShowNextAfter(0);
  std::erase_if(m_toLearnSkills, [](const Waiting& waiting) {
    return waiting.isFromMissedTime && !BattleCoreSys::Instance().IsSkillOfferOpen(waiting.offer.EventGID);
  });
  if (m_toLearnSkills.empty()) return;
  // The reel waits for any other window that asks him something, since it would lie over that.
  if (BattlePause::Instance().IsPlayerAsked()) return ShowNextAfter(0);
  const net::CSLevelEventData offer = std::move(m_toLearnSkills.front().offer);
  m_toLearnSkills.pop_front();
  // Set before the event is raised, so that a listener that comes back to ShowNext doesn't bring
  // up a second offer.
  m_isLearning = true;
  IBattleUI::ShowRandomSkillUI(offer);
}

void LevelUpOffers::GiveUpShown() {
  m_isLearning = false;
  ShowNextAfter(0);
}

void LevelUpOffers::Clear() {
  GameTimerMgr::Instance().DestroyTimer(m_checkLearnSkillTimer);
  m_toLearnSkills.clear();
  m_isLearning = false;
}

}  // namespace TzGame
