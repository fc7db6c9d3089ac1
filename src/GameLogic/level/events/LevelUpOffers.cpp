#include "GameLogic/level/events/LevelUpOffers.h"

#include <algorithm>

#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/LevelEventType.h"

namespace TzGame {

LevelUpOffers::LevelUpOffers() {
  GameEvent::AddListener(IBattleUI::OnLearnSkillSuccess, [this] { m_isLearning = false; });
  GameEvent::AddListener(IBattleUI::CloseAllEventUI, [this] { GiveUpShown(); });
}

void LevelUpOffers::Add(const net::CSLevelEventData& offer) {
  // An offer that is only being caught up with was answered long ago.
  if (BattleSys::Instance().IsPvp() && BattleCoreSys::Instance().IsTraceReadyStatus()) return;
  m_toLearnSkills.push_back(offer);
  ShowNextAfter(Param(ResDef::FuncIdDef::ShowLvUpSelectSkillDelay));
}

bool LevelUpOffers::HasLevelUpOffer() const {
  return std::ranges::any_of(m_toLearnSkills, [](const net::CSLevelEventData& offer) {
    return offer.EventType == net::LevelEventType::LevelEventLevelUpSkill;
  });
}

void LevelUpOffers::ShowNextAfter(float seconds) {
  if (m_toLearnSkills.empty() || !GameTimer::IsNull(m_checkLearnSkillTimer)) return;
  m_checkLearnSkillTimer =
      GameTimerMgr::Instance().CreateUnscaleOnceTimer("check learn skill timer", seconds, [this] { ShowNext(); });
}

void LevelUpOffers::ShowNext() {
  GameTimerMgr::Instance().DestroyTimer(std::exchange(m_checkLearnSkillTimer, {}));
  if (m_isLearning || m_toLearnSkills.empty()) return;
  // He may have reached an encounter, or paused, during the delay; the reel would lie over that window.
  if (BattleSys::Instance().IsPlayerAsked()) return ShowNextAfter(0);
  const net::CSLevelEventData offer = std::move(m_toLearnSkills.front());
  m_toLearnSkills.pop_front();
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
