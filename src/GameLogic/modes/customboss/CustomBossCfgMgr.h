// The tables of the custom boss.
#pragma once

#include <span>
#include <vector>

#include "GameProto/ResDef/CustomBossAwardConfig.h"
#include "GameProto/ResDef/CustomBossBuffConfig.h"
#include "GameProto/ResDef/CustomBossConfig.h"
#include "GameProto/ResDef/CustomBossFuncID.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class CustomBossCfgMgr : public Singleton<CustomBossCfgMgr> {
 public:
  std::span<const ResDef::CustomBossConfig> GetCustomBossList() const;
  // A miss is reported.
  const ResDef::CustomBossConfig* GetCustomBossById(int id) const;
  // In file order.
  std::vector<const ResDef::CustomBossBuffConfig*> GetBuffListByBossId(int bossId) const;
};

}  // namespace TzGame
