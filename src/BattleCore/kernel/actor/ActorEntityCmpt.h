// The base of an actor's components, which are ticked in the order of adding and destroyed in the reverse.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityEventDispatcher.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;

// A component class has a default constructor and `static constexpr const char* kName`. Its memory lasts as long as
// the battle's.
class ActorEntityCmpt {
 public:
  ActorEntityCmpt() = default;
  ActorEntityCmpt(const ActorEntityCmpt&) = delete;
  ActorEntityCmpt& operator=(const ActorEntityCmpt&) = delete;
  virtual ~ActorEntityCmpt() = default;

  // Both are valid from Awake on.
  ActorEntity* OwnActor() const { return m_actor; }
  BattleContext& Context() const { return *m_context; }

  // Runs OnDestroy, once. The component stays in its actor's list and is ticked on.
  void Destroy();

 protected:
  // Runs when the component is added, before its actor lists it.
  virtual void Awake() {}
  // Runs just before the first FixedUpdate.
  virtual void Start() {}
  virtual void FixedUpdate() {}
  virtual void OnDestroy() {}
  virtual void OnVisualReady() {}

  // Has a method of this component called for an event of its actor.
  template <ActorEntityEventType Event, auto Method>
  void AddEventListener() {
    OwnerEvents().AddEventListener<Event, Method>(AsOwnerOf(Method));
  }

 private:
  friend class ActorEntity;

  template <class Owner, class Signature>
  Owner* AsOwnerOf(Signature Owner::*) {
    return static_cast<Owner*>(this);
  }

  ActorEntityEventDispatcher& OwnerEvents() const;
  void BeforeAddToActor(ActorEntity& actor);

  void CallFixedUpdate() {
    if (!m_callStart) {
      Start();
      m_callStart = true;
    }
    FixedUpdate();
  }

  ActorEntity* m_actor = nullptr;
  BattleContext* m_context = nullptr;
  bool m_callStart = false;
  bool m_calledOnDestroy = false;
};

}  // namespace BattleCore
