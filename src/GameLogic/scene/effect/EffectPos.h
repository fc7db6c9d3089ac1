// Where an effect is to be: at a dummy point of an actor, for as long as the actor has that point.
#pragma once

#include <optional>

#include "BattleCore/combat/display/DummyPoint.h"
#include "Engine/Scene/Transform.h"
#include "GameBase/EngineNames.h"

namespace BattleCore {
struct SkillDummyParam;
}

namespace TzGame {

class GameActor;

struct EffectVisualDummyParam {
  static EffectVisualDummyParam From(const BattleCore::SkillDummyParam& skillParam);

  BattleCore::DummyPoint m_pos = BattleCore::DummyPoint::DM_ACTOR_S_BREAST;
  Vector3 m_posOffset = {};  // in the dummy's own space
};

// A plain value; by default it has no position.
class EffectPos {
 public:
  struct Placement {
    Vector3 position;
    Quaternion rotation;
  };

  EffectPos() = default;
  EffectPos(const GameActor& actor, EffectVisualDummyParam dummyParam);
  EffectPos(const GameActor& actor, const BattleCore::SkillDummyParam& dummyParam);
  // An unknown name is reported, and gives no position.
  EffectPos(const GameActor& actor, std::string_view dummyName, Vector3 offset = {});
  // Bound to no actor.
  explicit EffectPos(Vector3 worldPosition) : m_dmParam({.m_posOffset = worldPosition}) {}

  // Null once the actor is gone, and while its model lacks the point.
  Transform* TryGetDummy() const;
  std::optional<Vector3> GetWorldPos() const;
  std::optional<Placement> GetWorldPosRot() const;

 private:
  bool m_isActorPos = false;
  Ref<const GameActor> m_target;
  std::optional<EffectVisualDummyParam> m_dmParam;
};

namespace EffectUtil {

// Null for an unknown name, and for a point that the actor lacks.
Transform* GetDummyPointTransform(const GameActor& actor, std::string_view dummyName);
// The actor's own position where there is no such point.
Vector3 GetDummyPointPosition(const GameActor& actor, std::string_view dummyName);
// Zero without a transform.
Vector3 GetEffectPos(const Transform* dmTrans, const EffectVisualDummyParam& param);

}  // namespace EffectUtil

}  // namespace TzGame
