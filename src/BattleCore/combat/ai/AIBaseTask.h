// A node of an actor's AI tree, made from one row of AITaskConfig.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "QorFixLib/FP.h"

namespace BattleCore {

class ActorEntity;
class AIBaseTask;
class BattleContext;
struct AITaskConfig;

using AITaskList = std::vector<std::unique_ptr<AIBaseTask>>;

// A task is entered, then updated once a tick until it finishes. It keeps its fields from one entry to the next.
class AIBaseTask {
 public:
  AIBaseTask(const AITaskConfig& config, ActorEntity& owner, AITaskList children)
      : m_owner(owner), m_children(std::move(children)), m_config(config) {}
  virtual ~AIBaseTask() = default;

  bool IsRunning() const { return m_isRunning; }
  void Enter() {
    m_isRunning = true;
    OnEnter();
  }
  void Update() { OnUpdate(); }

 protected:
  virtual void OnEnter() {}
  virtual void OnUpdate() {}
  void Finish() { m_isRunning = false; }

  // The row's parameters, whose meaning depends on the kind of task.
  FP Param(size_t index) const;
  BattleContext& Context() const;

  ActorEntity& m_owner;
  const AITaskList m_children;

 private:
  const AITaskConfig& m_config;
  bool m_isRunning = false;
};

}  // namespace BattleCore
