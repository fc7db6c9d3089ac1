// The hero's two transformations (BianShen): their buttons, and the time left of the one that he is in.
#pragma once

#include <array>

#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/battle/BattleSkills.ui.h"

namespace BattleCore {
class ActorEntity;
struct BianShenEntry;
}  // namespace BattleCore

namespace TzGame {

class BattleBianShenItem : public BattleBianShenItem_tpl {
 public:
  void UpdateInfo(const BattleCore::BianShenEntry& entry, int movesUsed);

 private:
  void OnCreate() override;

  uint32_t m_usableType = 0;  // 0 for an empty slot, and without uses left
};

class BattleBianShenPage : public BattleBianShenPage_tpl {
 public:
  void RefreshUI();
  void BianShenStart(uint32_t bianShenType, const BattleCore::ActorEntity& hero);
  void BianShenEnd();

 private:
  void ShowTime(float secondsLeft);

  GameTimer m_gameTimer;
  float m_recoverTime = 0;
  float m_maxTime = 0;
  std::array<EffectSlot, 4> m_effects;
};

}  // namespace TzGame
