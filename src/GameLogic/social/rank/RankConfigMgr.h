// The kinds of rank lists.
#pragma once

#include <vector>

#include "GameProto/ResDef/RankConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSRankIDCommonList.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class RankConfigMgr : public Singleton<RankConfigMgr> {
 public:
  const ResDef::RankConfig* GetRankCfgById(net::CSRankIDCommonList kind) const {
    return Table<ResDef::RankConfig>().Find(kind);
  }
  // Those that the ranking window offers, in table order.
  std::vector<const ResDef::RankConfig*> RankCfgList() const {
    return Table<ResDef::RankConfig>().Where(&ResDef::RankConfig::IsHide, 0);
  }
};

}  // namespace TzGame
