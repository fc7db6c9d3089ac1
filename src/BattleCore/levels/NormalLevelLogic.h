// The ordinary stage: it is won when a living player has cleared every wave.
#pragma once

#include "BattleCore/levels/GridLevelLogic.h"
#include "BattleCore/levels/waves/LevelMonsterMgr.h"

namespace BattleCore {

class NormalLevelLogic final : public GridLevelLogic {
 public:
  explicit NormalLevelLogic(BattleContext& context) : GridLevelLogic(context, LevelLogicType::NormalLevelType) {}

  void OpenGate() override;
  void OnAfterBattleWin() override;

 private:
  bool OnInit() override;
  bool OnStart() override;
  void OnUpdate() override;
  void OnDestroy() override;

  std::vector<LevelMonsterData> GetLevelMonsterDatas() const;
  TSVector GetBornPos(size_t idx, size_t playerCnt) const;
  void AddBossFightBuffs(PlayerEntity& player);
  void OnActorDie(ActorEntity* actor);
  void AutoRelive(ActorEntity* player);

  LevelMonsterMgr m_monsterMgr{*this};
  // One for all players, as on the server: a second death replaces the revival that the first is waiting for.
  FTimer m_autoReliveTimer;
};

}  // namespace BattleCore
