// The component that moves an actor: it follows move commands, and keeps the agent in step with the actor's state.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "BattleCore/kernel/move/MoveAgent.h"

namespace BattleCore {

// A direction command goes before a path, which is taken up again on release. Leaving the Move state ends both.
class ActorMoveCmpt : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "ActorMoveCmpt";

  MoveAgent& Agent() { return m_agent; }

  // The three are suspended while the actor's collider is off.
  void SetCanPushOtherEnemy(bool can) { m_agent.m_canPushOtherEnemy = m_canPushOtherEnemy = can; }
  void SetCanBlockOther(bool can) { m_agent.m_canBlockOther = m_canBlockOther = can; }
  void SetNeedFlockWithSelfSide(bool need) { m_agent.m_needFlockWithSelfSide = m_needFlockWithSelfSide = need; }

  // False when the actor can't enter the Move state.
  bool StartMoveToPos(const TSVector& targetPos, FP stopDist);
  void StopMove();

  // True while it is still turning.
  bool AimToTargetDir(const TSVector& target, FP deltaTime);
  void SetForwardToTarget(const TSVector& target);

  // Both are false when something is in the way; the actor then stays where it is.
  bool StartTranslateDir(const TSVector& dir, FP dist, bool colliderWithEnemy) {
    return m_agent.StartTranslate(dir, dist, colliderWithEnemy);
  }
  bool OnBackOff(const TSVector& dir, FP dist) { return m_agent.StartBackOff(dir, dist); }
  void MoveToGround();

 private:
  void Awake() override;
  void Start() override;
  void FixedUpdate() override;
  void OnDestroy() override { m_agent.Destroy(); }
  void OnVisualReady() override { SetAnimSpeedScale(); }

  void UpdateDirMove();
  void UpdateMoveStep();

  void OnCtrlMoveDir(bool move, const TSVector2& moveDir);
  void SetAnimSpeedScale();
  void OnCanBePushMoveChanged();
  void OnMoveColliderChanged();
  void RefreshCollider();
  void OnActorStateChange(ActorStateID oldState, ActorStateID newState);

  MoveAgent m_agent;
  bool m_haveDirMove = false;
  bool m_haveTargetPos = false;
  TSVector2 m_moveDir;
  bool m_canPushOtherEnemy = false;
  bool m_canBlockOther = false;
  bool m_needFlockWithSelfSide = false;
};

// A shadow never steps by itself: it is put where its player was.
class ShadowPlayerMoveCmpt final : public ActorMoveCmpt {
 public:
  static constexpr const char* kName = "ShadowPlayerMoveCmpt";

  void SetPos(const TSVector& pos);
  void SetForward(const TSVector& forward);

 private:
  void FixedUpdate() override {}
};

}  // namespace BattleCore
