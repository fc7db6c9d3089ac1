// A bolt of lightning that jumps from enemy to enemy, one node at a time, and strikes each when it arrives.
#pragma once

#include "BattleCore/combat/bullets/BounceTargets.h"
#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/bullets/RepeatHitGuard.h"
#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/combat/display/SkillElemLightChain.h"
#include "BattleCore/combat/skills/SkillTriggleShootData.h"
#include "QorProtoBase/Delegate.h"

namespace BattleCore {

// The chain's visual binds these when it is created. Nodes are numbered from 1.
struct LightChainVisualInterface {
  Delegate<void()> CreateStartEffect;
  Delegate<void(uint32_t nodeId, const TSVector& startPos)> CreateLightNode;
  Delegate<void(uint32_t nodeId, const TSVector& endPos)> UpdateNodePos;

  void Clear() { *this = {}; }
};

class LightChainBullet final : public Bullet {
 public:
  static constexpr const char* kName = "LightChainBullet";

  bool Create(const CreateBulletBaseParam& base, const CreatLightChainBulletParam& param);
  const SkillElemLightChain& ElemData() const { return *m_elemData; }
  // The fire point, which may follow an actor.
  const TSVector& StartPos() const { return m_startPos; }

  bool Update(FP nowTime, FP deltaTime) override;
  void SelfDestroy() override;
  std::string Name() const override { return kName; }
  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityLightChainBullet; }

  LightChainVisualInterface VisualInter;

 private:
  enum class ChainBulletStatus { WaitFly, Flying, FlyReached, FlyDestroy };

  struct LightChainNode {
    uint32_t id = 0;
    FP createTime{};
    TSVector startPos{};
    ActorEntity* target = nullptr;
  };

  void OnDestroy() override { VisualInter.Clear(); }
  const SkillLightChainData& ChainData() const { return m_elemData->m_chainData; }
  void SetStatus(ChainBulletStatus status);
  bool BindPosition(const TSVector& initPos);
  void SetStartPos(const ActorEntity& anchor);
  void UpdateWaitFly(FP nowTime);
  ActorEntity* ChooseFirstTarget();
  void StartNewNode(const TSVector& startPos, ActorEntity* target);
  void UpdateFlying(FP nowTime);
  void HitTarget(ActorEntity* actor, const TSVector& direction);

  const SkillElemLightChain* m_elemData = nullptr;
  ChainBulletStatus m_status = ChainBulletStatus::WaitFly;
  FP m_statusTime;
  TSVector m_startPos;
  ActorEntity* m_bindActor = nullptr;
  ActorEntity* m_lockTarget = nullptr;
  ActorEntity* m_firstSelectActor = nullptr;
  // The jump that is under way; earlier ones live on only in the visual.
  LightChainNode m_node;
  BounceTargets m_bounceTargets;
  RepeatHitGuard m_hitGuard;
  DamageInfo m_damageInfo;
  SkillTriggleShootData m_shootData;
};

}  // namespace BattleCore
