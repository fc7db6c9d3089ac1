#include "BattleCore/combat/actors/ShadowActionCtrlCmpt.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

void ShadowActionCtrlCmpt::AddAction(const ShadowAction& action) {
  if (alive(OwnActor())) m_actionDatas.push_back({Context().time, action});
}

// By index and by value, because repeating an action can make the player do something new.
void ShadowActionCtrlCmpt::CheckAction(FP gapTime) {
  size_t done = 0;
  for (; done < m_actionDatas.size() && Context().time - m_actionDatas[done].time > gapTime; ++done) {
    std::visit([this](auto action) { RunAction(action); }, m_actionDatas[done].action);
  }
  m_actionDatas.erase(m_actionDatas.begin(), m_actionDatas.begin() + done);
}

// Whichever skill it was, the shadow answers with its normal attack, unless it is slower and still strikes.
void ShadowActionCtrlCmpt::RunAction(ShadowActionSkillParam skill) {
  if (OwnActor()->Caster->CurrSkillId() != 0) return;
  OwnActor()->Caster->PlaySkillToDestPosition(OwnActor()->GetSkillByIdx(0), skill.destPosition);
}

void ShadowActionCtrlCmpt::RunAction(ShadowActionStateParam state) {
  if (state.newVal == ActorStateID::Move) {
    ActorEntityEventHelper::SendStateEvent(OwnActor(), ActorStateEvent::Actor_Move);
  } else if (state.newVal == ActorStateID::Idle) {
    ActorEntityEventHelper::SendStateEvent(OwnActor(), ActorStateEvent::Actor_Arrived);
  }
}

void ShadowActionCtrlCmpt::RunAction(ShadowActionTransParam place) {
  if (OwnActor()->CurrState() == ActorStateID::Skill) return;
  OwnActor()->SetPosition(place.pos);
  OwnActor()->SetForward(place.forward);
}

}  // namespace BattleCore
