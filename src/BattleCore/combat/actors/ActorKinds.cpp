// The class behind each type of actor.
#include "BattleCore/combat/actors/MonsterEntity.h"
#include "BattleCore/combat/actors/PetEntity.h"
#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/actors/ShadowPlayerEntity.h"
#include "BattleCore/combat/actors/SummonPetEntity.h"
#include "BattleCore/kernel/battle/BattleKinds.h"

namespace BattleCore {

// Binds each actor type value to the entity class registered for it. MonsterEntity and PetEntity
// return the same value from ActorType(), so a pair here and that override must be changed
// together.
void RegisterActorKinds(BattleKinds& kinds) {
  kinds.RegisterActor<PlayerEntity>(ActorEntityType::eGamePlayer);
  kinds.RegisterActor<MonsterEntity>(ActorEntityType::eMonster);
  kinds.RegisterActor<PetEntity>(ActorEntityType::ePet);
  kinds.RegisterActor<ShadowPlayerEntity>(ActorEntityType::eShadowPlayer);
  kinds.RegisterActor<SummonPetEntity>(ActorEntityType::eSummonPet);
}

}  // namespace BattleCore
