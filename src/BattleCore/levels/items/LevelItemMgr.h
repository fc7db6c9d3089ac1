// Makes and owns the obstacles, scene items and traps of a level's layout.
#pragma once

#include <memory>
#include <vector>

#include "BattleCore/levels/items/LevelItemEntity.h"

namespace BattleCore {

class BattleLevelLogic;

class LevelItemMgr {
 public:
  explicit LevelItemMgr(BattleLevelLogic& logic) : m_logic(logic) {}

  // A placement without a row of MapItemCfg makes no item.
  void Init(const std::vector<ObstacleData>& obstacles);
  // Does nothing for an item that is destroyed already. The item may go on with what it is doing.
  void DestroyItem(LevelItemEntity* entity);
  void DestroyAll();

  const std::vector<std::unique_ptr<LevelItemEntity>>& Items() const { return m_itemList; }

 private:
  std::unique_ptr<LevelItemEntity> CreateLevelItemEntity(const MapItemCfg& itemCfg, const ObstacleData& data);

  BattleLevelLogic& m_logic;
  std::vector<std::unique_ptr<LevelItemEntity>> m_itemList;
};

}  // namespace BattleCore
