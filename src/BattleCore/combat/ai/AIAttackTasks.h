// The AI tasks that choose a target and use skills.
#pragma once

#include "BattleCore/combat/ai/AIBaseTask.h"
#include "BattleCore/kernel/pool/FMultiList.h"

namespace BattleCore {

// Plays one of the owner's skills, and lasts as long as it does. Parameter: 0 the skill's number from 1; 0 for none.
class AISkillTask : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 protected:
  virtual void Attack() = 0;
  uint32_t SkillId() const;

 private:
  void OnEnter() final;
  void OnUpdate() final;

  const uint32_t m_skillNumber = Param(0).AsInt();
};

// Attacks the owner's target.
class AIAttackTask final : public AISkillTask {
 public:
  using AISkillTask::AISkillTask;

 private:
  void Attack() override;
};

// Attacks a random point. Parameters: 1 least and 2 greatest distance, 3 free distance, 4 tries.
class AIAttackSelectPosTask final : public AISkillTask {
 public:
  using AISkillTask::AISkillTask;

 private:
  void Attack() override;
};

// Attacks in a random direction. Parameters: 1 least and 2 greatest yaw, 3 free distance, 4 tries.
class AIAttackAttackLockDir final : public AISkillTask {
 public:
  using AISkillTask::AISkillTask;

 private:
  void Attack() override;
};

// A hero attacks his target whenever he stands still. It never finishes.
class AIPlayerAttackTask final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnUpdate() override;
};

// Makes the nearest enemy the target, and finishes at once.
class AISelectTargetTask final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnEnter() override;

  FMultiList<ActorEntity> m_enemies;
};

}  // namespace BattleCore
