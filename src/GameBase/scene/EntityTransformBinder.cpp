/*
 * Moves views and line ends towards their battle entities a little each frame. Sync sets a speed
 * from the remaining distance and enters the binder in a shared pool; the pool's Update then calls
 * UpdateTransformPos on each entry until it returns false. SyncInit skips all that and places
 * everything at once. Create comes first, and the entity is held by plain pointer, so it must live
 * until Destroy or the next Create.
 */
#include "GameBase/scene/EntityTransformBinder.h"

#include <utility>

#include "BattleCore/kernel/entity/EntityTransform.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Math/Slerp.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/services/DScriptBehaviour.h"

namespace TzGame {
namespace {

// Up to this many seconds a move counts as a jump, which also keeps the divisions by the smoothing
// time away from zero.
constexpr float kShortestSmoothing = 0.0001f;

Vector3 PositionOf(const BattleCore::EntityTransform& entity) { return BattleCoreUtil::TsToVec(entity.Position()); }
Vector3 SourceOf(const BattleCore::EntityTransform& entity) { return BattleCoreUtil::TsToVec(entity.SourcePosition()); }
Vector3 ScaleOf(const BattleCore::EntityTransform& entity) { return BattleCoreUtil::TsToVec(entity.Scale()); }
Quaternion RotationOf(const BattleCore::EntityTransform& entity) {
  return Quaternion::LookRotation(BattleCoreUtil::TsToVec(entity.Forward()));
}

// One frame's way; exactly the target once that is within reach.
Vector3 SmoothPos(Vector3 current, Vector3 target, float speed) {
  // With speed 5 and a frame of 0.02 s the step is 0.1, a tenth of the way when 1 unit is left.
  // Returning the target itself avoids a division by zero distance and lets callers test for
  // arrival with an exact comparison.
  const float step = speed * Clock::Delta();
  const Vector3 way = target - current;
  const float distance = way.Length();
  return distance <= step + kShortestDirection ? target : current + way * (step / distance);
}

}  // namespace

void IEntityTransformBinder::StartMoving() {
  // The flag keeps a binder in the list only once, however often it is aimed anew during a move.
  if (!std::exchange(m_inPool, true)) EntityTransformBinderPool::Moving().push_back(this);
}

void IEntityTransformBinder::StopMoving() {
  if (std::exchange(m_inPool, false)) std::erase(EntityTransformBinderPool::Moving(), this);
}

std::vector<IEntityTransformBinder*>& EntityTransformBinderPool::Moving() {
  // The list is never deleted, so a binder destroyed late in the program's shutdown can still take
  // itself out.
  static auto& moving = *new std::vector<IEntityTransformBinder*>;
  return moving;
}

void EntityTransformBinderPool::Update() {
  // The flag holds each result first and the finished ones are erased afterwards. No other binder
  // may start or stop during this loop, for instance from a change callback, as that would alter
  // the list being walked.
  for (IEntityTransformBinder* binder : Moving()) binder->m_inPool = binder->UpdateTransformPos();
  std::erase_if(Moving(), [](const IEntityTransformBinder* binder) { return !binder->m_inPool; });
}

void EntityTransformBinder::Create(const BattleCore::EntityTransform& entityTrans, float smoothSeconds) {
  m_entityTrans = &entityTrans;
  m_smoothDurTime = smoothSeconds;
}

void EntityTransformBinder::AddTrans(Transform& trans) {
  m_listTrans.emplace_back(trans);
  SyncInit();
}

void EntityTransformBinder::RmvTrans(Transform& trans) { std::erase(m_listTrans, &trans); }

void EntityTransformBinder::Destroy() {
  StopMoving();
  // The callback goes too, so it must be set again after the next Create.
  m_chgCallBack = {};
  m_listTrans.clear();
  m_entityTrans = nullptr;
}

void EntityTransformBinder::SyncInit() {
  if (m_listTrans.empty() || !m_entityTrans) return;
  SetTransformPos(PositionOf(*m_entityTrans), RotationOf(*m_entityTrans), ScaleOf(*m_entityTrans));
}

void EntityTransformBinder::Sync() {
  if (m_listTrans.empty() || !m_listTrans.front() || !m_entityTrans) return;
  if (m_smoothDurTime <= kShortestSmoothing) return SyncInit();
  // The distance is taken from the first view, which all others follow. 3 units in 0.15 s give a
  // speed of 20. Each new Sync measures again from where the view is by then.
  m_smoothPosSpeed = (PositionOf(*m_entityTrans) - m_listTrans.front()->Position()).Length() / m_smoothDurTime;
  // Starting one frame back makes a step in this same frame already blend by one frame's share
  // instead of by nothing.
  m_smoothStartTime = Clock::Now() - Clock::Delta();
  StartMoving();
}

bool EntityTransformBinder::UpdateTransformPos() {
  if (m_listTrans.empty() || !m_listTrans.front()) return false;
  const Transform& lead = *m_listTrans.front();
  const Vector3 target = PositionOf(*m_entityTrans);
  const Vector3 position = SmoothPos(lead.Position(), target, m_smoothPosSpeed);
  const auto blend = static_cast<float>((Clock::Now() - m_smoothStartTime) / m_smoothDurTime);
  // Rotation and scale are finished by now and are set exactly, but the position may still need a
  // few frames, so it alone decides whether the move goes on.
  if (blend >= 1) {
    SetTransformPos(position, RotationOf(*m_entityTrans), ScaleOf(*m_entityTrans));
    return position != target;
  }
  // Each blend starts from the lead's present state, not from that at the start. With shares of
  // 0.2 and then 0.4, 0.8 and then 0.48 of the turn is left, so it is fast at first and slows
  // down.
  SetTransformPos(position, Slerp(lead.Rotation(), RotationOf(*m_entityTrans), blend),
                  Slerp(lead.LocalScale(), ScaleOf(*m_entityTrans), blend));
  return true;
}

void EntityTransformBinder::SetTransformPos(Vector3 position, Quaternion rotation, Vector3 scale) {
  for (Transform* trans : m_listTrans) {
    if (!trans) continue;
    trans->SetPosition(position);
    trans->SetLocalRotation(rotation);
    trans->SetLocalScale(scale);
  }
  // Runs once per placing, after all views have moved, so the callback sees none of them in its
  // old place.
  m_chgCallBack();
}

void EntityTransformBinder::SetTransformPos(Vector3 localPosition) {
  for (Transform* trans : m_listTrans) {
    if (trans) trans->SetLocalPosition(localPosition);
  }
  m_chgCallBack();
}

void LineRenderTransformBinder::Create(const BattleCore::EntityTransform& entityTrans, float smoothSeconds) {
  // The other Create clears the entity, so the pointer can only be set after it.
  Create(SourceOf(entityTrans), PositionOf(entityTrans), smoothSeconds);
  m_entityTrans = &entityTrans;
}

void LineRenderTransformBinder::Create(Vector3 sourcePos, Vector3 destPos, float smoothSeconds) {
  m_entityTrans = nullptr;
  // Shown and target start out equal, so nothing moves until an end is aimed elsewhere.
  m_source = {sourcePos, sourcePos};
  m_dest = {destPos, destPos};
  m_smoothDurTime = smoothSeconds;
  m_created = true;
}

void LineRenderTransformBinder::AddTrans(Transform& trans) {
  ILineRenderController* controller = DScriptBehaviour::GetLineRenderCmpt(&trans.Object(), /*includeChild=*/true);
  if (!controller) return;
  m_listTrans.push_back({trans, controller});
  // Also without an entity, or a reused line would show its last ends for a frame.
  m_entityTrans ? SyncInit() : Show();
}

void LineRenderTransformBinder::RmvTrans(Transform& trans) {
  std::erase_if(m_listTrans, [&trans](const Line& line) { return line.trans == &trans; });
}

void LineRenderTransformBinder::Destroy() {
  StopMoving();
  m_listTrans.clear();
  m_entityTrans = nullptr;
  m_created = false;
}

void LineRenderTransformBinder::SyncInit() {
  if (m_listTrans.empty() || !m_entityTrans) return;
  m_source.shown = m_source.target = SourceOf(*m_entityTrans);
  m_dest.shown = m_dest.target = PositionOf(*m_entityTrans);
  Show();
}

void LineRenderTransformBinder::Sync() {
  if (m_listTrans.empty() || !m_entityTrans) return;
  Aim(m_source, SourceOf(*m_entityTrans));
  Aim(m_dest, PositionOf(*m_entityTrans));
}

void LineRenderTransformBinder::SetTarget(End& end, Vector3 target) {
  // Ignored before Create, and also with an entity, whose next Sync would replace the target
  // anyway.
  if (m_created && !m_entityTrans) Aim(end, target);
}

void LineRenderTransformBinder::Aim(End& end, Vector3 target) {
  end.target = target;
  if (m_smoothDurTime <= kShortestSmoothing) {
    end.shown = target;
    return Show();
  }
  // Each end gets its own speed, so two ends aimed together arrive together, however different
  // their ways are.
  end.speed = (target - end.shown).Length() / m_smoothDurTime;
  StartMoving();
}

bool LineRenderTransformBinder::UpdateTransformPos() {
  if (m_listTrans.empty() || !m_listTrans.front().trans) return false;
  m_source.shown = SmoothPos(m_source.shown, m_source.target, m_source.speed);
  m_dest.shown = SmoothPos(m_dest.shown, m_dest.target, m_dest.speed);
  Show();
  // The exact comparison works because SmoothPos returns the target itself on arrival. The move
  // lasts until both ends are there.
  return m_source.shown != m_source.target || m_dest.shown != m_dest.target;
}

void LineRenderTransformBinder::SetTransformPos(Vector3 sourcePos, Vector3 destPos) const {
  for (const Line& line : m_listTrans) {
    // The controller is a plain pointer, so it is used only while the transform it was found
    // through still exists.
    if (line.trans) line.controller->SetPosition(sourcePos, destPos);
  }
}

}  // namespace TzGame
