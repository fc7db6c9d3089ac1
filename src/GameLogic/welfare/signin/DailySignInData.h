// The daily sign-in: one reward for each day signed in this round, and more for so many of them.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class DailySignInData {
 public:
  void Update(const auto& /*message*/) {}

  bool IsSignInEnd() const { return false; }
  bool IsCanSignIn(bool /*isDailyOnly*/) const { return false; }
};

}  // namespace TzGame
