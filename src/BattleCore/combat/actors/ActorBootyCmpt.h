// What dying monsters drop for one player, whoever killed them: items, gold and recovery items.
#pragma once

#include <vector>

#include "BattleCore/combat/actors/PlayerCmpt.h"

namespace BattleCore {

class MonsterEntity;
struct BootyConfig;

class ActorBootyCmpt final : public PlayerCmpt {
 public:
  static constexpr const char* kName = "ActorBootyCmpt";

  uint32_t Gold() const { return m_gold; }
  // In the order of dropping.
  const std::vector<const BootyConfig*>& BootyAwardCfg() const { return m_awards; }
  // A recovery item heals a second after it dropped; the stage must not end before.
  bool NoRecoveryItem() const { return m_recoveryTimes.empty(); }

 private:
  void Awake() override;
  void FixedUpdate() override;
  void OnDestroy() override;

  void OnActorDie(ActorEntity* actor);
  void DropItems(const MonsterEntity& monster, uint32_t bootyId);
  void ShowDrop(const MonsterEntity& monster, LevelDropParam drop);

  uint32_t m_gold = 0;
  std::vector<const BootyConfig*> m_awards;
  std::vector<FP> m_recoveryTimes;
};

}  // namespace BattleCore
