// Maps and levels.
#pragma once

#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "GameProto/BattleCore/MapConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

// Two independent tables, keyed by map and by level. Both ids are uint32_t, so passing one for the
// other compiles and looks up the wrong thing. A missing row gives null.
class LevelCfgMgr : public Singleton<LevelCfgMgr> {
 public:
  const MapConfig* GetMapCfg(uint32_t mapID) const { return m_maps.TryGetValue(mapID); }
  const LevelBaseConfig* GetLevelBaseCfg(uint32_t levelID) const { return m_levels.TryGetValue(levelID); }

 private:
  ResDictionary<uint32_t, MapConfig> m_maps{&MapConfig::MapID};
  ResDictionary<uint32_t, LevelBaseConfig> m_levels{&LevelBaseConfig::LevelID};
};

}  // namespace BattleCore
