/*
 * Counts a cooldown down by itself between refreshes and tells whether buffs allow skills.
 */
#include "GameLogic/battle/hud/CoolingButton.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/buffs/BuffStateID.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/battle/hud/HudValues.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {

// Takes the share still left: 0.25 of 8 seconds leaves 2. A share of 0 hides the cooldown at once.
void CoolingButton::ShowCooldown(float shareLeft, float fullSeconds) {
  m_cdFullTime = fullSeconds;
  m_cdLeftTime = shareLeft * fullSeconds;
  DrawCooldown();
}

void CoolingButton::OnUpdate() {
  if (m_cdLeftTime <= 0) return;
  m_cdLeftTime -= GameTime::deltaTime;
  DrawCooldown();
}

void CoolingButton::DrawCooldown() {
  m_goCD.show(m_cdLeftTime > 0);
  if (m_cdLeftTime <= 0) return;
  // The fraction is cut off, so the last second reads 0S.
  m_textCD.text(Format("{0}S", static_cast<int>(m_cdLeftTime)));
  m_imgCD.fill(HudValues::Share(m_cdLeftTime, m_cdFullTime));
}

bool CoolingButton::BuffsAllowSkills(const BattleCore::ActorEntity& hero) {
  if (hero.BuffMgr == nullptr || hero.BuffMgr->CanSkill()) return true;
  // Only this state is explained with a tip; any other block refuses silently.
  if (hero.CheckSetBuffStateId(static_cast<int32_t>(BattleCore::BuffStateID::BUFF_STATE_NO_SKILL))) {
    Tip(TextDefine::ID_TIPS_SILENT_CANT_SKILL);
  }
  return false;
}

}  // namespace TzGame
