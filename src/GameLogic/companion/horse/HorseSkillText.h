// How the mount's windows write a skill.
#pragma once

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameProto/ResDef/HorseSkillConfig.h"

namespace TzGame {

// "攻击+18　暴击率+1%".
inline std::string AttributesOfSkill(const ResDef::HorseSkillConfig& skill) {
  std::string text;
  for (const ResDef::ResAttrImpactData& attribute : skill.AttrList) {
    const auto info = attribute.DataType != 0 ? AttrHelper::GetAttrDisplayInfo(attribute) : std::nullopt;
    if (info) text += (text.empty() ? "" : "　") + info->attrName + "+" + info->strVal;
  }
  return text;
}

}  // namespace TzGame
