// The waves, monsters, score and announcements of a fight in the secret realm (MiJing).
#pragma once

#include "GameLogic/battle/hud/WaveCountdown.h"
#include "GameProto/ResDef/MiJingTipsType.h"
#include "UI/battle/BattleModePages.ui.h"

namespace TzGame {

class BattleMiJingPage : public BattleMiJingPage_tpl {
 private:
  void OnCreate() override;
  void ShowMonsterWaveInfo(int totalWave, int curWave, float countDown, bool isBoss);
  void SetMjJingTipst(ResDef::MiJingTipsType tipsType);

  WaveCountdown m_countdown;
  GameTimer m_tipTimer;
};

}  // namespace TzGame
