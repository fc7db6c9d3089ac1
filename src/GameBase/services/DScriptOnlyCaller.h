// Loads the authored display data of skills for the battle core's driver.
#pragma once

#include <memory>
#include <string>

#include "BattleCore/combat/display/SkillDispData.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class IScriptOnlyCaller {
 public:
  virtual ~IScriptOnlyCaller() = default;

  // Null when there is no such asset, or it is faulty.
  virtual std::unique_ptr<BattleCore::SkillDispData> LoadSkillDisp(const std::string& resPath) = 0;
};

class DScriptOnlyCaller : public BaseClsTemplate<IScriptOnlyCaller> {
 public:
  static std::unique_ptr<BattleCore::SkillDispData> LoadSkillDisp(const std::string& resPath) {
    return m_imp ? m_imp->LoadSkillDisp(resPath) : nullptr;
  }
};

}  // namespace TzGame
