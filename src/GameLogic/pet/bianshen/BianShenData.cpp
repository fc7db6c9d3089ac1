/*
 * Keeps the transformations and bonds that the role has and answers from them, joined with the
 * tables, what each can do next. UpdateBianShenData alone changes the two lists; everything else
 * is computed anew on each call, so no cached result can go stale. The red-point checks build on
 * GetBianShenInfo, GetBianShenBreak and BianShenSkill, and CheckCanOperate gathers them for the
 * entrance.
 */
#include "GameLogic/pet/bianshen/BianShenData.h"

#include <cmath>

#include "GameLogic/pet/bianshen/BianShenConfigMgr.h"
#include "GameLogic/pet/bianshen/BianShenSkill.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BianShenFuncID.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyBianShenData.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using ResDef::BianShenBaseConfig;
using ResDef::BianShenFuncID;
using ResDef::BianShenLevelConfig;
using ResDef::BianShenUpStarLvConfig;

}  // namespace

void BianShenData::UpdateBianShenData(const net::CSNotifyBianShenData& push) {
  MergeUnits(m_entries, push.BianShenList, push.IsTotal != 0, &net::CSBianShenEntry::BianShenType);
  // GetActiveBianShenNum is the size of this list, so an entry without a table row would otherwise
  // count towards the number that opens the bonds.
  std::erase_if(m_entries, [](const net::CSBianShenEntry& entry) {
    return Table<BianShenBaseConfig>().Get(entry.BianShenType) == nullptr;
  });
  MergeUnits(m_bonds, push.BianShenBondList, push.IsTotal != 0, &net::CSBianShenBondEntry::BondID);
}

const net::CSBianShenEntry* BianShenData::GetBianShenDataEntry(uint32_t bianShenType) const {
  return FindIn(m_entries, &net::CSBianShenEntry::BianShenType, bianShenType);
}

const net::CSBianShenBondEntry* BianShenData::GetBianShenBondEntry(int32_t bondId) const {
  return FindIn(m_bonds, &net::CSBianShenBondEntry::BondID, bondId);
}

uint32_t BianShenData::GetBianShenSkillLv(uint32_t bianShenType, uint32_t skillPos) const {
  const net::CSBianShenEntry* owned = GetBianShenDataEntry(bianShenType);
  if (owned == nullptr) return 0;
  // Both a transformation that is not owned and a position missing from its list end in 0, which
  // BianShenSkill::At takes as not yet learned.
  for (const net::CSBianShenSkillEntry& skill : owned->BianShenSkillList) {
    if (skill.SkillPos == skillPos) return skill.Level;
  }
  return 0;
}

uint32_t BianShenData::GetBianShenStarLv(uint32_t bianShenType) const {
  const net::CSBianShenEntry* owned = GetBianShenDataEntry(bianShenType);
  return owned ? owned->StarLevel : 1;
}

std::vector<GrowthUnit> BianShenData::GetBianShenInfos() const {
  std::vector<GrowthUnit> infos;
  for (const BianShenBaseConfig& form : Table<BianShenBaseConfig>()) {
    infos.push_back(GetBianShenInfo(form.BianShenType));
  }
  return infos;
}

GrowthUnit BianShenData::GetBianShenInfo(uint32_t bianShenType) const {
  const auto* form = Table<BianShenBaseConfig>().Get(bianShenType);
  // Without a table row the unit carries nothing but its id.
  if (form == nullptr) return {.id = bianShenType};
  const net::CSBianShenEntry* owned = GetBianShenDataEntry(bianShenType);
  const uint32_t level = owned ? owned->Level : 1;
  // The second row is null at the highest level, which is how the unit learns that there is no
  // further one. One that is not owned is shown with the rows of levels 1 and 2.
  return GrowthUnit::Of(bianShenType, owned, *form, Table<BianShenLevelConfig>().Find(bianShenType, level),
                        Table<BianShenLevelConfig>().Find(bianShenType, level + 1));
}

UnitBreak BianShenData::GetBianShenBreak(uint32_t bianShenType) const {
  const uint32_t starLevel = GetBianShenStarLv(bianShenType);
  const auto* star = Table<BianShenUpStarLvConfig>().Find(bianShenType, starLevel);
  // The level needed for the step stands in the row of the present star, not of the next: going
  // from star 2 to 3 reads MinBianShenLv from row 2, while row 3 only tells what the step leads
  // to.
  return UnitBreak::Of(GetBianShenInfo(bianShenType), star ? star->MinBianShenLv : 0, star,
                       Table<BianShenUpStarLvConfig>().Find(bianShenType, starLevel + 1));
}

int BianShenData::GetFreeFightPlaces() const {
  const auto fightingCount =
      std::ranges::count_if(m_entries, [](const net::CSBianShenEntry& entry) { return entry.IsWear != 0; });
  // With 3 places and 2 entries worn this gives 1.
  return IntParam(BianShenFuncID::FightBianShenCnt) - static_cast<int>(fightingCount);
}

int BianShenData::GetFight() const {
  float fight = 0;
  // A missing level or star row adds nothing. Fractions are kept through the sum and cut once at
  // the end: 10.6 and 10.6 give 21, where cutting each would give 20.
  for (const net::CSBianShenEntry& owned : m_entries) {
    const auto* level = Table<BianShenLevelConfig>().Find(owned.BianShenType, owned.Level);
    const auto* star = Table<BianShenUpStarLvConfig>().Find(owned.BianShenType, owned.StarLevel);
    if (level) fight += FightOfAttributes(level->AttrList);
    if (star) fight += FightOfAttributes(star->AttrList);
  }
  return static_cast<int>(std::floor(fight));
}

bool BianShenData::CheckBasePageRed(uint32_t bianShenType) const {
  const GrowthUnit info = GetBianShenInfo(bianShenType);
  return info.CanActivate() || info.CanFight(GetFreeFightPlaces()) || info.CanLevelUp();
}

bool BianShenData::CheckSkillPageRed(uint32_t bianShenType) const {
  // AllOf also lists the skills of a transformation that is not owned, so ownership is asked
  // first; this saves the table lookups as well.
  return GetBianShenDataEntry(bianShenType) != nullptr &&
         std::ranges::any_of(BianShenSkill::AllOf(*this, bianShenType), &BianShenSkill::CanLevelUp);
}

bool BianShenData::CheckBreakPageRed(uint32_t bianShenType) const {
  return GetBianShenBreak(bianShenType).IsPossible();
}

bool BianShenData::CheckBondPageRed() const {
  // The first two conditions are those of RefuseLockedBonds in the window, and must stay in step
  // with it: otherwise the tab could show a red point and still refuse to open.
  return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_BIANSHEN_BOND) &&
         GetActiveBianShenNum() >= IntParam(BianShenFuncID::ActivateBondNeedBianShenCnt) &&
         std::ranges::any_of(Table<ResDef::BianShenBondBaseConfig>(),
                             [this](const auto& bond) { return CheckActivateOrLevelUp(bond); });
}

bool BianShenData::CheckBianShenRed(uint32_t bianShenType) const {
  return CheckBasePageRed(bianShenType) || CheckSkillPageRed(bianShenType) || CheckBreakPageRed(bianShenType);
}

bool BianShenData::CheckCanOperate() const {
  if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_BIANSHEN)) return false;
  // Bonds concern the whole role and are asked once; only if they offer nothing is each
  // transformation of the table tried, up to the first with a red point.
  return CheckBondPageRed() || std::ranges::any_of(Table<BianShenBaseConfig>(), [this](const BianShenBaseConfig& form) {
           return CheckBianShenRed(form.BianShenType);
         });
}

bool BianShenData::CheckActivateOrLevelUp(const ResDef::BianShenBondBaseConfig& bond) const {
  const net::CSBianShenBondEntry* owned = GetBianShenBondEntry(bond.BondID);
  // For a bond not yet activated this stays 0, so having every member is enough, whatever its
  // star.
  uint32_t needStar = 0;
  if (owned != nullptr) {
    const auto* level = Table<ResDef::BianShenBondLevelConfig>().Find(owned->BondID, owned->Level);
    const bool hasNext = Table<ResDef::BianShenBondLevelConfig>().Find(owned->BondID, owned->Level + 1) != nullptr;
    // Cost and star demand come from the row of the present level, and the next row is only needed
    // to exist. At level 2 with StarLv 3, members of stars 3 and 4 pass, while one of star 2 holds
    // the bond back.
    if (level == nullptr || !hasNext || !Cost::Of(*level).HasItem()) return false;
    needStar = level->StarLv;
  }
  return std::ranges::all_of(BianShenConfigMgr::MembersOf(bond), [&](uint32_t bianShenType) {
    const net::CSBianShenEntry* member = GetBianShenDataEntry(bianShenType);
    return member != nullptr && member->StarLevel >= needStar;
  });
}

}  // namespace TzGame
