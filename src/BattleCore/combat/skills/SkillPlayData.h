// One cast of a skill: its target, its clock, and the handles of its elements, which it starts and stops.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "BattleCore/combat/display/SkillElemData.h"
#include "BattleCore/combat/skills/SkillVisualInterfaces.h"
#include "BattleCore/kernel/pool/FMemPool.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;
class SkillElementHandle;
struct SkillBaseConfg;
struct SkillDispData;

enum class SkillType : uint8_t { ACTIVE_SKILL, ATTACH_SKILL };

SkillType SkillTypeOf(const SkillBaseConfg& config);

enum class SkillPlayStatus {
  PlayInit,
  PlayingAim,     // turning towards the destination; the clock does not run yet
  PlayingFront,   // the actor is busy
  PlayingBack,    // the main animation is over, the remaining elements go on
  PlayingToFree,  // done; freed in the caster's next tick
};

class SkillPlayData final : public FMemPoolObject {
 public:
  static constexpr const char* kName = "SkillPlayData";

  SkillPlayData();
  ~SkillPlayData();

  // Tells the client of the cast.
  void Create(ActorEntity& caster, const SkillBaseConfg& config, const SkillDispData& dispData);
  void BuildHandles();

  BattleContext& Context() const;
  ActorEntity* CasterActor() const { return m_casterActor; }
  const SkillBaseConfg& Config() const { return *m_baseConfig; }
  const SkillDispData& DispData() const { return *m_dispData; }
  uint32_t SkillId() const;
  bool IsActiveSkill() const { return SkillTypeOf(Config()) == SkillType::ACTIVE_SKILL; }

  // The target must be alive. Its present position becomes the locked position and the destination.
  void AimAt(ActorEntity& target);
  // The cast turns to its destination before its clock starts.
  bool IsNeedShootRot() const;

  bool IsFrontStatus() const {
    return status == SkillPlayStatus::PlayingAim || status == SkillPlayStatus::PlayingFront;
  }
  bool IsRunningStatus() const {
    return status == SkillPlayStatus::PlayingFront || status == SkillPlayStatus::PlayingBack;
  }

  // Starts and stops the handles whose triggers the event meets; an active cast gets a TimeEvent every tick.
  void TriggleEvent(SkillTriggleEvent event);
  // For an attached cast, whatever the triggers say.
  void StartAllHandles();
  void ForceStop();

  void InitFromPool() override;
  void Destroy() override;

  SkillPlayStatus status = SkillPlayStatus::PlayInit;
  FP startTime;
  FP speedScale = 1;
  ActorEntity* targetActor = nullptr;
  // Where the target stood when it was locked.
  std::optional<TSVector> lockTargetPos;
  std::optional<TSVector> destPos;
  // Set by an element: the caster stops the cast in its next tick.
  bool requestStop = false;
  SkillPlayVisualInterface VisualInterface;

 private:
  template <class Handle, class Element>
  void AddHandles(const std::vector<Element>& elements);
  // Whether any handle has still to start or to stop.
  bool StepHandles(SkillTriggleEvent event);
  bool IsTriggered(const SkillTriggleParam& trigger, SkillTriggleEvent event, FP runTime) const;

  ActorEntity* m_casterActor = nullptr;
  const SkillBaseConfg* m_baseConfig = nullptr;
  const SkillDispData* m_dispData = nullptr;
  uint32_t m_skillGID = 0;
  std::vector<std::unique_ptr<SkillElementHandle>> m_handleList;
  // Its stop ends the front phase; without one, that lasts until all handles have stopped.
  const SkillElementHandle* m_mainAnimHandle = nullptr;
};

}  // namespace BattleCore
