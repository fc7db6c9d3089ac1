// What PvP, MiJing and guard blitz share: a time limit, collect items, and players who grow within the battle.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/levels/GridLevelLogic.h"
#include "BattleCore/levels/items/LevelCollectItemMgr.h"
#include "BattleCore/levels/rewards/LevelExpCalc.h"
#include "BattleCore/levels/rewards/LevelRandomSkillCtrl.h"

namespace BattleCore {

enum class CollectItemWaveType : uint8_t;

class ModeLevelLogic : public GridLevelLogic {
 public:
  ModeLevelLogic(BattleContext& context, LevelLogicType type);

  void OnAfterBattleWin() override;
  LevelExpCalc* GetExpCalc() override { return &m_levelExpCalc; }
  const LevelCollectItemMgr& CollectItemMgr() const { return m_collectItemMgr; }
  const LevelRandomSkillCtrl& RandomSkillCtrl() const { return m_randomSkillCtrl; }

  std::optional<TSVector2> GetFreePosForCollectItem() override;
  bool CheckActorCanCollect(ActorEntity* actor, CollectItemEntity* item) override;
  void OnOnCollectSucc(ActorEntity* actor, CollectItemEntity* item) override;

  void SelectClientRandomSkill(ActorEntity* actor, uint32_t gid, int32_t skillId) override;
  void ClientLearnSkill(uint64_t roleId, int32_t skillId) override;
  // A ZhaoShi that was picked up is good for one use.
  void ClientEquipZhaoShi(ActorEntity* actor, int32_t zhaoShiId) override;
  void OnCmdSkill(ActorEntity* actor, uint32_t skillID) override;

 protected:
  bool OnInit() override;
  void OnDestroy() override;
  void LearnSyncedSkill(PlayerEntity& player, uint32_t skillID) override;
  virtual void OnPlayerDie(ActorEntity& player);
  virtual void OnOtherActorDie(ActorEntity* /*actor*/) {}
  virtual void OnActorKill(ActorEntity* killer, ActorEntity* victim, const ActorList& assistList) = 0;
  virtual void OnExpChange(ActorEntity* actor, const ExpParam& param) = 0;
  virtual void OnRandomSkillChosen(uint64_t /*roleId*/, int32_t /*skillId*/) {}

  // Loads the map and starts the clocks; false when the level or its map is missing.
  bool StartMode(CollectItemWaveType waveType);
  void UpdateItemsAndTimeLimit();
  bool HasNoItem(const TSVector2& cell) const { return m_collectItemMgr.CheckPosEmpty(cell.x.AsInt(), cell.y.AsInt()); }
  // One offer for each of his martial arts' effects that grants a skill at the start.
  void CheckFirstSkill(const PlayerEntity& player);
  void OfferLevelUpSkill(uint64_t roleId);
  // For the modes in which experience is the score.
  void AnnounceScore(EntityVisualEvent scoreEvent, const ExpParam& param);

  // Where the first of the rows says, or at the cell (0, 0) without one.
  TSVector PlaceOfFirst(const auto& bornPosRows) const {
    if (bornPosRows.empty()) return m_info.ConvGridPosToMapPos({});
    return m_info.ConvGridPosToMapPos({bornPosRows.front()->Column, bornPosRows.front()->Row});
  }

  LevelCollectItemMgr m_collectItemMgr{*this};
  LevelExpCalc m_levelExpCalc;

 private:
  void OnActorDie(ActorEntity* actor);
  PlayerPickups* PickupsOf(const ActorEntity* actor);

  LevelRandomSkillCtrl m_randomSkillCtrl{Context()};
  FP m_battleEndTime;
};

}  // namespace BattleCore
