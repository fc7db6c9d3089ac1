// The tables of the XianYuan: five grounds with numbered seats, each of which yields XianJing to whoever holds it.
#pragma once

#include <vector>

#include "GameProto/ResDef/XianYuanBaseConfig.h"
#include "GameProto/ResDef/XianYuanRankConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class XianYuanConfigMgr : public Singleton<XianYuanConfigMgr> {
 public:
  using Seats = std::vector<const ResDef::XianYuanRankConfig*>;

  const ResDef::XianYuanBaseConfig* GetXianYuanBaseConfig(uint32_t xianYuanId) const;
  // Empty without such a row.
  std::string NameOf(uint32_t xianYuanId) const;
  // The seats on the pedestals, and those in the list below them.
  Seats GetXianYuanRankTopThreeConfigList(uint32_t xianYuanId) const;
  Seats GetXianYuanRankNotTopThreeConfigList(uint32_t xianYuanId) const;
};

}  // namespace TzGame
