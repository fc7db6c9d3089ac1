/*
 * Holds the role's artefacts and loose beads, and answers from them and the config tables what is
 * owned, worn and ready to be raised. The two Update methods merge server pushes into m_lingQis
 * and m_bag, and the rest only reads. A bead sits either in the bag or in an artefact's
 * LingZhuList, so searches by GID look in both. GID 0 marks an empty hole there and must never be
 * taken for a bead.
 */
#include "GameLogic/treasure/lingqi/LingQiData.h"

#include <tuple>

#include "GameProto/net/LingQiMessages.h"
#include "GameProto/rules/LingZhuWorth.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using net::CSLingQiEntry;
using net::CSLingZhuEntry;

template <class Beads>
const CSLingZhuEntry* FindBead(const Beads& beads, uint32_t gid) {
  return FindIn(beads, &CSLingZhuEntry::GID, gid);
}

}  // namespace

void LingQiData::UpdateLingQiData(const net::CSNotifyLingQiData& push) {
  MergeUnits(m_lingQis, push.LingQiList, push.IsTotal != 0, &CSLingQiEntry::LingQiType);
  m_totalFight = push.FightVal;
}

void LingQiData::UpdateLingZhuBagData(const net::CSNotifyLingZhuBagData& push) {
  MergeUnits(m_bag, push.LingZhuList, push.IsTotal != 0, &CSLingZhuEntry::GID);
  // Only a partial push is read for deleted beads. They go after the merge, so a GID that stands
  // in both lists ends up removed.
  if (push.IsTotal == 0) {
    std::erase_if(m_bag, [&push](const CSLingZhuEntry& bead) {
      return std::ranges::find(push.DelLingZhuGidList, bead.GID) != push.DelLingZhuGidList.end();
    });
  }
  // The complement turns the ascending sort round, so type 3 comes before type 2, and within a
  // type the higher quality number comes first. The GID at the end settles ties, which gives like
  // beads the same order after every push.
  std::ranges::sort(m_bag, {}, [](const CSLingZhuEntry& bead) {
    return std::tuple(~bead.LingZhuType, ~bead.Quality.number, -bead.Level, bead.GID);
  });
}

const CSLingQiEntry* LingQiData::GetLingQiInfo(uint32_t lingQiId) const {
  return FindIn(m_lingQis, &CSLingQiEntry::LingQiType, lingQiId);
}

// An artefact that isn't owned is shown as if at level 1, with rows 1 and 2 as present and next;
// one owned at level 5 gets rows 5 and 6. An id without a type row gives an empty unit.
GrowthUnit LingQiData::UnitOf(uint32_t lingQiId) const {
  const auto* type = Table<ResDef::LingQiTypeConfig>().Get(lingQiId);
  if (type == nullptr) return {};
  const CSLingQiEntry* owned = GetLingQiInfo(lingQiId);
  const uint32_t level = owned ? owned->Level : 1;
  const Table<ResDef::LingQiLevelConfig> levels;
  return GrowthUnit::Of(lingQiId, owned, *type, levels.Get(lingQiId, level), levels.Find(lingQiId, level + 1));
}

std::vector<GrowthUnit> LingQiData::Units() const {
  std::vector<GrowthUnit> units;
  for (const auto& type : Table<ResDef::LingQiTypeConfig>()) units.push_back(UnitOf(type.LingQiType));
  return units;
}

uint32_t LingQiData::GetFightingLingQiID() const {
  const auto* found = FindIf(m_lingQis, [](const CSLingQiEntry& lingQi) { return lingQi.IsWear != 0; });
  return found != nullptr ? found->LingQiType : 0;
}

const CSLingZhuEntry* LingQiData::LingZhuIn(const LingQiHole& hole) const {
  const CSLingQiEntry* lingQi = GetLingQiInfo(hole.lingQiId);
  // Orders count from 1, so order 3 reads index 2. Order 0 must be turned away before the
  // subtraction, and an order beyond the list is a hole that isn't open.
  if (lingQi == nullptr || hole.order == 0 || hole.order > lingQi->LingZhuList.size()) return nullptr;
  const CSLingZhuEntry& bead = lingQi->LingZhuList[hole.order - 1];
  return bead.GID != 0 ? &bead : nullptr;
}

const CSLingZhuEntry* LingQiData::FindLingZhu(uint32_t gid) const {
  // GID 0 would otherwise match the first empty hole.
  if (gid == 0) return nullptr;
  if (const CSLingZhuEntry* bead = FindBead(m_bag, gid)) return bead;
  const CSLingQiEntry* wearer = WearerOf(gid);
  return wearer ? FindBead(wearer->LingZhuList, gid) : nullptr;
}

const CSLingQiEntry* LingQiData::WearerOf(uint32_t gid) const {
  auto* found =
      FindIf(m_lingQis, [gid](const CSLingQiEntry& lingQi) { return FindBead(lingQi.LingZhuList, gid) != nullptr; });
  // The search for 0 finds any artefact with an empty hole, so its result is dropped here.
  return gid != 0 ? found : nullptr;
}

ActorAttrImpactMgr LingQiData::GetAllEquipLingZhuAttrList(uint32_t lingQiId) const {
  ActorAttrImpactMgr sum;
  const CSLingQiEntry* lingQi = GetLingQiInfo(lingQiId);
  if (lingQi == nullptr) return sum;
  for (const CSLingZhuEntry& bead : lingQi->LingZhuList) {
    // An empty hole has an entry too, but no bead to add.
    if (bead.GID != 0) sum.AddAttrImpact(ResDef::LingZhuWorth::Of(bead).attributes);
  }
  return sum;
}

// The red point has three grounds: an artefact can be activated or raised, a bead in a hole can be
// raised, or none fights though one is active. The units are built once and tested twice, since
// Units reads the tables for every artefact.
bool LingQiData::CheckLingQiEnterRed() const {
  const std::vector<GrowthUnit> units = Units();
  const auto can = [&units](auto test) { return std::ranges::any_of(units, test); };
  if (can([](const GrowthUnit& unit) { return unit.CanActivate() || unit.CanLevelUp(); })) return true;
  for (const CSLingQiEntry& lingQi : m_lingQis) {
    for (const CSLingZhuEntry& bead : lingQi.LingZhuList) {
      if (CanLingZhuEntryLvUp(bead, lingQi.Level)) return true;
    }
  }
  return GetFightingLingQiID() == 0 && can([](const GrowthUnit& unit) { return unit.isActive; });
}

bool LingQiData::CheckLingQiCanLvUp() const { return std::ranges::any_of(Units(), &GrowthUnit::CanLevelUp); }

// With a LevelLimit of 10, a bead of level 10 is at its top; one of level 9 is too if the table
// has no row for level 10. A bead whose type and quality have no row also counts as at its top, so
// it is not offered for raising.
bool LingQiData::IsLingZhuAtTopLevel(const CSLingZhuEntry& bead) {
  const auto* type = Table<ResDef::LingZhuTypeConfig>().Get(bead.LingZhuType, bead.Quality);
  return type == nullptr || bead.Level >= type->LevelLimit ||
         !Table<ResDef::LingZhuLevelConfig>().Find(bead.LingZhuType, bead.Level + 1);
}

// The row of its level holds what raising it takes, for the mark on its hole as for the red point.
bool LingQiData::CanLingZhuEntryLvUp(const CSLingZhuEntry& bead, uint32_t lingQiLevel) {
  // Empty holes do come in here from CheckLingQiEnterRed, so GID 0 is refused first.
  if (bead.GID == 0 || IsLingZhuAtTopLevel(bead)) return false;
  const auto* level = Table<ResDef::LingZhuLevelConfig>().Get(bead.LingZhuType, bead.Level);
  return level && lingQiLevel >= level->MinLingQiLv && PriceOfNextLevel(bead).HasMoney();
}

Cost LingQiData::PriceOfNextLevel(const CSLingZhuEntry& bead) {
  const auto* level = Table<ResDef::LingZhuLevelConfig>().Get(bead.LingZhuType, bead.Level);
  // The level's row names only the kind of money; the amount comes from LingZhuWorth. Without a
  // row the cost is empty.
  return level ? Cost::Money(level->NeedMoneyType, ResDef::LingZhuWorth::Of(bead).levelUpPrice) : Cost();
}

}  // namespace TzGame
