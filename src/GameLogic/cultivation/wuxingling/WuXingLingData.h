// The state of five-element tokens.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace net {
struct CSNotifyFiveElemTokenData;
}  // namespace net

namespace TzGame {

class WuXingLingData {
 public:
  void UpdateData(const net::CSNotifyFiveElemTokenData&) {}
  bool CheckWuXingLingRed() const { return false; }
};

}  // namespace TzGame
