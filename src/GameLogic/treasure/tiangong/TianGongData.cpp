/*
 * Keeps what the server last told of the role's units and links, and answers from it together with
 * the config tables. Pushes come in through UpdateTianGongData, and the queries read what it
 * stored. UnitOf joins a unit's entry with its table rows, and the checks build on that to tell
 * which actions are open. A unit without an entry isn't owned and counts as level 1 and star 0.
 */
#include "GameLogic/treasure/tiangong/TianGongData.h"

#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/TianGongRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyTianGongData.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using net::LianXieState;
using ResDef::TianGongBaseLevelConfig;
using ResDef::TianGongJinJieConfig;
using ResDef::TianGongTypeConfig;

void TianGongData::UpdateTianGongData(const net::CSNotifyTianGongData& push) {
  // IsTotal tells whether the list holds all units or only some, which are matched by
  // TianGongType.
  MergeUnits(m_units, push.TianGongList, push.IsTotal != 0, &net::CSTianGongEntry::TianGongType);
  m_links.assign(push.LianXieList.begin(), push.LianXieList.end());
  m_totalFight = push.FightVal;
}

const net::CSTianGongEntry* TianGongData::GetTianGongInfo(uint32_t tianGongId) const {
  return FindIn(m_units, &net::CSTianGongEntry::TianGongType, tianGongId);
}

GrowthUnit TianGongData::UnitOf(uint32_t tianGongId) const {
  const auto* type = Table<TianGongTypeConfig>().Get(tianGongId);
  if (type == nullptr) return {};
  const net::CSTianGongEntry* owned = GetTianGongInfo(tianGongId);
  const uint32_t level = owned ? owned->Level : 1;
  const Table<TianGongBaseLevelConfig> levels;
  // The next level's row can be missing, at the top. An owned unit at level 7 uses rows 7 and 8,
  // one not owned uses 1 and 2.
  return GrowthUnit::Of(tianGongId, owned, *type, levels.Get(tianGongId, level), levels.Find(tianGongId, level + 1));
}

std::vector<GrowthUnit> TianGongData::Units() const {
  std::vector<GrowthUnit> units;
  for (const TianGongTypeConfig& type : Table<TianGongTypeConfig>()) units.push_back(UnitOf(type.TianGongID));
  return units;
}

uint32_t TianGongData::GetFightingTianGongID() const {
  const auto* found = FindIf(m_units, [](const net::CSTianGongEntry& unit) { return unit.IsWear != 0; });
  return found != nullptr ? found->TianGongType : 0;
}

LianXieState TianGongData::StateOfLink(uint32_t lianXieId) const {
  const auto* found = FindIn(m_links, &net::CSLianXieEntry::LianXieID, lianXieId);
  // A link that the last push didn't name counts as Shut.
  return found != nullptr ? static_cast<LianXieState>(found->State) : LianXieState::Shut;
}

uint32_t TianGongData::StarOf(uint32_t tianGongId) const {
  const net::CSTianGongEntry* owned = GetTianGongInfo(tianGongId);
  return owned ? owned->StarLv : 0;
}

const TianGongJinJieConfig* TianGongData::StarRowOf(uint32_t tianGongId) const {
  return Table<TianGongJinJieConfig>().Get(tianGongId, StarOf(tianGongId));
}

const TianGongJinJieConfig* TianGongData::NextStarRowOf(uint32_t tianGongId) const {
  // Null at the last star. For a unit not owned this is the row of star 1, since StarOf gives 0.
  return Table<TianGongJinJieConfig>().Find(tianGongId, StarOf(tianGongId) + 1);
}

// False without a role or without his data of the art. The art must also be active and high
// enough: for a Lv of 3, level 2 fails and level 3 passes.
bool TianGongData::HasLearnt(const ResDef::TianGongJueXueData& art) {
  const WuXueInfo* info = CurrentRole() ? CurrentRole()->WuXueData().GetWuXueInfoByWuXueID(art.ID) : nullptr;
  return info != nullptr && info->IsActive() && info->WuXueLevel() >= art.Lv;
}

// The conditions stand in the row of the present star: going from star 2 to 3 takes the OpenLv,
// arts and cost of row 2. The next row is looked up only to see that there is one.
bool TianGongData::CheckTianGongCanJinJie(uint32_t tianGongId) const {
  const net::CSTianGongEntry* owned = GetTianGongInfo(tianGongId);
  if (owned == nullptr || NextStarRowOf(tianGongId) == nullptr) return false;
  const TianGongJinJieConfig* star = StarRowOf(tianGongId);
  return star != nullptr && owned->Level >= star->OpenLv && std::ranges::all_of(star->NeedJueXueList, HasLearnt) &&
         Cost::Of(*star).HasItem();
}

bool TianGongData::CheckTianGongCanFight(uint32_t tianGongId) const {
  // False for every unit as soon as one fights.
  return GetFightingTianGongID() == 0 && GetTianGongInfo(tianGongId) != nullptr;
}

bool TianGongData::CheckTianGongCanActive() const { return std::ranges::any_of(Units(), &GrowthUnit::CanActivate); }

bool TianGongData::CheckTianGongCanLvUp() const { return std::ranges::any_of(Units(), &GrowthUnit::CanLevelUp); }

bool TianGongData::CheckTianGongCanJinJie() const {
  // Owned units are enough here, as the check of a single unit fails without an entry.
  return std::ranges::any_of(
      m_units, [this](const net::CSTianGongEntry& unit) { return CheckTianGongCanJinJie(unit.TianGongType); });
}

bool TianGongData::CheckTianGongCanLianXieActive() const {
  return std::ranges::any_of(Table<ResDef::TianGongLianXieConfig>(),
                             [this](const auto& link) { return StateOfLink(link.LianXieID) == LianXieState::Ready; });
}

bool TianGongData::CheckTianGongEnterRed() const {
  // The second part needs an owned unit, so a role with none isn't called in to choose a fighter.
  return CheckTianGongCanActive() || (GetFightingTianGongID() == 0 && !m_units.empty());
}

}  // namespace TzGame
