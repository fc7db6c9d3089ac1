/*
 * Works out where an effect belongs each time it is asked, instead of storing a position that
 * could go stale. The actor constructors boil down to a target and a dummy param, while a bare
 * world position is kept in the same param without a target. GetWorldPosRot tells these cases
 * apart, and GetWorldPos only drops the rotation from its answer. The functions of EffectUtil do
 * the lookup by name and the step from dummy space to world space.
 */
#include "GameLogic/scene/effect/EffectPos.h"

#include "BattleCore/combat/display/AvatarDefine.h"
#include "BattleCore/combat/display/SkillVisualElements.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

EffectVisualDummyParam EffectVisualDummyParam::From(const BattleCore::SkillDummyParam& skillParam) {
  return {skillParam.m_pos, BattleCoreUtil::TsToVec(skillParam.m_posOffset)};
}

EffectPos::EffectPos(const GameActor& actor, EffectVisualDummyParam dummyParam)
    : m_isActorPos(true), m_target(actor), m_dmParam(dummyParam) {}

EffectPos::EffectPos(const GameActor& actor, const BattleCore::SkillDummyParam& dummyParam)
    : EffectPos(actor, EffectVisualDummyParam::From(dummyParam)) {}

EffectPos::EffectPos(const GameActor& actor, std::string_view dummyName, Vector3 offset) {
  const BattleCore::DummyPoint dummy = BattleCore::AvatarDefine::GetDummyPointByName(dummyName);
  if (dummy == BattleCore::DummyPoint::DM_NONE) {
    // Nothing is assigned here, so m_dmParam stays empty and GetWorldPosRot answers nullopt.
    DLogger::EditorFatal("Invalid dummy name: {0}", dummyName);
  } else {
    *this = EffectPos(actor, EffectVisualDummyParam{dummy, offset});
  }
}

// A target is set only together with m_dmParam, so the param holds a value whenever it is read
// here.
Transform* EffectPos::TryGetDummy() const { return m_target ? m_target->GetDummyPoint(m_dmParam->m_pos) : nullptr; }

std::optional<Vector3> EffectPos::GetWorldPos() const {
  const std::optional<Placement> placement = GetWorldPosRot();
  return placement ? std::optional(placement->position) : std::nullopt;
}

std::optional<EffectPos::Placement> EffectPos::GetWorldPosRot() const {
  if (!m_dmParam) return std::nullopt;
  // Without an actor m_posOffset is itself the world position, so it must not go through a
  // transform.
  if (!m_isActorPos) return Placement{m_dmParam->m_posOffset, {}};
  const Transform* dummy = TryGetDummy();
  if (!dummy) return std::nullopt;
  // The offset is carried through the dummy's transform, so it moves and turns with the dummy.
  return Placement{EffectUtil::GetEffectPos(dummy, *m_dmParam), dummy->Rotation()};
}

Transform* EffectUtil::GetDummyPointTransform(const GameActor& actor, std::string_view dummyName) {
  return actor.GetDummyPoint(BattleCore::AvatarDefine::GetDummyPointByName(dummyName));
}

Vector3 EffectUtil::GetDummyPointPosition(const GameActor& actor, std::string_view dummyName) {
  const Transform* dummy = GetDummyPointTransform(actor, dummyName);
  return dummy ? dummy->Position() : actor.Position();
}

Vector3 EffectUtil::GetEffectPos(const Transform* dmTrans, const EffectVisualDummyParam& param) {
  return dmTrans ? dmTrans->PointToWorld(param.m_posOffset) : Vector3();
}

}  // namespace TzGame
