// A piece of items.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace ResDef {
struct BootyConfig;
}  // namespace ResDef

namespace net {
struct CSBootyAwardItem;
}  // namespace net

namespace TzGame {

class GoodsInfo;

struct ItemTipOptions {
  int yOffset = 0;
  bool activeCloseBtn = false;
  bool isOtherPlayer = false;
};

// The item cell; these open the tip window of an item, a reward or an item id.
class EquipItem {
 public:
  static void CommonClickFunc(const GoodsInfo&, const ItemTipOptions&) {}
  static void ClickItemFunc(const ResDef::BootyConfig*, const net::CSBootyAwardItem*, const ItemTipOptions&) {}
  static void SimpleClickFunc(uint32_t /*itemId*/, const ItemTipOptions&, uint32_t /*level*/, uint32_t /*count*/) {}
};

}  // namespace TzGame
