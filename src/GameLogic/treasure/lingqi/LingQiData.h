// The state of spirit artefacts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace TzGame {

class LingQiInfo {
 public:
  uint32_t GetActiveSkillID() const { return 0; }
};

class LingQiData {
 public:
  uint32_t GetFightingLingQiID() const { return 0; }
  const LingQiInfo* GetLingQiInfo(uint32_t /*lingQiId*/) const { return nullptr; }
  bool CheckLingQiEnterRed() const { return false; }
};

}  // namespace TzGame
