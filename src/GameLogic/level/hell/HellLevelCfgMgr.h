// The client's view of hell's tables. A missing row is reported.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "GameProto/ResDef/HellDifficultTypeConfig.h"
#include "GameProto/ResDef/RandomSkillLibGroupConfig.h"
#include "GameProto/ResDef/WuXingSkillActiveAddAttrConfig.h"
#include "GameProto/net/HellLevelType.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class HellLevelCfgMgr : public Singleton<HellLevelCfgMgr> {
 public:
  // The costs and gains of a chapter that has been doubled so often.
  const ResDef::HellDifficultTypeConfig* GetHellDifficultTypeCfg(int redoubleCnt) const;
  // Empty without a row; a gate without a type is no miss.
  std::string_view GetHellLevelTypeIcon(net::HellLevelType type) const;

  // What the five elements' skills activate, and the skills that count towards one of those.
  std::span<const ResDef::WuXingSkillActiveAddAttrConfig> GetWuXingSkillActiveAddAttrCfgs() const;
  std::vector<const ResDef::RandomSkillLibGroupConfig*> GetRandomSkillLibGroupCfgList(int groupId) const;
};

}  // namespace TzGame
