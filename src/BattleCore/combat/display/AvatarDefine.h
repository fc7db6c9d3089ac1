// The attachment points of a model by their names.
#pragma once

#include <string_view>

#include "BattleCore/combat/display/DummyPoint.h"

namespace BattleCore {

class AvatarDefine {
 public:
  // Empty, and reported, for a value that is no point.
  static std::string_view GetDummyPointName(DummyPoint dmPoint);
  // DM_NONE for any other name.
  static DummyPoint GetDummyPointByName(std::string_view dmPoint);
};

}  // namespace BattleCore
