// Makes a boss of the secret realm stronger the longer he lives: each of his furious buffs is added three times.
#pragma once

#include <vector>

#include "BattleCore/kernel/battle/FTimer.h"
#include "GameProto/ResDef/MiJingTipsType.h"

namespace BattleCore {

class ActorEntity;
class BattleLevelLogic;
struct MiJingMonsterConfig;

using ResDef::MiJingTipsType;

void SendMiJingTip(BattleLevelLogic& logic, MiJingTipsType tip);

class MiJingBossFury {
 public:
  explicit MiJingBossFury(BattleLevelLogic& logic) : m_logic(logic) {}

  // There is one fury at a time: a second boss takes it over.
  void Start(ActorEntity* boss, const MiJingMonsterConfig& wave);
  void Stop();

 private:
  struct MiJingBossBuffData {
    int32_t buffId;
    int32_t gapSeconds;
    FP lastTime;
    int32_t repeats;
  };

  void BreakOut(const MiJingMonsterConfig& wave);
  void RepeatDueBuffs();
  void AddToBoss(int32_t buffId);

  BattleLevelLogic& m_logic;
  ActorEntity* m_boss = nullptr;
  FTimer m_bossBuffStartTimer;
  FTimer m_bossBuffUpdateTimer;
  std::vector<MiJingBossBuffData> m_bossBuffDatas;
};

}  // namespace BattleCore
