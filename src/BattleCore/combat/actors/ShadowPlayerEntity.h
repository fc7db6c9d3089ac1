// A player's spirit, which takes his shape and weapon and repeats what he does a moment later.
// Its creation data carry his m_playerParam.
#pragma once

#include "BattleCore/combat/actors/CompanionEntity.h"
#include "BattleCore/combat/actors/RoleLoadout.h"

namespace BattleCore {

class ShadowActionCtrlCmpt;

class ShadowPlayerEntity final : public CompanionEntity {
 public:
  using CompanionEntity::CompanionEntity;

  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityShadowPlayer; }
  ActorEntityType ActorType() const override { return ActorEntityType::eShadowPlayer; }
  uint32_t GetSkillByIdx(uint32_t) const override { return m_mainSkill.id; }
  uint32_t GetAITaskID() const override;
  void SetOwnerEntity(PlayerEntity& player) override;

  ShadowActionCtrlCmpt& ActionCtrlCmpt() const { return *m_actionCtrlCmpt; }

 private:
  bool OnCreate(const ActorEntityCreateData& createData) override;
  bool OnInitActorAttr() override;
  bool OnEnterMap() override;
  void AfterCreated() override;

  const PlayerCreateParam& Role() const { return *CreateData.m_playerParam; }
  void ProcessSpiritSkills();
  void ProcessSpiritStar();
  void ProcessSpiritSkillEffect(int32_t effectId);

  MainSkill m_mainSkill;
  ShadowActionCtrlCmpt* m_actionCtrlCmpt = nullptr;
};

}  // namespace BattleCore
