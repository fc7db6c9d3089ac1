// How much stronger each rank makes a XianYuan boss.
#pragma once

#include "BattleCore/kernel/config/FSingleton.h"
#include "GameProto/BattleCore/XianYuanRankConfig.h"
#include "QorProtoBase/ResDictionary.h"

namespace BattleCore {

class XianYuanConfigMgr : public FSingleton<XianYuanConfigMgr> {
 public:
  const XianYuanRankConfig* GetXianYuanRankConfig(uint32_t xianYuanID, uint32_t rank) const {
    return m_ranks.Find(ResBinUtil::Make64Key(xianYuanID, rank));
  }

 private:
  ResDictionary<uint64_t, XianYuanRankConfig> m_ranks{
      KeyOfTwo(&XianYuanRankConfig::XianYuanID, &XianYuanRankConfig::XianYuanRank)};
};

}  // namespace BattleCore
