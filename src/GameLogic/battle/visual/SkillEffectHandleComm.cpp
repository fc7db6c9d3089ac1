/*
 * Creates a skill element's effect in the way that its position mode asks for. The three public
 * methods serve the caster, a target and a hit point, and each gives 0 for a mode that is not its
 * own, so the mode decides which call has a result. They work out the rotation and pass on to one
 * of two ends: an effect fixed in the world, or one that follows an actor. Both ends pick the
 * variant themselves, so it is chosen afresh for each effect.
 */
#include "GameLogic/battle/visual/SkillEffectHandleComm.h"

#include <array>

#include "Engine/Math/Random.h"
#include "GameBase/scene/DTransform.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/effect/EffectPos.h"
#include "GameLogic/scene/effect/EffectSys.h"

namespace TzGame {

using BattleCore::SkillEffectDir;
using BattleCore::SkillEffectInfo;
using BattleCore::SkillEffectPosMode;

uint64_t SkillEffectHandleComm::CreateCasterEffect(GameActor* caster) const {
  if (!caster) return 0;
  const bool turnsWithCaster = m_element.m_position.m_dirType == SkillEffectDir::DIR_AS_CASTER;
  const Quaternion rotation = turnsWithCaster ? caster->Rotation() : Quaternion();
  const Vector3 position = caster->Position();
  switch (PosMode()) {
    using enum BattleCore::SkillEffectPosMode;
    case SKILL_EFFECT_CASTER_POS: return CreateDummyEffect(caster, *caster, rotation);
    case SKILL_EFFECT_FOLLOW_CASTER: return CreateActorFollowEffect(*caster, rotation);
    // Keeps the caster's height and depth but moves to the middle across the map: a caster at (3,
    // 1, 20) gives (0, 1, 20) here and (0, 1, 0) in the next mode. Neither of the two takes on the
    // caster's rotation.
    case SKILL_EFFECT_CASTER_CENTER_POS: return CreateWorldPosEffect(caster, {0, position.y, position.z}, {});
    case SKILL_EFFECT_MAP_CENTER_POS: return CreateWorldPosEffect(caster, {0, position.y, 0}, {});
    default: return 0;
  }
}

uint64_t SkillEffectHandleComm::CreateTargetEffect(const GameActor* caster, GameActor& target, uint32_t skillId) const {
  // GetTargetRotation reads the caster's position for this direction, so it needs him; the other
  // directions do without.
  if (!caster && m_element.m_position.m_dirType == SkillEffectDir::DIR_CASTER_TO_TARGET) return 0;
  const Quaternion rotation = GetTargetRotation(caster, target);
  if (PosMode() == SkillEffectPosMode::SKILL_EFFECT_FOLLOW_TARGET) return CreateActorFollowEffect(target, rotation);
  if (PosMode() != SkillEffectPosMode::SKILL_EFFECT_TARGET_POS) return 0;
  // Logged here, where the skill's number is known; CreateDummyEffect then finds no point either
  // and gives 0.
  if (!target.GetDummyPoint(DummyParam().m_pos)) {
    DLogger::Error("SkillId[{0}] target[{1}] effect failed, find dummy failed: {2}", skillId, target.GetActorName(),
                   EnumName(DummyParam().m_pos));
  }
  return CreateDummyEffect(caster, target, rotation);
}

uint64_t SkillEffectHandleComm::CreateHitEffect(const GameActor* caster, Vector3 hitPos, Vector3 hitNormal) const {
  if (PosMode() != SkillEffectPosMode::SKILL_EFFECT_HIT_POS) return 0;
  // The normal counts for this direction alone; with another one the effect keeps the unturned
  // rotation.
  const bool facesAway = m_element.m_position.m_dirType == SkillEffectDir::DIR_HIT_NORMAL;
  return CreateWorldPosEffect(caster, hitPos, facesAway ? Quaternion::LookRotation(hitNormal) : Quaternion());
}

// By the scene's chance and not the battle's, so two players may see different ones. The fifth is never shown.
const SkillEffectInfo* SkillEffectHandleComm::SelectEffectInfo() const {
  std::array<const SkillEffectInfo*, 4> variants = {&m_element.m_effectInfo, &m_element.m_effectInfo2,
                                                    &m_element.m_effectInfo3, &m_element.m_effectInfo4};
  // Moves the variants that have a path to the front and returns the leftover tail. If only the
  // first and third have one, they end up in slots 0 and 1, the tail holds 2, and the count is 4 -
  // 2 = 2. What the tail points to is unspecified, so the index must stay below the count.
  const auto unused = std::ranges::remove_if(variants, [](const auto* info) { return info->m_templatePath.empty(); });
  const auto count = static_cast<int>(variants.size() - unused.size());
  return count > 0 ? variants[static_cast<size_t>(Random::Range(0, count))] : nullptr;
}

float SkillEffectHandleComm::GetEffectTime(const SkillEffectInfo& info) const {
  return info.m_lifeTime > 0 ? info.m_lifeTime.AsFloat() : m_mustLifeTime;
}

BattleCore::SkillDummyParam SkillEffectHandleComm::DummyParam() const {
  return m_element.m_position.m_dummyParam.value_or(BattleCore::SkillDummyParam());
}

Quaternion SkillEffectHandleComm::GetTargetRotation(const GameActor* caster, const GameActor& target) const {
  if (m_element.m_position.m_dirType == SkillEffectDir::DIR_AS_TARGET) return target.Rotation();
  // Directions that make no sense for a target, such as the caster's own, end here unturned.
  if (m_element.m_position.m_dirType != SkillEffectDir::DIR_CASTER_TO_TARGET) return {};
  return Quaternion::LookRotation(DTransform::GetXZForward(target.Position(), caster->Position()));
}

uint64_t SkillEffectHandleComm::CreateWorldPosEffect(const GameActor* caster, Vector3 position,
                                                     Quaternion rotation) const {
  const SkillEffectInfo* info = SelectEffectInfo();
  if (!info) return 0;
  return EffectSys::Instance().CreateWorldPosEffect(
      info->m_templatePath, position, rotation,
      {.scale = info->m_scale.AsFloat(),
       .duration = GetEffectTime(*info),
       .delayDestroy = info->m_delayDestroyTime.AsFloat(),
       .delayShowTime = info->m_delayShowTime.AsFloat(),
       .numLimit = {EffectNumLimitType::SkillEffect, caster && caster->IsBoss()}});
}

uint64_t SkillEffectHandleComm::CreateDummyEffect(const GameActor* caster, const GameActor& owner,
                                                  Quaternion rotation) const {
  // The point is looked up on the owner and its place is taken once, so the effect stays behind
  // when the owner moves. The caster matters only for the limit.
  const Transform* dummy = owner.GetDummyPoint(DummyParam().m_pos);
  if (!dummy) return 0;
  return CreateWorldPosEffect(caster, EffectUtil::GetEffectPos(dummy, EffectVisualDummyParam::From(DummyParam())),
                              rotation);
}

// Hands over the actor and his dummy point instead of a finished position, so that the effect can
// move along. Here the followed actor, not the caster, decides about the limit on effects.
uint64_t SkillEffectHandleComm::CreateActorFollowEffect(GameActor& actor, Quaternion rotation) const {
  const SkillEffectInfo* info = SelectEffectInfo();
  if (!info || !actor.GetDummyPoint(DummyParam().m_pos)) return 0;
  return EffectSys::Instance().CreateFollowingEffect(
      info->m_templatePath, EffectPos(actor, DummyParam()), rotation,
      {.scale = info->m_scale.AsFloat(),
       .duration = GetEffectTime(*info),
       .delayDestroy = info->m_delayDestroyTime.AsFloat(),
       .syncRot = m_element.m_position.m_syncRotateWithDummy,
       .numLimit = {EffectNumLimitType::SkillEffect, actor.IsCtrlActor}});
}

}  // namespace TzGame
