/*
 * Keeps the role's meridians by id, with his score and MaiLuo, and answers from them what he has
 * and can afford. Pushes write the state and then raise RefreshJingMaiData, on which the windows
 * read it back. The current meridian is the one with the highest id, and the totals of one build
 * on those before it.
 */
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"

#include <algorithm>

#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/JingMaiBaseConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void JingMaiSys::HandJingMaiData(const net::CSNotifyJingMaiData& data) {
  m_state.score = data.Score;
  // A push with a Total of 1 replaces the whole set. Any other is merged by id, and meridians it
  // doesn't name keep their entries.
  if (data.Total == 1) m_state.meridians.clear();
  for (const net::CSJingMaiEntry& entry : data.JingMaiList) m_state.meridians[entry.JingMaiID] = entry;
  IJingMaiUI::RefreshJingMaiData();
}

void JingMaiSys::HandNotifyMaiLuo(const net::CSNotifyMaiLuo& push) {
  m_state.maiLuo = push.MaiLuo;
  IJingMaiUI::RefreshJingMaiData();
}

const net::CSJingMaiEntry* JingMaiSys::GetJingMaiById(uint32_t id) const { return FindIn(m_state.meridians, id); }

std::vector<net::CSJingMaiEntry> JingMaiSys::GetJingMaiList() const {
  std::vector<net::CSJingMaiEntry> list;
  for (const auto& [id, entry] : m_state.meridians) list.push_back(entry);
  if (list.empty()) list.push_back({.JingMaiID = 1, .JingMaiLv = 1});
  return list;
}

std::vector<ResDef::ResAttrImpactData> JingMaiSys::TotalsAt(const net::CSJingMaiEntry& meridian) const {
  const auto* level = Table<ResDef::JingMaiLevelConfig>().Find(meridian.JingMaiID, meridian.JingMaiLv);
  if (level == nullptr) return {};
  std::vector<ResDef::ResAttrImpactData> totals(std::begin(level->AttrList), std::end(level->AttrList));
  for (ResDef::ResAttrImpactData& total : totals) {
    // Only the entry's own value grows by its extra level. With 100, a factor of 0.1 and 50 from
    // earlier meridians, the total is 160.
    total.Value = JingMaiCfgMgr::GrownValue(total.Value, meridian) + GetBeforeValue(meridian.JingMaiID, total.DataType);
  }
  return totals;
}

float JingMaiSys::GetBeforeValue(uint32_t meridianId, int attrType) const {
  float sum = 0;
  for (uint32_t id = 0; id < meridianId; ++id) {
    const ResDef::JingMaiLevelConfig* last = JingMaiCfgMgr::GetJingMaiMaxLevelCfg(id);
    if (last == nullptr) continue;
    const net::CSJingMaiEntry* held = GetJingMaiById(id);
    for (const ResDef::ResAttrImpactData& bonus : last->AttrList) {
      // An earlier meridian counts with its last level, whatever level its entry has. Growth is
      // added only for one that is held.
      if (bonus.DataType == attrType) sum += held ? JingMaiCfgMgr::GrownValue(bonus.Value, *held) : bonus.Value;
    }
  }
  return sum;
}

bool JingMaiSys::CanTemper(uint32_t times) const {
  const net::CSJingMaiEntry current = GetCurJingMai();
  const ResDef::JingMaiLevelConfig* level = JingMaiCfgMgr::LevelOf(current);
  if (level == nullptr || !CurrentRole()) return false;
  if (Table<ResDef::JingMaiBaseConfig>().Find(current.JingMaiID + 1) == nullptr) return false;
  // The product is taken in 64 bits, as 500,000,000 times 10 would wrap in 32.
  return m_state.maiLuo >= uint64_t{level->CostMaiLuo} * times && CurrentRole()->Level() >= level->MinPlayerLevel &&
         Cost::Of(*level).Times(times).IsMet();
}

bool JingMaiSys::CanCultivate(const net::CSJingMaiEntry& meridian) {
  const ResDef::JingMaiLevelConfig* level = JingMaiCfgMgr::LevelOf(meridian);
  // It goes by the price of the stage that is reached, and by that of the first before any is.
  const ResDef::JingMaiExtraLevelConfig* stage = JingMaiCfgMgr::ExtraLevelOf(meridian);
  if (stage == nullptr)
    stage = Table<ResDef::JingMaiExtraLevelConfig>().Find(meridian.JingMaiID, meridian.JingMaiExtraLv + 1);
  return level && stage && level->LvFull == 1 && stage->ExtraLvFull != 1 && Cost::Of(*stage).IsMet();
}

// Without any meridian, the list's first-level entry is what gets tested.
bool JingMaiSys::ChckJingMaiRed() const { return CanTemper() || std::ranges::any_of(GetJingMaiList(), CanCultivate); }

}  // namespace TzGame
