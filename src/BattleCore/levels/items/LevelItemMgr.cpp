/*
 * Turns the obstacle list of a level into live items and takes them down again. Init looks up each
 * placement's row, builds the matching entity, puts it on the map and keeps it in m_itemList.
 * Destruction hands the item over to the battle context, so pointers to it stay usable after it
 * has left the list.
 */
#include "BattleCore/levels/items/LevelItemMgr.h"

#include <algorithm>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/items/Traps.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

std::unique_ptr<LevelItemEntity> MakeItem(MapItemType type, BattleContext& context) {
  if (type == MapItemType::Wheel) return std::make_unique<WheelTrapEntity>(context);
  if (type == MapItemType::MapItemTrap) return std::make_unique<JianciTrapEntity>(context);
  return std::make_unique<LevelItemEntity>(context);
}

}  // namespace

void LevelItemMgr::Init(const std::vector<ObstacleData>& obstacles) {
  for (const ObstacleData& obstacle : obstacles) {
    const MapItemCfg* itemCfg = MonsterCfgMgr::Instance().GetSceneItemCfg(obstacle.m_Id);
    if (itemCfg) m_itemList.push_back(CreateLevelItemEntity(*itemCfg, obstacle));
  }
}

std::unique_ptr<LevelItemEntity> LevelItemMgr::CreateLevelItemEntity(const MapItemCfg& itemCfg,
                                                                     const ObstacleData& data) {
  std::unique_ptr<LevelItemEntity> item = MakeItem(static_cast<MapItemType>(itemCfg.Type), m_logic.Context());
  // The position is set before Init, because a wheel trap reads it in OnInit as its starting
  // point. Without a grid the item is still made, at its default position.
  if (const LevelLogicInfo* grid = m_logic.GetLogicInfo()) {
    item->transform.SetPosition(grid->ConvGridPosToMapPos(data.m_Position));
  } else {
    BLogger::Error("CreateLevelItemEntity. GetLogicInfo() failed");
  }
  item->Init(itemCfg, data);
  return item;
}

void LevelItemMgr::DestroyItem(LevelItemEntity* entity) {
  const auto place =
      std::find_if(m_itemList.begin(), m_itemList.end(), [&](const auto& item) { return item.get() == entity; });
  if (place == m_itemList.end()) return;
  // Ownership moves to the context first, so entity is still valid for Destroy below.
  m_logic.Context().Archive(std::move(*place));
  m_itemList.erase(place);
  entity->Destroy();
}

void LevelItemMgr::DestroyAll() {
  while (!m_itemList.empty()) DestroyItem(m_itemList.front().get());
}

}  // namespace BattleCore
