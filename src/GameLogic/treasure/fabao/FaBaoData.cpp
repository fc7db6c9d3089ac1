/*
 * Merges the server's pushes into two lists, treasures keyed by type and loose spirits keyed by
 * GID, and answers the windows' questions from them. Queries join these entries with table rows at
 * the moment of the call, so a push has to be merged before anyone asks. A spirit sits either
 * inside its treasure's entry or in the bag, and look-ups by GID try both. The red point checks
 * build on the same queries, and the one for the way into the window gathers those of the pages.
 */
#include "GameLogic/treasure/fabao/FaBaoData.h"

#include <cmath>
#include <tuple>

#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"
#include "GameLogic/treasure/fabao/FaBaoSkill.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFaBaoData.h"
#include "GameProto/net/FaBaoMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using net::CSFaBaoEntry;
using net::CSFaBaoSpiritEntry;
using ResDef::FaBaoBaseConfig;
using ResDef::FaBaoLevelConfig;

bool IsOpen(ResDef::FuncType function) { return FuncOpenMgr::Instance().CheckFuncOpen(function); }

bool IsWorn(const CSFaBaoEntry& faBao) { return faBao.IsWear != 0; }

template <class Spirits>
const CSFaBaoSpiritEntry* FindSpirit(const Spirits& spirits, uint32_t gid) {
  return FindIn(spirits, &CSFaBaoSpiritEntry::GID, gid);
}

// A spirit without a table row counts as quality 0, so the sort below puts it behind those of
// higher quality.
int32_t QualityOf(const CSFaBaoSpiritEntry& spirit) {
  const auto* form = FaBaoConfigMgr::Instance().GetFaBaoHunLingConfig(static_cast<int>(spirit.FaBaoSpiritID));
  return form ? form->Quality.number : 0;
}

}  // namespace

void FaBaoData::UpdateFaBaoData(const net::CSNotifyFaBaoData& push) {
  MergeUnits(m_faBaos, push.FaBaoList, push.IsTotal != 0, &CSFaBaoEntry::FaBaoType);
}

// Merges with the same rules as a partial push.
void FaBaoData::UpdateFaBaoData(const net::CSFaBaoData& faBaos) {
  MergeUnits(m_faBaos, faBaos.FaBaoList, /*isTotal=*/false, &CSFaBaoEntry::FaBaoType);
}

void FaBaoData::UpdateFaBaoHunLingBagData(const net::CSNotifyFaBaoSpiritBagData& push) {
  MergeUnits(m_spiritBag, push.FaBaoSpiritList, push.IsTotal != 0, &CSFaBaoSpiritEntry::GID);
  // The removal list is read only for a partial push. It is applied after the merge, so a GID that
  // stands in both lists ends up removed.
  if (push.IsTotal == 0) {
    std::erase_if(m_spiritBag, [&push](const CSFaBaoSpiritEntry& spirit) {
      return std::ranges::count(push.DelFaBaoSpiritGidList, spirit.GID) > 0;
    });
  }
  // Negated numbers turn the ascending sort into best first: quality, then level, then aptitude.
  // Quality 4 at level 1 comes before quality 3 at level 9, as -4 is less than -3. The GID settles
  // ties, so equal spirits keep a fixed order.
  std::ranges::sort(m_spiritBag, {}, [](const CSFaBaoSpiritEntry& spirit) {
    return std::tuple(-QualityOf(spirit), -int{spirit.Level}, -spirit.Quilification, spirit.GID);
  });
  // Replaced as a whole by partial pushes too; only the value 1 counts as free.
  m_wish = {push.IsWishFree == 1, push.NextWishFreeTime, push.FaBaoSpiritShowCnt};
}

const CSFaBaoEntry* FaBaoData::GetFaBaoDataEntry(uint32_t faBaoType) const {
  return FindIn(m_faBaos, &CSFaBaoEntry::FaBaoType, faBaoType);
}

GrowthUnit FaBaoData::GetFaBaoInfo(uint32_t faBaoType) const {
  const auto* base = Table<FaBaoBaseConfig>().Get(faBaoType);
  if (base == nullptr) return {};
  const CSFaBaoEntry* owned = GetFaBaoDataEntry(faBaoType);
  // A treasure the role doesn't have is shown as if at level 1, with rows 1 and 2; one owned at
  // level 7 takes rows 7 and 8. At the top level there is no next row to find.
  const uint32_t level = owned ? owned->Level : 1;
  const Table<FaBaoLevelConfig> levels;
  return GrowthUnit::Of(faBaoType, owned, *base, levels.Get(faBaoType, level), levels.Find(faBaoType, level + 1));
}

std::vector<GrowthUnit> FaBaoData::GetFaBaoInfos() const {
  std::vector<GrowthUnit> infos;
  for (const FaBaoBaseConfig& base : Table<FaBaoBaseConfig>()) infos.push_back(GetFaBaoInfo(base.FaBaoType));
  return infos;
}

// The answer is 0 both when the treasure is missing and when its skill list lacks the position.
uint32_t FaBaoData::GetFaBaoSkillLv(uint32_t faBaoType, uint32_t skillPos) const {
  const CSFaBaoEntry* owned = GetFaBaoDataEntry(faBaoType);
  if (owned == nullptr) return 0;
  const auto* skill = FindIn(owned->FaBaoSkillList, &net::CSFaBaoSkillEntry::SkillPos, skillPos);
  return skill != nullptr ? skill->Level : 0;
}

int FaBaoData::GetFight() const {
  // Summed as a float and rounded down once at the end, so fractions of several treasures add up:
  // 10.6 and 5.6 give 16, not 15. Treasures that are not worn count as well.
  float fight = 0;
  for (const CSFaBaoEntry& faBao : m_faBaos) {
    const auto* level = Table<FaBaoLevelConfig>().Get(faBao.FaBaoType, faBao.Level);
    if (level) fight += FightOfAttributes(level->AttrList);
  }
  return static_cast<int>(std::floor(fight));
}

int FaBaoData::GetFightingFaBaoNum() const { return static_cast<int>(std::ranges::count_if(m_faBaos, IsWorn)); }

// Goes below 0 if more are worn than the table allows.
int FaBaoData::GetFreeFightPlaces() const {
  return static_cast<int>(FaBaoConfigMgr::Instance().GetFaBaoParamConfig().FightFaBaoCnt) - GetFightingFaBaoNum();
}

uint32_t FaBaoData::WornFaBao(int place) const {
  for (const CSFaBaoEntry& faBao : m_faBaos) {
    // The count goes down only at worn treasures, because && skips it for the others. For place 1
    // the first worn one lowers it to 0 and the second is returned.
    if (IsWorn(faBao) && place-- == 0) return faBao.FaBaoType;
  }
  return 0;
}

void FaBaoData::SortFaBaoUI() {
  // Worn ones come first, then higher types. This reorders the stored list itself, so it also
  // decides which worn treasure is left or right, and pointers into the list then show other
  // entries.
  std::ranges::sort(m_faBaos, std::greater(),
                    [](const CSFaBaoEntry& faBao) { return std::tuple(IsWorn(faBao), faBao.FaBaoType); });
}

const CSFaBaoSpiritEntry* FaBaoData::GetFaBaoHunLingEntry(uint32_t gid) const {
  if (const CSFaBaoEntry* owner = GetFaBaoOfHunLing(gid)) return FindSpirit(owner->FaBaoSpiritList, gid);
  return FindSpirit(m_spiritBag, gid);
}

const CSFaBaoEntry* FaBaoData::GetFaBaoOfHunLing(uint32_t gid) const {
  return FindIf(m_faBaos,
                [gid](const CSFaBaoEntry& faBao) { return FindSpirit(faBao.FaBaoSpiritList, gid) != nullptr; });
}

bool FaBaoData::CheckBasePageRed(uint32_t faBaoType) const {
  const GrowthUnit unit = GetFaBaoInfo(faBaoType);
  return unit.CanActivate() || unit.CanFight(GetFreeFightPlaces()) || unit.CanLevelUp();
}

bool FaBaoData::CheckSkillPageRed(uint32_t faBaoType) const {
  return IsOpen(ResDef::FuncType::FUNC_TYPE_FA_BAO) &&
         std::ranges::any_of(FaBaoSkill::AllOf(*this, faBaoType),
                             [](const FaBaoSkill& skill) { return skill.skill.CanAdvance(); });
}

bool FaBaoData::CheckFuHunPageRed(uint32_t faBaoType) const {
  const CSFaBaoEntry* faBao = GetFaBaoDataEntry(faBaoType);
  // Needs an owned treasure, a loose spirit and a free place: with a limit of 4, three attached
  // spirits light the point and four don't.
  return faBao && IsOpen(ResDef::FuncType::FUNC_TYPE_FABAO_FUHUN) && !m_spiritBag.empty() &&
         faBao->FaBaoSpiritList.size() < FaBaoConfigMgr::Instance().GetFaBaoParamConfig().OneFaBaoMaxSpiritCnt;
}

bool FaBaoData::CheckQiHunPageRed() const {
  if (!IsOpen(ResDef::FuncType::FUNC_TYPE_FABAO_FUHUN)) return false;
  const auto* wish = Table<ResDef::FaBaoSpiritWishConfig>().Get(net::FaBaoWish::Ten);
  // The row is read only for its item; owning a single piece is enough, as is a free wish.
  return CheckQiHunIsFree() || (wish && ActorHelper::GetItemNum(wish->WishItemID) > 0);
}

bool FaBaoData::CheckCanOperate() const {
  if (!IsOpen(ResDef::FuncType::FUNC_TYPE_FA_BAO)) return false;
  // Goes through the table and not the owned list, so that a treasure which could be activated
  // counts too. It stops at the first that has something to do.
  return CheckQiHunPageRed() || std::ranges::any_of(Table<FaBaoBaseConfig>(), [this](const FaBaoBaseConfig& base) {
           return CheckBasePageRed(base.FaBaoType) || CheckSkillPageRed(base.FaBaoType) ||
                  CheckFuHunPageRed(base.FaBaoType);
         });
}

}  // namespace TzGame
