// The state of martial arts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace net {
struct CSNotifyWuXueData;
}  // namespace net

namespace TzGame {

class PlayerWuXueData {
 public:
  void UpdateWuXueData(const net::CSNotifyWuXueData&) {}
};

}  // namespace TzGame
