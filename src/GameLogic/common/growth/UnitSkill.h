// One skill of a unit, as its row and its dialogs show it.
#pragma once

#include <optional>
#include <string>

#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

struct UnitSkill {
  bool IsLearned() const { return level > 0; }
  // Silent. The step is learning it, or else its next level.
  bool CanAdvance() const { return (!IsLearned() || nextEffect) && obstacle.empty() && cost.IsMet(); }
  // The same, or only money is missing that he can buy on the spot, or the server decides.
  bool IsWithinReach() const {
    if (IsLearned() && !nextEffect) return false;
    return isLeftToServer || (obstacle.empty() && cost.HasItem() && cost.IsWithinReach());
  }
  // Runs the request, or says why not: the top level, the obstacle, the material.
  void Advance(const Delegate<void()>& request) const;

  std::string name;
  std::string icon = "sk_slash";
  ResDef::ColorQuality quality = ResDef::ColorQuality::COLOR_LAN;
  uint32_t level = 0;  // 0 until it is learned
  std::string effect = {};
  std::optional<std::string> nextEffect = {};  // none at the top level
  Cost cost = {};
  // What else stands before the step, in the player's words: "法宝20级可激活".
  std::string obstacle = {};
  TextId topTip = TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL;
  // Its requests go out unchecked.
  bool isLeftToServer = false;
};

}  // namespace TzGame
