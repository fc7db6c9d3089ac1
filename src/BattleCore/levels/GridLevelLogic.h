// What all levels that play on a laid-out map share: the grid, its items, the players' party and the server's updates.
#pragma once

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelData.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/items/LevelItemMgr.h"

namespace BattleCore {

class PlayerEntity;

class GridLevelLogic : public BattleLevelLogic {
 public:
  using BattleLevelLogic::BattleLevelLogic;

  LevelLogicInfo* GetLogicInfo() final { return &m_info; }
  bool CheckPosIsValid(FP x, FP y) final { return m_info.IsValidMapPos({x, 0, y}); }
  void FindPath(const TSVector& startPos, const TSVector& endPos, std::vector<TSVector>& movePath) final {
    m_info.FindPath(startPos, endPos, movePath);
  }
  void DestroyItem(LevelItemEntity* entity) final { m_itemMgr.DestroyItem(entity); }
  const LevelItemMgr& ItemMgr() const { return m_itemMgr; }

  // All three are refused before the battle is finished.
  void SyncPlayerEntityData(uint64_t roleID, int32_t hp, int32_t reliveNum, int32_t noDeathCount,
                            int32_t shield) override;
  void SyncPlayerEntityAttr(uint64_t roleID, const ActorAttrData& attrData) override;
  void SyncPlayerSkill(uint64_t roleID, uint32_t skillID) override;

 protected:
  // Fills m_mapCfg, m_levelData and the grid. The items are the subclass's to make, at their place in its order.
  bool LoadMap();

  // The steps that bring a player in. Each logs its failure; CreatePlayer then gives null.
  PlayerEntity* CreatePlayer(const PlayerCreateParam& role, ActorEntitySide side, const TSVector& bornPos);
  // Only if he wears one.
  void CreateShadow(PlayerEntity& player);
  // Each pet takes two random draws.
  void CreatePets(PlayerEntity& player);
  void AppearIfFirstStage(PlayerEntity& player);

  void LogPlayerDeath() const;
  bool AnyPlayerAlive() const;
  // Ends the battle as won, unless a recovery item has yet to heal somebody; true if it did.
  bool FinishUnlessDropsArePending();

  virtual void LearnSyncedSkill(PlayerEntity& player, uint32_t skillID);
  virtual TSVector PetDirection(const TSVector& offset) const { return offset / offset.magnitude(); }

  const MapConfig* m_mapCfg = nullptr;
  LevelData m_levelData;
  LevelLogicInfo m_info;
  LevelItemMgr m_itemMgr{*this};

 private:
  TSVector PetPlace(const ActorEntity& pet, const TSVector& ownerPos);
  PlayerEntity* PlayerToSync(uint64_t roleID) const;
};

}  // namespace BattleCore
