// The groups of the shop page, from top to bottom.
#pragma once

namespace TzGame {

enum class ShopGroupType : int { TYPE_NONE, TYPE_GIFT_BAG, TYPE_BOX, TYPE_DIAMOND, TYPE_GOLD, TYPE_MAX };

}  // namespace TzGame
