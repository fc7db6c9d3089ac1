// The portrait of a role.
#pragma once

#include <cstdint>

#include "QorProtoBase/Text.h"

namespace TzGame {

struct PlayerHeadInfo {
  uint64_t HeadID = 0;  // the key of the head's row: its id above, its sex below
  int HeadFrameiD = 0;
  bool IsCustom = false;  // an uploaded picture, found at IconUrl
  OptionalText IconUrl;
  int ChatFrameID = 0;

  bool operator==(const PlayerHeadInfo&) const = default;
};

}  // namespace TzGame
