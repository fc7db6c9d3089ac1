// A summon, made from the creation data's m_summonData; it dies when its time on the field is up.
#pragma once

#include <vector>

#include "BattleCore/combat/actors/CompanionEntity.h"
#include "BattleCore/kernel/battle/FTimer.h"

namespace BattleCore {

class SummonPetEntity final : public CompanionEntity {
 public:
  using CompanionEntity::CompanionEntity;

  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntitySummonPet; }
  ActorEntityType ActorType() const override { return ActorEntityType::eSummonPet; }
  uint32_t GetSkillByIdx(uint32_t idx) const override { return idx < m_skillIDList.size() ? m_skillIDList[idx] : 0; }
  // A summon has one AI for each number of skills.
  uint32_t GetAITaskID() const override;
  bool CanIgnoreBox() const override { return false; }
  bool CanIgnoreWater() const override { return false; }
  void SetOwnerEntity(PlayerEntity& player) override;

  // The awakened model, if it has one.
  uint32_t GetModelID() const;

 private:
  bool OnCreate(const ActorEntityCreateData& createData) override;
  bool OnInitActorAttr() override;
  bool OnEnterMap() override;
  void OnDestroy() override;

  const PlayerSummonElemData& Summon() const { return *CreateData.m_summonData; }
  void OnSummonTimeOut();

  std::vector<uint32_t> m_skillIDList;
  FTimer m_summonTimer;
};

}  // namespace BattleCore
