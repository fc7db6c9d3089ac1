// The levels of the role's five tokens, their resonance and their fight value, as the server pushes them.
#pragma once

#include <map>

#include "GameProto/net/CSNotifyFiveElemTokenData.h"

namespace TzGame {

class WuXingLingData {
 public:
  // Metal, wood, water, fire and earth count from 1.
  static constexpr int kElementCount = 5;

  // Only a full push makes tokens; any other changes those that are there.
  void UpdateData(const net::CSNotifyFiveElemTokenData& data);

  int ResonanceLevel() const { return m_resonanceLv; }
  uint32_t FightVal() const { return m_fightVal; }
  // 0 until it is activated.
  int GetTokenLevel(int element) const;

  // Its next level is there, and paid for by what the role has.
  bool CheckWuXingLingTokenRed(int element) const;
  bool CheckWuXingLingRed() const;

 private:
  int m_resonanceLv = 0;
  uint32_t m_fightVal = 0;
  std::map<int, int> m_levels;
};

}  // namespace TzGame
