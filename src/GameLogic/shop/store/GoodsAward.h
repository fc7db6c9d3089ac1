// Goods on sale, as the reward that their cell shows.
#pragma once

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSBootyAwardItem.h"

namespace TzGame {

inline net::CSBootyAwardItem GoodsAward(uint32_t itemId, int64_t count) {
  return {static_cast<int32_t>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS), static_cast<int32_t>(itemId),
          static_cast<int32_t>(count)};
}

}  // namespace TzGame
