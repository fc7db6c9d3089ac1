// Loads the authored display data of skills for the battle core's driver.
#pragma once

#include <memory>
#include <string>

#include "GameBase/services/BaseClsTemplate.h"

namespace BattleCore {
struct SkillDispData;
}

namespace TzGame {

class IScriptOnlyCaller {
 public:
  virtual ~IScriptOnlyCaller() = default;

  // Null when there is no such asset.
  virtual std::shared_ptr<const BattleCore::SkillDispData> LoadSkillDisp(const std::string& resPath) = 0;
};

class DScriptOnlyCaller : public BaseClsTemplate<IScriptOnlyCaller> {
 public:
  static std::shared_ptr<const BattleCore::SkillDispData> LoadSkillDisp(const std::string& resPath) {
    return m_imp ? m_imp->LoadSkillDisp(resPath) : nullptr;
  }
};

}  // namespace TzGame
