/*
 * Keeps the owner of a companion and provides setup steps for the derived classes. PetEntity, for
 * one, calls MakeIntangible while its attributes are set up and AddFighterCmpts when it enters the
 * map.
 */
#include "BattleCore/combat/actors/CompanionEntity.h"

#include "BattleCore/combat/actors/ActorAddMpCmpt.h"
#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/actors/SelectTargetCmpt.h"
#include "BattleCore/combat/ai/AICmpt.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"

namespace BattleCore {

void CompanionEntity::SetOwnerEntity(PlayerEntity& player) { m_ownerEntity = &player; }

void CompanionEntity::MakeIntangible() {
  ConfigData.m_defaultNoCollider = true;
  ConfigData.m_noPushMoved = true;
}

void CompanionEntity::AddFighterCmpts() {
  MoveCmpt = AddCmpt<ActorMoveCmpt>();
  AddSkillCaster();
  AddCmpt<SelectTargetCmpt>();
  AddCmpt<AICmpt>();
  AddCmpt<ActorAddMpCmpt>();
}

}  // namespace BattleCore
