// Monsters, their transformations and AI tasks, and the items that stand on a map.
#pragma once

#include "BattleCore/kernel/config/RowGroup.h"
#include "GameProto/BattleCore/AITaskConfig.h"
#include "GameProto/BattleCore/MapItemCfg.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "GameProto/BattleCore/MonsterTransformConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

class MonsterCfgMgr : public Singleton<MonsterCfgMgr> {
 public:
  const MapItemCfg* GetSceneItemCfg(uint32_t itemID) const { return m_sceneItems.TryGetValue(itemID); }
  const MonsterCfg* GetMonsterCfg(uint32_t monsterID) const { return m_monsters.TryGetValue(monsterID); }
  const AITaskConfig* GetAITaskConfig(uint32_t id) const { return m_aiTasks.TryGetValue(id); }
  RowGroup<MonsterTransformConfig> GetMonsterTransformConfigs(uint32_t monsterID) const {
    return m_transforms.Find(monsterID);
  }

  // Has the scene items and the monsters read again at their next use.
  void Clear() {
    m_sceneItems.Clear();
    m_monsters.Clear();
  }

 private:
  ResDictionary<uint32_t, MapItemCfg> m_sceneItems{&MapItemCfg::ItemID};
  ResDictionary<uint32_t, MonsterCfg> m_monsters{&MonsterCfg::MonsterID};
  ResDictionary<uint32_t, AITaskConfig> m_aiTasks{&AITaskConfig::ID};
  ResDictionaryList<uint32_t, MonsterTransformConfig> m_transforms{&MonsterTransformConfig::MonsterID};
};

}  // namespace BattleCore
