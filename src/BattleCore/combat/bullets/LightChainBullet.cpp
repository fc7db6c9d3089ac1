/*
 * Drives the chain through its states by the battle's time: a delay, a flight from node to node, a
 * pause after the last arrival, and the end. Create fixes the start point and must succeed before
 * Update is of use. Each arrival strikes the target and then looks for the next one, which becomes
 * a new node starting where the last one ended. m_bounceTargets remembers the targets across
 * nodes, and the visual follows through the VisualInter delegates.
 */
#include "BattleCore/combat/bullets/LightChainBullet.h"

#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/EntityDummyPoint.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

TSVector BreastOf(const ActorEntity& actor) {
  return actor.DmPoint->GetDummyPosition(SkillCoreDummyPoint::DM_ACTOR_S_BREAST);
}

}  // namespace

bool LightChainBullet::Create(const CreateBulletBaseParam& base, const CreatLightChainBulletParam& param) {
  m_elemData = param.elemData;
  BaseCreate(base, m_elemData->m_impactData);
  m_damageInfo.sourceType = DamageSourceType::SourceLightChain;
  m_bindActor = nullptr;
  m_lockTarget = param.target;
  m_firstSelectActor = param.firstSelectActor;
  // The id falls back to 0, so the first node gets number 1, which the reflect count in
  // UpdateFlying relies on.
  m_node = {};
  m_bounceTargets.Clear();
  m_hitGuard = {};
  // Needs the shooter from BaseCreate, and fails before a visual exists.
  if (!BindPosition(param.initPos)) return false;

  SetStatus(ChainBulletStatus::WaitFly);
  // The visual binds the delegates while it is created, so the start effect can be asked for only
  // afterwards.
  CreateVisual();
  VisualInter.CreateStartEffect();
  return true;
}

void LightChainBullet::SelfDestroy() { Context().Pool<LightChainBullet>().Free(this); }

// Stamps the time of the change; the start delay and the lifetime after the last arrival are both
// measured from it.
void LightChainBullet::SetStatus(ChainBulletStatus status) {
  m_status = status;
  m_statusTime = Context().time;
}

// A chain from a hit point needs no anchor. The other types need a living one, and Create fails
// without it.
bool LightChainBullet::BindPosition(const TSVector& initPos) {
  const SkillLightChainPosition& position = ChainData().m_position;
  if (position.m_type == SkillElemPositionType::FromHitPoint) {
    m_startPos = initPos;
    return true;
  }

  const bool isFromTarget = position.m_type == SkillElemPositionType::FromTarget;
  ActorEntity* anchor = isFromTarget ? m_lockTarget : m_shooter.caster;
  if (!alive(anchor)) {
    BLogger::Error("LigthChain 无效的目标接口, sKillId[{0}]", SkillId());
    return false;
  }
  // The target that the chain springs from counts as visited before the first search.
  if (isFromTarget) m_bounceTargets.Visit(anchor);
  // Without FollowActor the start stays where the anchor stood at creation.
  if (position.m_moveType == SkillLightChainPosMoveType::FollowActor) m_bindActor = anchor;
  SetStartPos(*anchor);
  return true;
}

void LightChainBullet::SetStartPos(const ActorEntity& anchor) {
  const SkillLightChainPosition& position = ChainData().m_position;
  m_startPos = position.m_type == SkillElemPositionType::FromTarget
                   ? BreastOf(anchor)
                   : anchor.DmPoint->GetDummyPosition(position.m_shootPoint, position.m_posOffset);
}

// A chain runs by the battle's clock, so nothing slows it down.
bool LightChainBullet::Update(FP nowTime, FP /*deltaTime*/) {
  if (!GetCaster()) return false;
  switch (m_status) {
    case ChainBulletStatus::WaitFly: UpdateWaitFly(nowTime); break;
    case ChainBulletStatus::Flying: UpdateFlying(nowTime); break;
    case ChainBulletStatus::FlyReached:
      // The end takes one more tick: this one only changes the status, and the next Update returns
      // false.
      if (m_statusTime + ChainData().m_lifeTime < nowTime) SetStatus(ChainBulletStatus::FlyDestroy);
      break;
    case ChainBulletStatus::FlyDestroy: return false;
  }
  return true;
}

void LightChainBullet::UpdateWaitFly(FP nowTime) {
  if (nowTime < m_statusTime + ChainData().m_delayMove) return;
  ActorEntity* target = ChooseFirstTarget();
  if (ActorEntityHelper::IsDied(target)) {
    SetStatus(ChainBulletStatus::FlyDestroy);
    return;
  }
  StartNewNode(m_startPos, target);
  SetStatus(ChainBulletStatus::Flying);
}

// An actor selected beforehand wins over both the lock target and the random search.
ActorEntity* LightChainBullet::ChooseFirstTarget() {
  if (alive(m_firstSelectActor)) return m_firstSelectActor;
  const SkillLightChainPosition& position = ChainData().m_position;
  if (position.m_targetType != SkillLightChainFireTarget::RandomTarget) return m_lockTarget;
  return m_bounceTargets.FindNext(Context(), TargetSide(), m_startPos, position.m_chainFirstSelectDist, nullptr);
}

void LightChainBullet::StartNewNode(const TSVector& startPos, ActorEntity* target) {
  m_bounceTargets.Visit(target);
  // The right side is built from the old node before it is replaced, so the ids rise by one with
  // each jump.
  m_node = {.id = m_node.id + 1, .createTime = Context().time, .startPos = startPos, .target = target};
  VisualInter.CreateLightNode(m_node.id, startPos);
}

// A target that dies on the way is still reached, and the chain goes on from it.
void LightChainBullet::UpdateFlying(FP nowTime) {
  // Moves only the fire point; the node under way keeps the start that it was created with.
  if (alive(m_bindActor)) SetStartPos(*m_bindActor);
  ActorEntity* target = m_node.target;
  if (!alive(target)) {
    SetStatus(ChainBulletStatus::FlyDestroy);
    return;
  }

  const SkillLightChainData& data = ChainData();
  // With a node time of 0.5, progress is 0.4 after 0.2. A time close to zero counts as arrived at
  // once, which also avoids dividing by it.
  const FP progress =
      data.m_moveNodeTime > FP::EN4 ? TSMath::Min((nowTime - m_node.createTime) / data.m_moveNodeTime, 1) : FP::One;
  // Taken anew each tick, so the bolt follows a moving target.
  const TSVector aim = BreastOf(*target);
  VisualInter.UpdateNodePos(m_node.id, TSVector::Lerp(m_node.startPos, aim, progress));
  if (progress < 1) return;

  // A hit that the guard refuses does not end the chain; the search for the next target goes on
  // regardless.
  if (m_hitGuard.TryHit(target, nowTime, m_elemData->m_impactData.m_impcatMinInteravl)) {
    HitTarget(target, aim - m_node.startPos);
  }

  ActorEntity* next = nullptr;
  // The count covers the first target too: with 3, nodes 1 and 2 may jump on and node 3 is the
  // last. With 0 or 1 only the first target is reached.
  if (m_node.id < data.m_reflectCount) {
    const FP reach = data.m_position.m_chainReflectDistance;
    next = m_bounceTargets.FindNext(Context(), TargetSide(), target->Position(), reach, target);
  }
  if (next) {
    StartNewNode(aim, next);
  } else {
    SetStatus(ChainBulletStatus::FlyReached);
  }
}

void LightChainBullet::HitTarget(ActorEntity* actor, const TSVector& direction) {
  if (actor->IsDied()) return;

  // Without damage the shoot event is still sent, with a null record, and nothing is applied.
  DamageInfo* damage = m_shooter.DealsDamage() ? &m_damageInfo : nullptr;
  if (damage) m_shooter.CalculateDamage(actor, {.damage = m_elemData->m_impactData.m_damageRatio}, *damage);
  m_shootData.Set(actor, m_shooter.ShootId(), direction, damage);
  m_shooter.TriggerShootEvent(m_shootData);
  if (!damage) return;
  damage->impactDir = direction;
  m_shooter.ApplyDamage(actor, *damage);
}

}  // namespace BattleCore
