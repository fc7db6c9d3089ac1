// A row of lit stars over a row of empty ones.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string>

namespace TzGame {

class FashionStarNode {
 public:
  void SetStar(int /*lit*/, int /*slots*/) {}
  void SetScale(float /*scale*/) {}
  void SetCurImage(const std::string& /*litSprite*/) {}
  void SetDefaultImage(const std::string& /*emptySprite*/) {}
  void SetSpacing(float /*spacing*/) {}
};

}  // namespace TzGame
