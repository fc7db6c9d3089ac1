// A player's pet, made from the creation data's m_petParam.
#pragma once

#include "BattleCore/combat/actors/CompanionEntity.h"
#include "GameProto/BattleCore/PetBaseConfig.h"

namespace BattleCore {

// Describes a pet through two sources: the creation parameters supply its normal skill, the row
// its AI and what it may ignore on its way. Both are read without a check, so the getters may be
// used only after OnCreate has succeeded.
class PetEntity final : public CompanionEntity {
 public:
  using CompanionEntity::CompanionEntity;

  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityPet; }
  ActorEntityType ActorType() const override { return ActorEntityType::ePet; }
  // A pet has one normal skill, so every index gives the same one.
  uint32_t GetSkillByIdx(uint32_t) const override { return Pet().m_normalSkillID; }
  uint32_t GetAITaskID() const override { return m_cfg->AITaskID; }
  bool CanIgnoreBox() const override { return m_cfg->IgnoreBox == 1; }
  bool CanIgnoreWater() const override { return m_cfg->IgnoreWater == 1; }
  void SetOwnerEntity(PlayerEntity& player) override;

  const PetBaseConfig& Cfg() const { return *m_cfg; }

 private:
  bool OnCreate(const ActorEntityCreateData& createData) override;
  bool OnInitActorAttr() override;
  bool OnEnterMap() override;
  void AfterCreated() override;

  const PetCreateParam& Pet() const { return *CreateData.m_petParam; }

  const PetBaseConfig* m_cfg = nullptr;
};

}  // namespace BattleCore
