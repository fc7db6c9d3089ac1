// The buff states that do something of their own when they start and end: stun, invisible and bigger.
#pragma once

#include <array>
#include <memory>
#include <optional>

#include "BattleCore/combat/buffs/BuffStateID.h"
#include "QorFixLib/FP.h"

namespace BattleCore {

class ActorEntity;
class BuffState;

class BuffStateMgr {
 public:
  BuffStateMgr();
  ~BuffStateMgr();

  void InitAllState(ActorEntity* actor);
  // Leaves the running states.
  void Destroy();

  // Both do nothing for a state without an effect of its own.
  void SetState(BuffStateID stateId, FP param);
  void ClrState(BuffStateID stateId);

  // The parameter with which a running state was entered; nothing for any other id.
  std::optional<float> GetStateParamFromVisual(int32_t stateId) const;

 private:
  template <class State>
  void Add(BuffStateID stateId, ActorEntity* actor);
  BuffState* Find(BuffStateID stateId) const;

  std::array<std::unique_ptr<BuffState>, kBuffStateCount> m_allState;
};

}  // namespace BattleCore
