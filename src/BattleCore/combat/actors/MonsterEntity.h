// A monster or boss, made from the row of the creation data's m_monsterID.
#pragma once

#include <span>

#include "BattleCore/combat/actors/MonsterAttributes.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/FTimer.h"
#include "GameProto/BattleCore/MonsterCfg.h"

namespace BattleCore {

class AICmpt;
struct MonsterTransformConfig;

// When its HP enter the band of one of its transformation rows, it takes on that row's AI, skills and buffs.
class MonsterEntity final : public ActorEntity {
 public:
  using ActorEntity::ActorEntity;

  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityMonster; }
  ActorEntityType ActorType() const override { return ActorEntityType::eMonster; }
  uint32_t GetSkillByIdx(uint32_t idx) const override;
  uint32_t GetAITaskID() const override;
  bool IsBoss() const override { return m_cfg->IsBoss == 1; }
  bool IsWorldBoss() const override { return m_cfg->IsWorldBoss == 1; }
  bool CanIgnoreBox() const override { return m_cfg->IgnoreBox == 1; }
  bool CanIgnoreWater() const override { return m_cfg->IgnoreWater == 1; }
  void OnCheckHpPercentChange() override;
  HpReport* LastHpReport() override { return &m_bossReport; }

  const MonsterCfg& Cfg() const { return *m_cfg; }
  uint32_t GetAttachSkill() const { return m_cfg->AttachSkill; }

  // Its AI in the skill editor.
  uint32_t EditorAiID = 0;

 private:
  bool OnCreate(const ActorEntityCreateData& createData) override;
  bool OnInitActorAttr() override;
  void SetInitHP() override;
  bool OnEnterMap() override;
  void AfterCreated() override;
  void OnDestroy() override;

  void SetMoveAgentParam();
  void Transform(const MonsterTransformConfig& form);

  const MonsterCfg* m_cfg = nullptr;
  MonsterAttributes m_attributes;
  std::span<const MonsterTransformConfig* const> m_transformConfigs;
  const MonsterTransformConfig* m_curTransCfg = nullptr;
  AICmpt* m_curAICmpt = nullptr;
  HpReport m_bossReport;
  FTimer m_selfDiedTimer;
};

}  // namespace BattleCore
