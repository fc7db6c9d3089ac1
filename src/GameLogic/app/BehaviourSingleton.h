// Singletons that get start, frame and late-frame calls without being listed in the composition root.
#pragma once

#include <vector>

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class BaseBehaviourSingleton {
 public:
  virtual void OnSingletonCreate() {}
  // Asked once, when the object starts.
  virtual bool IsHaveLateUpdate() const { return false; }
  virtual void Start() {}
  virtual void Update() {}
  virtual void LateFrameUpdate() {}

 protected:
  ~BaseBehaviourSingleton() = default;
};

// The logic system that drives the behaviour singletons, in the order in which they were first used.
class BehaviourSingleSystem : public BaseLogicSys<BehaviourSingleSystem> {
 public:
  void RegSingleton(BaseBehaviourSingleton& singleton) { m_listStart.push_back(&singleton); }

  void OnUpdate() override;
  void OnLateUpdate() override;

 private:
  void StartWaitingSingletons();

  std::vector<BaseBehaviourSingleton*> m_listStart;
  std::vector<BaseBehaviourSingleton*> m_listUpdate;
  std::vector<BaseBehaviourSingleton*> m_listLateUpdate;
};

template <class T>
class BehaviourSingleton : public Singleton<T>, public BaseBehaviourSingleton {
 public:
  static T& Instance() {
    const bool isFirstUse = !Singleton<T>::HasInstance();
    T& instance = Singleton<T>::Instance();
    if (isFirstUse) {
      BaseBehaviourSingleton& behaviour = instance;
      behaviour.OnSingletonCreate();
      BehaviourSingleSystem::Instance().RegSingleton(behaviour);
    }
    return instance;
  }
};

}  // namespace TzGame
