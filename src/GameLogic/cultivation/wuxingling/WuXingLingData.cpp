/*
 * Keeps the token levels from the server's pushes and works out from them which tokens can be
 * raised. UpdateData is the only writer; the red mark checks read the levels against the level
 * table and the role's means at the time of the call.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"

#include <algorithm>

#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/FiveElemTokenLevelConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void WuXingLingData::UpdateData(const net::CSNotifyFiveElemTokenData& data) {
  m_resonanceLv = data.ResonanceLevel;
  m_fightVal = data.FightVal;
  if (data.IsAll == 1) {
    // A full push may leave tokens out, and those must fall back to 0: if it lists only token 2 at
    // level 3, the levels become 0, 3, 0, 0, 0.
    for (int element = 1; element <= kElementCount; ++element) m_levels[element] = 0;
  }
  for (const net::CSFiveElemTokenEntry& token : data.TokenList) {
    if (m_levels.contains(token.Type)) m_levels[token.Type] = token.Level;
  }
}

int WuXingLingData::GetTokenLevel(int element) const { return m_levels.contains(element) ? m_levels.at(element) : 0; }

bool WuXingLingData::CheckWuXingLingTokenRed(int element) const {
  if (!m_levels.contains(element)) return false;
  const int level = GetTokenLevel(element);
  const auto* row = Table<ResDef::FiveElemTokenLevelConfig>().Find(element, level);
  // The row of the current level holds the price of the step to the next.
  return row && Table<ResDef::FiveElemTokenLevelConfig>().Find(element, level + 1) && Cost::Of(*row).IsMet();
}

bool WuXingLingData::CheckWuXingLingRed() const {
  return std::ranges::any_of(m_levels, [this](const auto& token) { return CheckWuXingLingTokenRed(token.first); });
}

}  // namespace TzGame
