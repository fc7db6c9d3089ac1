// The guard blitz: one player and his companions score until the time is up, the waves are spent, or a monster gets
// past.
#pragma once

#include "BattleCore/levels/modes/ModeLevelLogic.h"
#include "BattleCore/levels/waves/LevelGuardBlitzMonsterMgr.h"

namespace BattleCore {

class BattleGuardBlitzLevelLogic final : public ModeLevelLogic {
 public:
  explicit BattleGuardBlitzLevelLogic(BattleContext& context)
      : ModeLevelLogic(context, LevelLogicType::GuardBlitzLevelType) {}

  // Its items are placed, but nobody may take them, as on the server.
  bool CheckActorCanCollect(ActorEntity* /*actor*/, CollectItemEntity* /*item*/) override { return false; }
  // No level end is announced: the battle screen ends the run itself.
  void OnAfterBattleWin() override {}

 private:
  bool OnInit() override;
  bool OnStart() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void OnOtherActorDie(ActorEntity* actor) override { m_monsterMgr.OnActorDie(actor); }
  void OnActorKill(ActorEntity* killer, ActorEntity* victim, const ActorList&) override {
    m_monsterMgr.OnActorkill(killer, victim);
  }
  void OnExpChange(ActorEntity* actor, const ExpParam& param) override;
  // It multiplies by the reciprocal, which differs from the ordinary stage's division in the last bits.
  TSVector PetDirection(const TSVector& offset) const override { return offset.normalized(); }

  bool BringIn(const PlayerCreateParam& role);

  LevelGuardBlitzMonsterMgr m_monsterMgr{*this};
};

}  // namespace BattleCore
