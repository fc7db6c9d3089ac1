// The state of magic treasures.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace net {
struct CSFaBaoData;
}

namespace TzGame {

class FaBaoData {
 public:
  int GetFightingFaBaoNum() const { return 0; }
  // Of another player.
  void UpdateFaBaoData(const net::CSFaBaoData&) {}
  uint32_t GetFightingFaBaoIDLeft() const { return 0; }
  uint32_t GetFightingFaBaoIDRight() const { return 0; }
  bool CheckFaBaoActive(uint32_t /*faBaoType*/) const { return false; }
  bool CheckCanOperate() const { return false; }
};

}  // namespace TzGame
