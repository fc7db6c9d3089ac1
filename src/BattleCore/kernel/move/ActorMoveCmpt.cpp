/*
 * Turns move commands into steps of the move agent. Events set a direction or a target position,
 * and FixedUpdate acts on one of them each tick. Leaving the Move state or dying drops both. The
 * collider mask and the push flags are copies held by the agent, which the event handlers refresh
 * when the actor's values change.
 */
#include "BattleCore/kernel/move/ActorMoveCmpt.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/move/MoveUtil.h"

namespace BattleCore {

void ActorMoveCmpt::Awake() {
  using Event = ActorEntityEventType;
  AddEventListener<Event::CtrlMoveToPos, &ActorMoveCmpt::StartMoveToPos>();
  AddEventListener<Event::ActorCtrlMoveDir, &ActorMoveCmpt::OnCtrlMoveDir>();
  AddEventListener<Event::ActorMoveSpeedChanged, &ActorMoveCmpt::SetAnimSpeedScale>();
  AddEventListener<Event::ActorCanMoveChanged, &ActorMoveCmpt::OnCanBePushMoveChanged>();
  AddEventListener<Event::MoveColliderMaskChanged, &ActorMoveCmpt::OnMoveColliderChanged>();
  AddEventListener<Event::ActorColliderEnableChange, &ActorMoveCmpt::RefreshCollider>();
  AddEventListener<Event::ActorStateChanged, &ActorMoveCmpt::OnActorStateChange>();
  m_agent.Init(*OwnActor());
}

void ActorMoveCmpt::Start() {
  const ActorConfigData& shape = OwnActor()->ConfigData;
  MoveAgentParam& param = m_agent.Param;
  // A configured speed of 0 or less leaves the value that the agent already has.
  if (shape.m_moveRotSpeed > 0) param.turnSpeed = shape.m_moveRotSpeed;
  if (shape.m_aimRotSpeed > 0) param.aimTurnSpeed = shape.m_aimRotSpeed;
  param.walkRadius = shape.m_walkRadius;
  // The wall check uses the body radius plus a margin: a radius of 0.5 and a margin of 0.2 give
  // 0.7.
  param.checkWallRadius = shape.m_walkRadius + ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::CheckWallDist);
  param.colliderMask = OwnActor()->MoveColliderMask;
}

void ActorMoveCmpt::FixedUpdate() {
  // Direction goes before target. A target set earlier is kept meanwhile and taken up again when
  // the direction ends, unless a state change has cleared it.
  if (m_haveDirMove) {
    UpdateDirMove();
  } else if (m_haveTargetPos) {
    UpdateMoveStep();
  } else {
    StopMove();
  }
}

void ActorMoveCmpt::UpdateDirMove() {
  // A refusal leaves m_haveDirMove set, so the attempt is repeated on the next tick.
  if (!ActorEntityHelper::TryMoveState(OwnActor())) return;
  // At zero speed the agent is still called and still gets the direction.
  const FP speed = OwnActor()->HaveTriggleGate() ? FP::Zero : OwnActor()->Data->AttrData().MoveSpeed;
  m_agent.StartMoveDir(speed, Context().deltaTime, m_moveDir.x, m_moveDir.y);
}

void ActorMoveCmpt::UpdateMoveStep() {
  m_agent.MoveByPathList(OwnActor()->Data->AttrData().MoveSpeed, Context().deltaTime);
  if (!m_agent.IsMoveFinished()) return;
  // Cleared before StopMove, since a new target set while its event is handled would otherwise be
  // wiped.
  m_haveTargetPos = false;
  StopMove();
}

bool ActorMoveCmpt::StartMoveToPos(const TSVector& targetPos, FP stopDist) {
  if (!ActorEntityHelper::TryMoveState(OwnActor())) return false;
  // A true result is treated as an arrival at once; the target flag is set only when there are
  // steps left for FixedUpdate.
  if (m_agent.StartMoveToPoint(targetPos, stopDist)) {
    ActorEntityEventHelper::SendStateEvent(OwnActor(), ActorStateEvent::Actor_Arrived);
  } else {
    m_haveTargetPos = true;
  }
  // Tells that the actor could enter the move state, not that it has arrived.
  return true;
}

void ActorMoveCmpt::StopMove() {
  // FixedUpdate comes here on every tick without a move, and this check keeps it from sending the
  // event each time.
  if (OwnActor()->CurrState() != ActorStateID::Move) return;
  ActorEntityEventHelper::SendStateEvent(OwnActor(), ActorStateEvent::Actor_Arrived);
}

bool ActorMoveCmpt::AimToTargetDir(const TSVector& target, FP deltaTime) {
  return m_agent.AimToTargetDir(target - OwnActor()->Position(), deltaTime);
}

void ActorMoveCmpt::SetForwardToTarget(const TSVector& target) {
  const TSVector toTarget = MoveUtil::GetXZForward(target, OwnActor()->Position());
  // A target almost straight above, below or at the actor gives no usable direction, so the facing
  // stays as it is.
  if (toTarget.sqrMagnitude() > FP::EN4) OwnActor()->SetForward(toTarget.normalized());
}

void ActorMoveCmpt::MoveToGround() {
  OwnActor()->SetPosition(MoveUtil::AtHeight(OwnActor()->Position(), MoveUtil::GroundHeight));
}

void ActorMoveCmpt::OnCtrlMoveDir(bool move, const TSVector2& moveDir) {
  m_haveDirMove = move;
  // The old direction may stay when the move ends, as it is read only while m_haveDirMove is set.
  if (move) m_moveDir = moveDir;
}

void ActorMoveCmpt::SetAnimSpeedScale() {
  ActorEntity& actor = *OwnActor();
  // Animation speed follows the ratio to the base speed: 6 against a base of 4 plays at 1.5. The
  // division is done in fixed point, and only its result becomes a float for the visual side.
  actor.VisualRuntime.SetWalkAnimScale((actor.Data->AttrData().MoveSpeed / actor.ConfigData.m_baseMoveSpeed).AsFloat());
}

void ActorMoveCmpt::OnCanBePushMoveChanged() { m_agent.m_canBePushMoved = OwnActor()->BuffMgr->CanBePushMoved(); }

void ActorMoveCmpt::OnMoveColliderChanged() { m_agent.Param.colliderMask = OwnActor()->MoveColliderMask; }

void ActorMoveCmpt::RefreshCollider() {
  // Without a collider all three flags go off; with one, each returns to this component's own
  // setting instead of simply to true.
  const bool isSolid = OwnActor()->ColliderEnable;
  m_agent.m_needFlockWithSelfSide = isSolid && m_needFlockWithSelfSide;
  m_agent.m_canBlockOther = isSolid && m_canBlockOther;
  m_agent.m_canPushOtherEnemy = isSolid && m_canPushOtherEnemy;
}

void ActorMoveCmpt::OnActorStateChange(ActorStateID oldState, ActorStateID newState) {
  // Passes for leaving Move and for dying in any state. Other changes keep the flags, so a
  // direction that is still held goes on working afterwards.
  if (newState != ActorStateID::Die && oldState != ActorStateID::Move) return;
  m_haveTargetPos = false;
  m_haveDirMove = false;
  m_agent.ResetMove();
  if (newState == ActorStateID::Die) StopMove();
}

// Writes to the actor directly and bypasses the agent and its path.
void ShadowPlayerMoveCmpt::SetPos(const TSVector& pos) { OwnActor()->SetPosition(pos); }

void ShadowPlayerMoveCmpt::SetForward(const TSVector& forward) { OwnActor()->SetForward(forward); }

}  // namespace BattleCore
