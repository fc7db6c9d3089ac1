// Every player against all others, until one has enough kills or the time is up. The dead return by themselves.
#pragma once

#include <map>
#include <set>

#include "BattleCore/kernel/battle/FTimer.h"
#include "BattleCore/levels/modes/ModeLevelLogic.h"

namespace BattleCore {

class BattlePvpLevelLogic final : public ModeLevelLogic {
 public:
  // The relive type that moves the player to a random born position; with any other he rises where he fell.
  static constexpr uint8_t kReliveAtBornPos = 1;

  explicit BattlePvpLevelLogic(BattleContext& context) : ModeLevelLogic(context, LevelLogicType::PVPLevelType) {}

  void RelivePlayer(ActorEntity* entity, FP hpPercent, uint8_t cmdReliveType) override;

 private:
  bool OnInit() override;
  bool OnStart() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void OnPlayerDie(ActorEntity& player) override;
  void OnActorKill(ActorEntity* killer, ActorEntity* victim, const ActorList& assistList) override;
  void OnExpChange(ActorEntity* actor, const ExpParam& param) override;
  void OnRandomSkillChosen(uint64_t roleId, int32_t skillId) override;

  // Null for a role, or an actor, without a record.
  BattlePvpPlayerInfo* InfoOf(uint64_t roleId);
  BattlePvpPlayerInfo* InfoOfPlayer(const ActorEntity* actor);
  void ShowRecord(const BattlePvpPlayerInfo& info);
  TSVector BornPos(int32_t posId) const;

  void CountKill(ActorEntity& killer, BattlePvpPlayerInfo& info);
  void CountAssists(const ActorEntity& killer, const ActorList& assistList);
  void ApplyDeathEffects(ActorEntity& player, BattlePvpPlayerInfo& info);
  void ScatterExp(const TSVector& position, int32_t count);

  std::set<uint64_t> m_loseLvMark;  // the roles that have lost a level and not yet its skill
  std::map<uint64_t, FTimer> m_autoReliveTimers;
};

}  // namespace BattleCore
