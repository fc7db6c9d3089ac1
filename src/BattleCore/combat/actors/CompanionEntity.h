// The base of the actors that fight for a player: pets, his shadow and summons.
#pragma once

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

class PlayerEntity;

class CompanionEntity : public ActorEntity {
 public:
  using ActorEntity::ActorEntity;

  // Whoever creates a companion calls it right afterwards; until then the owner is null.
  virtual void SetOwnerEntity(PlayerEntity& player);
  ActorEntity* GetOwnerEntity() override { return m_ownerEntity; }

 protected:
  // For the companions that walk and choose targets by themselves: nobody runs into them or pushes them.
  void MakeIntangible();
  void AddFighterCmpts();

 private:
  ActorEntity* m_ownerEntity = nullptr;
};

}  // namespace BattleCore
