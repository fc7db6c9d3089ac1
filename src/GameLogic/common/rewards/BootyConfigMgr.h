// The table of rewards, in which one booty id owns several rows.
#pragma once

#include <vector>

#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/MysteriousLadyBossConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class BootyConfigMgr : public Singleton<BootyConfigMgr> {
 public:
  // In table order. A miss is logged, and gives no rows.
  std::vector<const ResDef::BootyConfig*> GetBootyConfigByBootyID(int bootyId) const;
  const ResDef::MysteriousLadyBossConfig* GetMysteriousLadyBossConfig(int eventId) const;
};

}  // namespace TzGame
