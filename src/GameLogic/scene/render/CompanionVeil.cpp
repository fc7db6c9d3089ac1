/*
 * Sets how visibly a companion is drawn, by its offset from its master. Each update works out a
 * wanted presence, moves the stored one toward it by a limited step, and writes a changed value to
 * the materials through the actor's ShaderSelector. The selector reaches only the parts it holds
 * at that moment, so a part that comes later gets the stored value in the ShaderReady handler.
 */
#include "GameLogic/scene/render/CompanionVeil.h"

#include <algorithm>
#include <cmath>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/render/ShaderSelector.h"

namespace TzGame {
namespace {

constexpr float kChangePerSecond = 5;

// A spirit is as large as his master, whose steps he repeats.
float PresenceOfSpirit(Vector3 fromMaster) {
  // Height does not count. A ground distance of 0.15 or less gives 0, 0.625 gives 0.5, and 1.1 or
  // more gives 1.
  constexpr float kHidden = .15f, kWhole = 1.1f;
  return std::clamp((std::hypot(fromMaster.x, fromMaster.z) - kHidden) / (kWhole - kHidden), 0.f, 1.f);
}

// The camera looks along +z, so what is nearer to it covers him.
float PresenceOfBeast(Vector3 fromMaster) {
  constexpr float kHalfWidth = .8f, kNearest = .1f, kFarthest = -1.1f, kVeiled = .4f;
  const bool isBeforeHim = std::abs(fromMaster.x) < kHalfWidth && fromMaster.z < kNearest && fromMaster.z > kFarthest;
  return isBeforeHim ? kVeiled : 1;
}

}  // namespace

void CompanionVeil::Awake() {
  OwnActor().Event.ShaderReady += Bind<&CompanionVeil::Apply>(this);
  RequestLoopUpdate();
}

void CompanionVeil::Update() {
  const GameActor* master = ActorManager::Instance().GetActorByEntity(OwnActor().BindEntity->GetOwnerEntity());
  if (!master) return;
  const Vector3 fromMaster = OwnActor().Position() - master->Position();
  const bool isSpirit = OwnActor().GetActorType() == ActorType::eShadowPlayer;
  const float wanted = isSpirit ? PresenceOfSpirit(fromMaster) : PresenceOfBeast(fromMaster);
  const float step = kChangePerSecond * GameTime::deltaTime;
  // With a frame of 0.02 seconds the step is 0.1, so a beast that comes before him goes from 1 to
  // 0.9 first and reaches 0.4 some frames later.
  const float presence = std::clamp(wanted, m_presence - step, m_presence + step);
  // Within one step of the goal the clamp returns the goal itself, so the exact comparison holds
  // from then on and the materials are left alone.
  if (std::exchange(m_presence, presence) == presence) return;
  OwnActor().GetCmpt<ShaderSelector>()->SetAllMatFloatVal(ShaderParamDefine::Presence, m_presence);
}

void CompanionVeil::Apply(ModelType part) {
  OwnActor().GetCmpt<ShaderSelector>()->SetMatValue(part, ShaderParamDefine::Presence, m_presence);
}

}  // namespace TzGame
