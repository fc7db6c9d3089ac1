/*
 * Hears of the kills of the actor it sits on and credits the MP to that actor's owner entity. Both
 * must still be alive at that moment.
 */
#include "BattleCore/combat/actors/ActorAddMpCmpt.h"

#include <algorithm>

#include "BattleCore/combat/actors/MonsterEntity.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"

namespace BattleCore {

void ActorAddMpCmpt::Awake() { AddEventListener<ActorEntityEventType::KillEntity, &ActorAddMpCmpt::OnKillEntity>(); }

void ActorAddMpCmpt::OnKillEntity(ActorEntity* victim) {
  const auto* monster = dynamic_cast<const MonsterEntity*>(victim);
  const ActorEntity* player = OwnActor()->GetOwnerEntity();
  if (!alive(monster) || ActorEntityHelper::IsDied(OwnActor()) || ActorEntityHelper::IsDied(player)) return;
  ActorData& data = *player->Data;
  // Capped at the maximum: with 95 of 100 MP, a monster worth 10 brings 100.
  data.SetMP(std::min(data.AttrData().MaxMP, data.MP() + monster->Cfg().AddMP));
}

}  // namespace BattleCore
