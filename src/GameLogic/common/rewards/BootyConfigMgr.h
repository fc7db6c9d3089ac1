// The table of rewards, in which one booty id owns several rows.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

class BootyConfigMgr : public Singleton<BootyConfigMgr> {
 public:
  // In table order. A miss is logged, and gives no rows.
  std::span<const ResDef::BootyConfig* const> GetBootyConfigByBootyID(int bootyId) const;

 private:
  ResDictionaryList<uint32_t, ResDef::BootyConfig> m_booty{&ResDef::BootyConfig::BootyID};
};

}  // namespace TzGame
