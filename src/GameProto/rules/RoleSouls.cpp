/*
 * Works out how far each soul is from a role's entries and the config tables. ProgressOf starts
 * with what the entry has used, then lets the owner type choose where the cap comes from: the
 * mount's level or awakening, the wing accessory's level, or lingChiLevel. WingSuitLevel builds on
 * ProgressOf, so both see the same levels.
 */
#include "GameProto/rules/RoleSouls.h"

#include <algorithm>

#include "GameProto/ResDef/HorseAwakeConfig.h"
#include "GameProto/ResDef/SoulItemCntConfig.h"
#include "GameProto/ResDef/WingAccessoryConfig.h"
#include "GameProto/ResDef/WingAwakeConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

using namespace ResDef;

namespace {

// Both ends of a level range are inclusive and the first matching row wins. Without a match the
// cap is 0, which makes IsFull true even for an untouched soul.
int CapAtOwnerLevel(int soulId, int ownerLevel) {
  for (const SoulItemCntConfig* row : Table<SoulItemCntConfig>().Where(&SoulItemCntConfig::SoulID, soulId)) {
    if (row->LevelMin <= ownerLevel && ownerLevel <= row->LevelMax) return row->ItemLimitCnt;
  }
  return 0;
}

}  // namespace

std::vector<const SoulBaseConfig*> RoleSouls::Of(ResSoulType owner) {
  return Table<SoulBaseConfig>().Where(&SoulBaseConfig::SoulType, static_cast<uint8_t>(owner));
}

FuncType RoleSouls::FunctionOf(ResSoulType owner) {
  switch (owner) {
    case ResSoulType::SOUL_RES_HORSE: return FuncType::FUNC_TYPE_HORSE;
    case ResSoulType::SOUL_RES_WING: return FuncType::FUNC_TYPE_WING_SOUL;
    case ResSoulType::SOUL_RES_LINGGEN: return FuncType::FUNC_TYPE_LINGGEN;
  }
  return FuncType::FUNC_TYPE_NONE;
}

const net::CSSoulEntry* RoleSouls::Find(int soulId) const { return FindIn(entries, &net::CSSoulEntry::SoulID, soulId); }

SoulProgress RoleSouls::ProgressOf(const SoulBaseConfig& soul) const {
  SoulProgress progress;
  if (const net::CSSoulEntry* entry = Find(soul.SoulID)) progress.used = progress.absorbed = entry->UsedItemCnt;
  switch (static_cast<ResSoulType>(soul.SoulType)) {
    case ResSoulType::SOUL_RES_HORSE: progress.cap = MountCap(soul); break;
    case ResSoulType::SOUL_RES_WING: AddWingLevels(soul, progress); break;
    case ResSoulType::SOUL_RES_LINGGEN: progress.cap = CapAtOwnerLevel(soul.SoulID, lingChiLevel); break;
  }
  return progress;
}

// The awakening's limit takes the place of the level's.
int RoleSouls::MountCap(const SoulBaseConfig& soul) const {
  // An awakening soul without a row for mountAwakeLevel falls back to the cap by level.
  const auto* awakening = soul.IsAwakeSoul > 0 ? Table<HorseAwakeConfig>().Find(mountAwakeLevel) : nullptr;
  return awakening ? static_cast<int>(awakening->AwakeUseLimitNum)
                   : CapAtOwnerLevel(soul.SoulID, static_cast<int>(mountLevel));
}

// The entry counts only the items of its current level, so the cost of each earlier level is added
// to absorbed. With rows needing 5, 10 and 20, a soul at level 3 that has used 4 gets absorbed 4 +
// 5 + 10 = 19 and cap 20.
void RoleSouls::AddWingLevels(const SoulBaseConfig& soul, SoulProgress& progress) const {
  if (const net::CSSoulEntry* entry = Find(soul.SoulID)) progress.level = entry->Level;
  for (const auto* row : Table<WingAccessoryConfig>().Where(&WingAccessoryConfig::AccessoryID, soul.SoulID)) {
    if (row->AccessoryLv < progress.level) progress.absorbed += static_cast<int>(row->NeedItemNum);
    if (row->AccessoryLv != progress.level) continue;
    progress.cap = static_cast<int>(row->NeedItemNum);
    progress.neededWingLevel = row->MinWingLv;
  }
  const auto* awakening = soul.IsAwakeSoul > 0 ? Table<WingAwakeConfig>().Find(wingAwakeLevel) : nullptr;
  // Without an awakening row totalCap stays empty, and only the level's own cap limits the soul.
  if (awakening) progress.totalCap = static_cast<int>(awakening->AwakeUseLimitNum);
}

uint32_t RoleSouls::WingSuitLevel() const {
  std::optional<uint32_t> lowest;
  for (const SoulBaseConfig* soul : Of(ResSoulType::SOUL_RES_WING)) {
    // A soul without an entry counts as level 1 and so holds the whole result at 1; levels 4, 2
    // and 3 give 2.
    const uint32_t level = ProgressOf(*soul).level;
    if (soul->IsAwakeSoul <= 0) lowest = std::min(lowest.value_or(level), level);
  }
  return lowest.value_or(1);
}
