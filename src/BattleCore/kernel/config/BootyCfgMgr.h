// What monsters, chests and packs can drop.
#pragma once

#include "BattleCore/kernel/config/RowGroup.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

class BootyCfgMgr : public Singleton<BootyCfgMgr> {
 public:
  // The denominator of the chances of drops.
  static constexpr uint32_t ProbabilityBase = 10'000;

  // A miss is logged.
  RowGroup<BootyConfig> GetBootyConfigByBootyID(int32_t bootyID) const;

 private:
  ResDictionaryList<int32_t, BootyConfig> m_drops{&BootyConfig::BootyID};
};

}  // namespace BattleCore
