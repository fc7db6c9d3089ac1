// The client's view of skills, sub-skills and the library of skills that a chapter offers.
#pragma once

#include <cstdint>

#include "GameProto/ResDef/RandomSkillConfig.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/ResDef/SubSkillConfg.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class SkillConfigMgr : public Singleton<SkillConfigMgr> {
 public:
  // Warns of each attribute row of a sub-skill that is not for more stacks than the one before it.
  SkillConfigMgr();

  // A miss is reported.
  const ResDef::SkillBaseConfg* GetSkillBaseConfig(uint32_t skillId) const;
  const ResDef::RandomSkillLibraryConfig* GetRandomSkillLibraryConfigById(uint32_t id) const;

  // The display's own id when no skill uses it.
  int GetSkillIdByDispIdForEditor(int skillDispId) const;
};

}  // namespace TzGame
