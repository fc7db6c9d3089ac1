// Scatters pick-ups over the map in timed waves, runs them, and clears them away when they are collected or expire.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "BattleCore/kernel/config/RowGroup.h"
#include "BattleCore/levels/items/CollectItemEntity.h"

namespace BattleCore {

struct CollectItemWaveConfig;

class LevelCollectItemMgr {
 public:
  explicit LevelCollectItemMgr(BattleLevelLogic& logic) : m_logic(logic) {}

  void Init(RowGroup<CollectItemWaveConfig> cfgs, const TSVector2& mapSize);
  // The waves' times count from BeginTimer. After StopTimer no more come, but the items that lie there go on.
  void BeginTimer();
  void StopTimer() { m_beginTime.reset(); }
  // The level logic calls it once a tick.
  void OnUpdate();
  void DestroyAll();

  // Null for an id without a row. The item keeps pointing to the row that it is given.
  CollectItemEntity* CreateCollectItemEntity(uint32_t pvpItemId, const TSVector2& gridPos);
  CollectItemEntity* CreateCollectItemEntity(const CollectItemConfig& itemCfg, const TSVector2& gridPos);

  // The cell holds no item, or one that has been collected.
  bool CheckPosEmpty(int32_t gridX, int32_t gridY) const;
  CollectItemEntity* GetGridPosMapItem(int32_t gridX, int32_t gridY) const;
  const std::vector<std::unique_ptr<CollectItemEntity>>& Items() const { return m_itemList; }

 private:
  void TriggerDueWaves();
  void TriggerWave(const CollectItemWaveConfig& cfg);
  void RemoveItem(size_t index);
  std::optional<size_t> CellIndex(int32_t gridX, int32_t gridY) const;
  void SetGridMapItem(const TSVector2& gridPos, CollectItemEntity* item);

  BattleLevelLogic& m_logic;
  std::vector<const CollectItemWaveConfig*> m_wavesToCome;
  std::vector<std::unique_ptr<CollectItemEntity>> m_itemList;
  std::vector<CollectItemEntity*> m_gridPosMap;
  int32_t m_columnCount = 0;
  int32_t m_rowCount = 0;
  std::optional<FP> m_beginTime;
};

}  // namespace BattleCore
