// A piece of costumes.
// Not built yet: it knows its id, and answers false to the rest.
#pragma once

#include <cstdint>

namespace TzGame {

class FashionInfo {
 public:
  explicit FashionInfo(uint32_t fashionId = 0) : m_fashionId(fashionId) {}

  bool IsActive() const { return false; }
  bool IsWearing() const { return false; }
  bool CanActive() const { return false; }
  uint32_t FashionID() const { return m_fashionId; }
  uint32_t FashionStar() const { return 0; }

 private:
  uint32_t m_fashionId;
};

}  // namespace TzGame
