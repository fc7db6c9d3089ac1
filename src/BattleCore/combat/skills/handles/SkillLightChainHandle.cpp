/*
 * Fires one light chain bullet per shot, or one per matching enemy, once at the start and then on
 * a loop timer if a sequence is configured. OnStart and every timer step go through Fire, which
 * checks the locked target and hands over to CreateBullet. That method is static and works from
 * its arguments alone, so it can also fire chains without a handle. The step counter belongs to
 * the handle and ends the timer; OnStop ends it sooner.
 */
#include "BattleCore/combat/skills/handles/SkillLightChainHandle.h"

#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/skills/ActorSearch.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

// Chains are never told of a hit point: for them it is the world's origin.
TSVector SearchCenter(SkillElemPositionType type, const ActorEntity& caster, const ActorEntity* target) {
  TSVector center;
  if (type == SkillElemPositionType::FromCaster) center = caster.Position();
  if (type == SkillElemPositionType::FromTarget) center = target->Position();
  center.y = MoveUtil::GroundHeight;
  return center;
}

// In list order, not by distance; dead enemies use up a chain too.
void CreateParallelChains(const CreateBulletBaseParam& base, CreatLightChainBulletParam param,
                          const ActorEntity* ignored) {
  const SkillLightChainPosition& position = param.elemData->m_chainData.m_position;
  // SearchCenter reads the target's position without a check, so a search around a target that is
  // null has to end here.
  if (position.m_type == SkillElemPositionType::FromTarget && !param.target) return;
  const TSVector center = SearchCenter(position.m_type, *base.caster, param.target);
  const FP reach = position.m_chainFirstSelectDist;

  BattleContext& context = base.caster->Context();
  int32_t count = 0;
  for (auto& enemies = ListActors(context, ActorEntityHelper::GetEnemySide(base.caster)); enemies.MoveNext();) {
    ActorEntity* enemy = enemies.Current();
    if (same(enemy, ignored)) continue;
    // Squares are compared, so no root is needed: a reach of 5 lets through squared distances up
    // to 25. A reach of zero or less means no limit on distance.
    if (reach > 0 && TSVector::DistanceSquare(enemy->Position(), center) > reach * reach) continue;
    // The parameter is this function's own copy, so each round only replaces the first actor and
    // keeps the rest.
    param.firstSelectActor = enemy;
    context.bulletMgr->CreateLightChainBullet(base, param);
    // Tested after a bullet is made, so a maximum of 2 returns after the second. The count starts
    // at 1 here, so a maximum of zero or less never matches and every enemy in reach gets a chain.
    if (++count == position.m_maxSelectTargetCount) return;
  }
}

}  // namespace

std::string_view SkillLightChainHandle::CheckElementConfig(const SkillElemLightChain& element) {
  return element.m_chainData.m_position.m_type == SkillElemPositionType::FromCaster ? "" : "只能caster类型的发射";
}

void SkillLightChainHandle::CreateBullet(const CreateBulletBaseParam& base, const SkillElemLightChain& element,
                                         ActorEntity* target, const ActorEntity* ignored) {
  const CreatLightChainBulletParam param{.elemData = &element, .target = target};
  const SkillLightChainPosition& position = element.m_chainData.m_position;
  // Both settings must agree before enemies are searched. In any other combination a single bullet
  // is made, with no first actor chosen here and the ignored actor left unused.
  if (position.m_selectTargetMode == SkillLightChainSelectTargetMode::Parallel &&
      position.m_targetType == SkillLightChainFireTarget::RandomTarget) {
    CreateParallelChains(base, param, ignored);
  } else {
    base.caster->Context().bulletMgr->CreateLightChainBullet(base, param);
  }
}

void SkillLightChainHandle::OnStart() {
  Fire();
  const SkillLightChainData& data = m_elemData.m_chainData;
  // The shot above is not part of the sequence count: a count of 3 gives one shot now and three
  // from the timer, four in all.
  if (data.m_seqTimeBulletNum < 1) return;
  m_sequenceTimer.StartLoop(Context(), "LightChainHandle", data.m_seqTimeBulletInterval,
                            [this] { FireNextInSequence(); });
}

void SkillLightChainHandle::Fire() {
  const bool needsTarget = m_elemData.m_chainData.m_position.m_targetType == SkillLightChainFireTarget::SkillLockTarget;
  // Only a locked target has to be alive. The other kinds of fire pass the cast's target on as it
  // is, even if it is null or dead.
  if (needsTarget && ActorEntityHelper::IsDied(m_play.targetActor)) {
    BLogger::Error("Target Actor is died, SKillId: {0}", SkillId());
    return;
  }
  CreateBullet(BulletBase(), m_elemData, m_play.targetActor, nullptr);
}

void SkillLightChainHandle::FireNextInSequence() {
  Fire();
  // A step counts even when Fire gave up on a dead target, so the sequence keeps its length in
  // time.
  if (++m_sequenceSteps >= m_elemData.m_chainData.m_seqTimeBulletNum) m_sequenceTimer.Stop();
}

}  // namespace BattleCore
