// The tables of the world boss.
#pragma once

#include <span>

#include "GameProto/ResDef/WorldBossRandLibConfig.h"
#include "GameProto/ResDef/WorldBossRankBootyConfig.h"
#include "GameProto/ResDef/WorldBossStageBootyConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class WorldBossCfgMgr : public Singleton<WorldBossCfgMgr> {
 public:
  std::span<const ResDef::WorldBossRankBootyConfig> WorldBossRankList() const {
    return Table<ResDef::WorldBossRankBootyConfig>().All();
  }
  std::span<const ResDef::WorldBossStageBootyConfig> WorldBossStageBootyList() const {
    return Table<ResDef::WorldBossStageBootyConfig>().All();
  }
  // Null for the boss 0, which is none, and for one that the table lacks; only that is reported.
  const ResDef::WorldBossRandLibConfig* GetBossCfg(int id) const {
    return id != 0 ? Table<ResDef::WorldBossRandLibConfig>().Get(id) : nullptr;
  }
};

}  // namespace TzGame
