// Another gift for money each day.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace net {
struct CSNotifyDailyBuyActData;
}

namespace TzGame {

class DailyBuyGiftData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckDailyBuyGiftOpen() const { return false; }
  const net::CSNotifyDailyBuyActData* GetDailyBuyActData() const { return nullptr; }
};

}  // namespace TzGame
