// How much stronger each rank makes a XianYuan boss.
#pragma once

#include "GameProto/BattleCore/XianYuanRankConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

class XianYuanConfigMgr : public Singleton<XianYuanConfigMgr> {
 public:
  const XianYuanRankConfig* GetXianYuanRankConfig(uint32_t xianYuanID, uint32_t rank) const {
    // The boss id comes first and the rank second, here as in the KeyOfTwo that indexes the table;
    // swapping them in one place only would make lookups miss or hit the wrong row.
    return m_ranks.Find(ResBinUtil::Make64Key(xianYuanID, rank));
  }

 private:
  ResDictionary<uint64_t, XianYuanRankConfig> m_ranks{
      KeyOfTwo(&XianYuanRankConfig::XianYuanID, &XianYuanRankConfig::XianYuanRank)};
};

}  // namespace BattleCore
