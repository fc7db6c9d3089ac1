// A player's transformation (BianShen): for some seconds he cannot die, and has another main skill and extra skills.
#pragma once

#include <vector>

#include "BattleCore/combat/actors/PlayerCmpt.h"
#include "BattleCore/kernel/battle/FTimer.h"

namespace BattleCore {

enum class BianShenSkillTriggerType : uint8_t;
struct BianShenSkillIDConfig;

// A start during a transformation replaces the form and restarts the countdown.
class BianShenCmpt final : public PlayerCmpt {
 public:
  static constexpr const char* kName = "BianShenCmpt";

 private:
  void Awake() override;
  void OnDestroy() override;

  void OnActorBianShenStart(uint32_t bianShenType);
  uint32_t SpendUse();
  void StartCountdown(FP seconds);
  void UpdateTime();
  void ActorBianShenEnd();

  void TriggerFormSkills(uint32_t bianShenType, BianShenSkillTriggerType trigger);
  void TriggerBondSkills();
  void TriggerSkill(const BianShenSkillIDConfig& skill);
  void LearnForTheDuration(uint32_t librarySkillId);

  uint32_t m_bianShenType = 0;
  int32_t m_unDeadBuffId = 0;
  std::vector<uint32_t> m_duringSkillList;
  FP m_secondsLeft;
  FTimer m_countdown;
};

}  // namespace BattleCore
