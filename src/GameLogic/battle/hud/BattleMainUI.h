// The HUD that lies over every battle. It holds no state of the fight; it decides which of its pieces a chapter shows,
// and each piece listens to its own events. It is made anew for every stage, before that stage's battle.
#pragma once

#include "GameLogic/battle/hud/StageClock.h"
#include "GameLogic/battle/hud/WaveCountdown.h"
#include "UI/battle/BattleMainUI.ui.h"

namespace TzGame {

class BattleHellLevelPage;
class BattleGuardBlitzPage;
struct AddExpParam;

class BattleMainUI : public BattleMainUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentType; }
  bool IsFixedUI() const override { return true; }
  bool IsBattleMainUI() const override { return true; }

 private:
  void OnCreate() override;
  void OnVisible() override;
  void OnHidden() override;
  void OnUpdate() override;

  void CreateButtons();
  void CreateModePage();
  void OnStartLevel();
  void RefreshGold();
  void ShowHeroLvNode(bool isBossShown);
  void ShowLeftTime(float secondsLeft);
  void ShowMonsterWaveInfo(int totalWave, int curWave, float countDown, bool isBoss);
  void ShowWorldBossAllAtk();
  void OnGetInsideExp(const AddExpParam& change);
  void OnOpenGate(bool isOpen);

  StageClock m_clock;
  WaveCountdown m_waveCountdown;
  bool m_hasFoes = false;
  Ref<BattleGuardBlitzPage> m_battleGuardBlitzPage;
  Ref<BattleHellLevelPage> m_battleHellLevelPage;
  int64_t m_oldDamage = 0;  // of the hero's damage, what has been added to the fight's total
  float m_pingLastTime = 0;
};

}  // namespace TzGame
