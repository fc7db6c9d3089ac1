// Calls a player's summons, one after another, and brings back the one that was still out when the last stage ended.
#pragma once

#include "BattleCore/combat/actors/PlayerCmpt.h"

namespace BattleCore {

class SummonPetCmpt final : public PlayerCmpt {
 public:
  static constexpr const char* kName = "SummonPetCmpt";

 private:
  void Awake() override;
  void Start() override;

  void OnActorSummonPet();
  bool HasSummon(int32_t index) const;
  uint32_t FullSeconds() const;
  void Summon(int32_t index, uint32_t secondsLeft);

  bool m_hasSummoned = false;
};

}  // namespace BattleCore
