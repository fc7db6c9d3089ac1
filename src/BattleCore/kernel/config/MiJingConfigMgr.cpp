/*
 * Answers questions about waves and monster libraries by combining the lookups of the header. The
 * elite check goes from the wave to its library and then to the monster's rows.
 */
#include "BattleCore/kernel/config/MiJingConfigMgr.h"

namespace BattleCore {

bool MiJingConfigMgr::CheckIsBoss(uint32_t waveId) const {
  if (waveId == 0) return false;
  const MiJingMonsterConfig* wave = GetMiJingMonsterCfg(waveId);
  return wave && wave->IsBoss == 1;
}

bool MiJingConfigMgr::CheckIsElite(uint32_t waveId, uint32_t monsterId) const {
  constexpr uint8_t kEliteType = 2;
  const MiJingMonsterConfig* wave = GetMiJingMonsterCfg(waveId);
  if (!wave) return false;
  for (const MiJingMonsterLibraryConfig* entry : GetMiJingMonsterLibraryCfg(wave->MonsterLibraryID)) {
    // Id and type must match in the same row, so a monster listed several times counts as elite if
    // one of its rows has type 2.
    if (entry->MonsterID == monsterId && entry->MonsterType == kEliteType) return true;
  }
  return false;
}

uint32_t MiJingConfigMgr::GetMaxRefreshNum(uint32_t libraryId) const {
  uint32_t total = 0;
  // Rows with 3, 5 and 2 give 10; an unknown library gives 0.
  for (const MiJingMonsterLibraryConfig* entry : GetMiJingMonsterLibraryCfg(libraryId)) total += entry->RefreshNum;
  return total;
}

}  // namespace BattleCore
