// The dragon-soul (LongHun) skills by level.
#pragma once

#include "GameProto/BattleCore/LongHunSkillConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

// Each level of a skill is a row of its own, found by id and level together. The level is passed
// on unchanged, with no fallback here to a lower one.
class LongHunConfigMgr : public Singleton<LongHunConfigMgr> {
 public:
  const LongHunSkillConfig* GetSkillCfg(uint32_t id, uint32_t level) const { return m_skills.TryGetValue(id, level); }

 private:
  ResDictionary2<uint32_t, uint32_t, LongHunSkillConfig> m_skills{&LongHunSkillConfig::SkillID,
                                                                  &LongHunSkillConfig::SkillLv};
};

}  // namespace BattleCore
