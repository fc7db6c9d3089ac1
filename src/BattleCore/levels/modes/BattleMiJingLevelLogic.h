// The secret realm: one player, without his pets, scores as much as he can against wave after wave until the time is
// up.
#pragma once

#include "BattleCore/levels/modes/ModeLevelLogic.h"
#include "BattleCore/levels/waves/LevelMonsterMgr.h"

namespace BattleCore {

class BattleMiJingLevelLogic final : public ModeLevelLogic {
 public:
  explicit BattleMiJingLevelLogic(BattleContext& context) : ModeLevelLogic(context, LevelLogicType::MiJingLevelType) {}

  void OpenGate() override;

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

  bool BringIn(const PlayerCreateParam& role);

  LevelMonsterMgr m_monsterMgr{*this};
  FTimer m_freshTimer;  // ends the count-down
};

}  // namespace BattleCore
