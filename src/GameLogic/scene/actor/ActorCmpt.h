// The base of all that an actor does beyond standing in the scene. An actor has at most one component of a class.
#pragma once

#include <string>
#include <vector>

#include "BattleCore/kernel/entity/IEntityVisual.h"
#include "GameLogic/app/GameTimerMgr.h"

namespace TzGame {

class GameActor;

using BattleCore::EntityVisualEvent;
using BattleCore::EntityVisualEventParam;
using EntityEventListener = Delegate<void(const EntityVisualEventParam&)>;

// Handles and delegates to a component read as null from its end on; its memory lasts as long as the actor's.
class ActorCmpt : public RefTarget {
 public:
  ActorCmpt() = default;
  ActorCmpt(const ActorCmpt&) = delete;
  ActorCmpt& operator=(const ActorCmpt&) = delete;
  virtual ~ActorCmpt() = default;

  // Not yet there in the constructor: use Awake.
  GameActor& OwnActor() const { return *m_actor; }
  const std::string& ActorName() const;

 protected:
  // Inside AddCmpt.
  virtual void Awake() {}
  // Once a frame, while requested.
  virtual void Update() {}
  virtual void LateUpdate() {}
  // The actor, its model and all components that were added earlier still stand.
  virtual void OnDestroy() {}

  // A request counts from the component's start, which is at the pool's next update.
  void RequestLoopUpdate();
  void StopLoopUpdate();
  void RequestLoopLateUpdate();

  // The parameter is valid during the call only. Bind the listener to `this`, so that it ends with the component.
  void AddEntityEventListener(EntityVisualEvent eventId, const EntityEventListener& listener);
  // For an event that brings no parameter.
  void AddEntityEventListener(EntityVisualEvent eventId, const Delegate<void()>& listener);

 private:
  friend class ActorCmptPool;
  friend class GameActor;

  void Start();
  void RefreshTimers();
  void Free();

  GameActor* m_actor = nullptr;
  GameTimer m_updateTimer;
  GameTimer m_lateUpdateTimer;
  bool m_needLoopUpdate = false;
  bool m_needLoopLateUpdate = false;
  bool m_callStart = false;
};

// Starts the components that were added since the last frame, the newest first.
class ActorCmptPool : public BehaviourSingleton<ActorCmptPool> {
 public:
  // The timers must have their turn in a frame before the pool, so they are used first.
  void OnSingletonCreate() override { GameTimerMgr::Instance(); }
  void AwaitStart(ActorCmpt& cmpt) { m_waiting.emplace_back(cmpt); }
  void Update() override;

 private:
  std::vector<Ref<ActorCmpt>> m_waiting;
};

}  // namespace TzGame
