// What the number over a hit says, and in which colours.
#pragma once

#include <optional>
#include <string>

#include "BattleCore/combat/damage/DamageInfo.h"
#include "GameProto/TextId.h"

namespace TzGame {

struct DamageText {
  // Texts that hold hexadecimal colours.
  struct Colors {
    TextId top;
    TextId bottom;
    TextId outline;
  };

  // Nothing for a hit that has done nothing.
  static std::optional<DamageText> Of(const BattleCore::DamageInfo& damage);

  std::string main;
  Colors colors;
  std::optional<int> fiveEleDamage = {};  // shown beside it
};

}  // namespace TzGame
