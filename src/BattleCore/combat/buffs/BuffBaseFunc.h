// The base of buff functions: behaviour that a buff's row switches on, and that lasts as long as the buff.
#pragma once

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/FTimer.h"

namespace BattleCore {

class BufferItem;
struct BuffFuncData;

// A function whose buff is removed while an event is being sent still gets that event.
class BuffBaseFunc {
 public:
  virtual ~BuffBaseFunc() = default;

  void Create(BufferItem& item, ActorEntity* ownActor);
  void Destroy();

  // For the functions that have registered with the buff manager: what they add to a hit of the owner.
  virtual int32_t AdjustDamage(const ActorEntity& /*target*/) { return 0; }
  virtual FP AdjustCritRatio(const ActorEntity& /*target*/) { return 0; }

 protected:
  virtual void OnCreate() = 0;
  virtual void OnDestroy() {}

  // The row's parameters, of the stack level at which the function was made.
  uint32_t Param(size_t index) const;
  int32_t IntParam(size_t index) const { return static_cast<int32_t>(Param(index)); }
  // Written in parts of 10,000.
  FP ShareParam(size_t index) const;

  // Has a method of this function called for an event of the owner, until the function ends. A function listens to one
  // event at most.
  template <ActorEntityEventType Event, auto Method, class Func>
  void Listen(Func* self) {
    m_owner->Event.AddEventListener<Event, Method>(self);
    m_stopListening = [](BuffBaseFunc& func) {
      func.m_owner->Event.RemoveEventListener<Event, Method>(static_cast<Func*>(&func));
    };
  }

  // Has OnTick called at every interval, unless it is ticking already, until it is stopped or the function ends.
  void StartTicking(FP interval);
  void StopTicking();
  virtual void OnTick() {}

  void AddBuffToOwner(int32_t buffId);
  BattleContext& Context() const { return m_owner->Context(); }

  BufferItem* m_buffItem = nullptr;
  ActorEntity* m_owner = nullptr;

 private:
  const BuffFuncData* m_config = nullptr;
  void (*m_stopListening)(BuffBaseFunc&) = nullptr;
  FTimer m_tickTimer;
  bool m_destroyed = false;
};

}  // namespace BattleCore
