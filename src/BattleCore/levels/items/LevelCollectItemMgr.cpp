/*
 * Spawns pick-ups in waves, updates them, and removes those that are over. The list owns the
 * items, while the grid only points to them so that they can be found by cell; creating and
 * removing an item update both. Init has to come before BeginTimer and before items are created,
 * because it sets the waves and the size of the grid, and a position outside the grid is ignored
 * without an error.
 */
#include "BattleCore/levels/items/LevelCollectItemMgr.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelBootyHelper.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void LevelCollectItemMgr::Init(RowGroup<CollectItemWaveConfig> cfgs, const TSVector2& mapSize) {
  m_wavesToCome.assign(cfgs.begin(), cfgs.end());
  // Both edges count as cells: a map of 10 by 6 has columns 0 to 10 and rows 0 to 6, which makes
  // 77 cells.
  m_columnCount = mapSize.x.AsInt() + 1;
  m_rowCount = mapSize.y.AsInt() + 1;
  m_gridPosMap.assign(static_cast<size_t>(m_columnCount) * m_rowCount, nullptr);
}

void LevelCollectItemMgr::BeginTimer() { m_beginTime = m_logic.Context().time; }

// From the newest item to the oldest, which decides the item that an actor on two of them takes.
void LevelCollectItemMgr::OnUpdate() {
  if (m_beginTime) TriggerDueWaves();
  // Going backwards also lets RemoveItem erase an entry without shifting those still to be
  // visited. An item that is collected in this pass goes in the next one, as IsOver is asked
  // before Update.
  for (size_t i = m_itemList.size(); i-- > 0;) {
    if (m_itemList[i]->IsOver()) {
      RemoveItem(i);
    } else {
      m_itemList[i]->Update();
    }
  }
}

void LevelCollectItemMgr::TriggerDueWaves() {
  for (const CollectItemWaveConfig*& wave : m_wavesToCome) {
    // Started waves are only nulled here and erased after the loop, since erasing would upset the
    // iteration. Several waves that are due start in the same tick, in their listed order.
    if (m_logic.Context().time >= *m_beginTime + wave->triggerTime) TriggerWave(*std::exchange(wave, nullptr));
  }
  std::erase(m_wavesToCome, nullptr);
}

void LevelCollectItemMgr::TriggerWave(const CollectItemWaveConfig& cfg) {
  for (const BootyConfig* drop : LevelBootyHelper::RandomBooty(m_logic.Context(), /*level=*/0, cfg.BootyID)) {
    if (drop->ItemType != ResDef::BootyItemType::BOOTY_ITEM_TYPE_MAP_COLLECT) continue;
    for (int32_t i = 0; i < drop->ItemCnt; ++i) {
      // Asked anew for each item, after the one before has been entered in the grid. When no cell
      // is free the item is left out, not put off.
      if (const std::optional<TSVector2> cell = m_logic.GetFreePosForCollectItem()) {
        CreateCollectItemEntity(drop->ItemID, *cell);
      }
    }
  }
}

CollectItemEntity* LevelCollectItemMgr::CreateCollectItemEntity(uint32_t pvpItemId, const TSVector2& gridPos) {
  const CollectItemConfig* itemCfg = PvpConfigMgr::Instance().GetPvpItemCfg(pvpItemId);
  return itemCfg ? CreateCollectItemEntity(*itemCfg, gridPos) : nullptr;
}

CollectItemEntity* LevelCollectItemMgr::CreateCollectItemEntity(const CollectItemConfig& itemCfg,
                                                                const TSVector2& gridPos) {
  CollectItemEntity* item = m_itemList.emplace_back(std::make_unique<CollectItemEntity>(m_logic, itemCfg)).get();
  item->CreateVisual();
  // Without logic info the item still exists and is updated, but it gets neither a cell nor a map
  // position.
  if (m_logic.GetLogicInfo()) {
    item->SetPos(gridPos);
    SetGridMapItem(gridPos, item);
  } else {
    BLogger::Error("CreateCollectItemEntity. GetLogicInfo() failed");
  }
  return item;
}

void LevelCollectItemMgr::RemoveItem(size_t index) {
  // The cell is cleared first, because the item's position can't be read from the list once its
  // pointer has been moved out.
  SetGridMapItem(m_itemList[index]->GridPos(), nullptr);
  m_itemList[index]->DestoryVisual();
  // The context takes the item over instead of deleting it, so pointers to it that are still held
  // stay valid.
  m_logic.Context().Archive(std::move(m_itemList[index]));
  m_itemList.erase(m_itemList.begin() + static_cast<ptrdiff_t>(index));
}

void LevelCollectItemMgr::DestroyAll() {
  while (!m_itemList.empty()) RemoveItem(0);
}

// A cell outside the grid counts as empty too, so callers have to keep to the map themselves.
bool LevelCollectItemMgr::CheckPosEmpty(int32_t gridX, int32_t gridY) const {
  const CollectItemEntity* item = GetGridPosMapItem(gridX, gridY);
  return !item || item->ItemState() == CollectItemState::Collected;
}

// Before Init both counts are 0, so no cell has an index.
std::optional<size_t> LevelCollectItemMgr::CellIndex(int32_t gridX, int32_t gridY) const {
  if (gridX < 0 || gridX >= m_columnCount || gridY < 0 || gridY >= m_rowCount) return std::nullopt;
  // Cells lie column by column: with 7 rows, cell (2, 3) has the index 2 * 7 + 3 = 17.
  return static_cast<size_t>(gridX) * m_rowCount + gridY;
}

CollectItemEntity* LevelCollectItemMgr::GetGridPosMapItem(int32_t gridX, int32_t gridY) const {
  const std::optional<size_t> cell = CellIndex(gridX, gridY);
  return cell ? m_gridPosMap[*cell] : nullptr;
}

void LevelCollectItemMgr::SetGridMapItem(const TSVector2& gridPos, CollectItemEntity* item) {
  if (const std::optional<size_t> cell = CellIndex(gridPos.x.AsInt(), gridPos.y.AsInt())) m_gridPosMap[*cell] = item;
}

}  // namespace BattleCore
