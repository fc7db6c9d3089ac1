// An obstacle or other scene item of a level's layout. It exists to be shown; the grid and the colliders do the
// blocking.
#pragma once

#include "BattleCore/kernel/entity/Entity.h"
#include "BattleCore/levels/LevelData.h"
#include "GameProto/BattleCore/MapItemCfg.h"

namespace BattleCore {

// Its memory lasts as long as the battle's.
class LevelItemEntity : public Entity {
 public:
  explicit LevelItemEntity(BattleContext& context) : Entity(context) {}

  void Init(const MapItemCfg& itemCfg, const ObstacleData& data) {
    m_itemCfg = &itemCfg;
    m_data = data;
    CreateVisual();
    OnInit();
  }

  void Destroy() {
    DestoryVisual();
    OnDestroy();
  }

  std::string Name() const override { return {}; }
  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityMapItem; }
  const MapItemCfg& ItemCfg() const { return *m_itemCfg; }
  uint32_t ItemID() const { return m_itemCfg->ItemID; }
  const TSVector2& GridPos() const { return m_data.m_Position; }

 protected:
  // The item stands at its place by then.
  virtual void OnInit() {}
  virtual void OnDestroy() {}

 private:
  const MapItemCfg* m_itemCfg = nullptr;
  ObstacleData m_data;
};

}  // namespace BattleCore
