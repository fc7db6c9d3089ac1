/*
 * Builds a view of an item's table row at the first request and answers later requests from the
 * map. An unordered_map leaves its elements in place when it grows, so the pointers handed out
 * stay valid as long as no entry is erased.
 */
#include "GameLogic/config/ItemConfigDataMgr.h"

#include "GameLogic/config/ItemConfigMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {

const ItemConfigData* ItemConfigDataMgr::GetItemConfig(uint32_t itemId) {
  if (const auto known = m_itemConfigDataMap.find(itemId); known != m_itemConfigDataMap.end()) return &known->second;

  const auto keepViewOf = [&](const auto& row) { return &m_itemConfigDataMap.emplace(itemId, row).first->second; };
  const ItemConfigMgr& items = ItemConfigMgr::Instance();
  if (const ResDef::GoodsConfig* goods = items.GetGoodsConfig(static_cast<int32_t>(itemId))) return keepViewOf(*goods);
  if (const ResDef::EquipConfig* equip = items.GetEquipCfg(itemId)) return keepViewOf(*equip);
  // A miss is not stored, so asking for the same unknown id searches both tables again.
  return nullptr;
}

const ItemConfigData* ItemConfigDataMgr::DefaultEmptyCfgData() {
  // A null result is not kept either: the lookup is repeated at each call until it succeeds.
  if (m_emptyItem == nullptr) {
    m_emptyItem = GetItemConfig(IntParam(ResDef::FuncIdDef::DefaultItemCfgID));
  }
  return m_emptyItem;
}

}  // namespace TzGame
