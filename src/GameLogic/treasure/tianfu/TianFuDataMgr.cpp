/*
 * Keeps the role's talents in one state that the pushes change, and works out from it attributes,
 * power, free positions and what can be levelled up. Both kinds of push end in Merge, which files
 * each item as worn or in the bag by its position, so a GID moves between the two lists and does
 * not stand in both. The other methods here only read that state, the config tables and the
 * current role. As a total list of QiYuan empties the whole state, a total list of QiHun has to
 * come after it.
 */
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/TianFuOpenConfig.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/net/TianFuBag.h"
#include "GameProto/net/TianFuPos.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using ResDef::CurrencyType;

const TianFuInfo* FindItem(const std::vector<TianFuInfo>& items, uint32_t gid) {
  return FindIn(items, &TianFuInfo::TianFuGID, gid);
}

bool Remove(std::vector<TianFuInfo>& items, uint32_t gid) {
  return std::erase_if(items, [gid](const TianFuInfo& item) { return item.TianFuGID() == gid; }) > 0;
}

// An item known by its GID is replaced where it stands, so a new level does not move it. Only an
// unknown one is inserted.
void Put(std::vector<TianFuInfo>& items, const TianFuInfo& item, bool asFirst = false) {
  auto* found = FindIn(items, &TianFuInfo::TianFuGID, item.TianFuGID());
  if (found != nullptr) {
    *found = item;
  } else {
    items.insert(asFirst ? items.begin() : items.end(), item);
  }
}

template <class Entries>
std::vector<TianFuInfo> InfosOf(const Entries& entries) {
  std::vector<TianFuInfo> infos;
  for (const auto& entry : entries) infos.emplace_back(entry);
  return infos;
}

}  // namespace

void TianFuDataMgr::UpdateQiYuanBagData(const net::CSNotifyQiYuanData& push) {
  // The new state is built in full before it replaces the old one, so the quality read here is
  // still the player's.
  if (push.Total != 0) m_state = {.autoRefineQuality = m_state.autoRefineQuality};
  Merge(InfosOf(push.QiYuanList), push.DelQiYuanList, push.Total != 0);
}

void TianFuDataMgr::UpdateQiHunBagData(const net::CSNotifyQiHunData& push) {
  // Clears only its own kind, since the QiYuan in the same lists come by another push.
  if (push.Total != 0) {
    std::erase_if(m_state.bag, &TianFuInfo::IsQiHun);
    std::erase_if(m_state.worn, &TianFuInfo::IsQiHun);
  }
  Merge(InfosOf(push.QiHunList), push.DelQiHunList, push.Total != 0);
}

// What is taken off has not come into the bag anew, and a total list brings nothing new either.
void TianFuDataMgr::Merge(const std::vector<TianFuInfo>& items, std::span<const uint32_t> removedGids, bool isTotal) {
  for (const TianFuInfo& item : items) {
    if (item.EquipPos() != 0) {
      Put(m_state.worn, item);
      Remove(m_state.bag, item.TianFuGID());
    } else {
      // Remove both takes the item out of the worn list and tells whether it was there. It must
      // not move into the condition below, where it could be skipped.
      const bool wasWorn = Remove(m_state.worn, item.TianFuGID());
      Put(m_state.bag, item);
      if (!isTotal && !wasWorn) Put(m_state.records, item, /*asFirst=*/true);
    }
  }
  if (!isTotal) {
    for (const uint32_t gid : removedGids) {
      Remove(m_state.bag, gid);
      Remove(m_state.worn, gid);
    }
  }
  // False sorts before true, hence the negation: a QiHun with GID 9 stands before a QiYuan with
  // GID 3.
  std::ranges::sort(m_state.bag, {},
                    [](const TianFuInfo& item) { return std::tuple(!item.IsQiHun(), item.TianFuGID()); });
}

const TianFuInfo* TianFuDataMgr::GetTianFuInfo(uint32_t gid) const {
  const TianFuInfo* worn = FindItem(m_state.worn, gid);
  return worn ? worn : FindItem(m_state.bag, gid);
}

// Worn items use up the capacity of their kind too, and one full kind is enough to make the answer
// true.
bool TianFuDataMgr::IsBagFull() const {
  const auto count = [this](TianFuDataType kind) {
    return std::ranges::count(m_state.bag, kind, &TianFuInfo::DataType) +
           std::ranges::count(m_state.worn, kind, &TianFuInfo::DataType);
  };
  return count(TianFuDataType::QiYuan) >= net::TianFuBag::kCapacity ||
         count(TianFuDataType::QiHun) >= net::TianFuBag::kCapacity;
}

// Without a row for the position, or before there is a role, it counts as closed.
bool TianFuDataMgr::CheckOpen(uint32_t pos) {
  const auto* row = Table<ResDef::TianFuOpenConfig>().Get(pos);
  return row && CurrentRole() && CurrentRole()->Level() >= row->OpenLevel;
}

const TianFuInfo* TianFuDataMgr::GetEquipInfoByPos(uint32_t pos) const {
  return FindIn(m_state.worn, &TianFuInfo::EquipPos, pos);
}

std::vector<uint32_t> TianFuDataMgr::GetRemainPosList() const {
  std::vector<uint32_t> free;
  for (uint32_t pos = net::TianFuPos::kQiHun + 1; pos <= net::TianFuPos::kLast; ++pos) {
    if (CheckOpen(pos) && GetEquipInfoByPos(pos) == nullptr) free.push_back(pos);
  }
  return free;
}

// A type without a row has no limit. With a MaxEquipCnt of 2, the second one worn already makes
// this true.
bool TianFuDataMgr::IsMaxEquipNum(const TianFuInfo& info) const {
  if (info.IsQiHun()) return false;
  const auto* type = Table<ResDef::QiYuanTypeConfig>().Get(info.GetQiYuanType());
  return type && std::ranges::count(m_state.worn, type->QiYuanType, &TianFuInfo::GetQiYuanType) >= type->MaxEquipCnt;
}

// Rates for one type add up: 5 and 10 give 15. QiYuan carry no bonuses, so only worn QiHun
// contribute.
float TianFuDataMgr::GetQiHunAddRate(uint32_t qiYuanType) const {
  float sum = 0;
  for (const TianFuInfo& item : m_state.worn) {
    for (const net::CSAddQiYuanAttrEntry& bonus : item.Bonuses()) {
      if (bonus.QiYuanType == qiYuanType) sum += bonus.AddAttrRate;
    }
  }
  return sum;
}

std::vector<ResDef::ResAttrImpactData> TianFuDataMgr::AttributesOf(const TianFuInfo& info, uint32_t level) const {
  return info.Worth().Attributes(level, info.IsQiHun() ? 0 : GetQiHunAddRate(info.GetQiYuanType()));
}

float TianFuDataMgr::GetFight(const TianFuInfo& info) const {
  return FightOfAttributes(AttributesOf(info, info.Level()));
}

// The fractions are summed before they are dropped: 10.6 and 5.6 give 16, while rounding each down
// would give 15.
int TianFuDataMgr::GetEquipFight() const {
  float sum = 0;
  for (const TianFuInfo& item : m_state.worn) sum += GetFight(item);
  return static_cast<int>(std::floor(sum));
}

ActorAttrImpactMgr TianFuDataMgr::AttrImpactMgr() const {
  ActorAttrImpactMgr sum;
  for (const TianFuInfo& item : m_state.worn) {
    for (const ResDef::ResAttrImpactData& attribute : AttributesOf(item, item.Level())) {
      if (!AttrHelper::IsSet(attribute)) continue;
      sum.AddAttrImpact(static_cast<ResDef::ActorAttrDataType>(attribute.DataType),
                        static_cast<ResDef::ActorAttrAddType>(attribute.AddType), attribute.Value);
    }
  }
  return sum;
}

TianFuUpLvPlan TianFuDataMgr::PlanUpLevels() const {
  TianFuUpLvPlan plan;
  if (!CurrentRole()) return plan;
  plan.qiYuans = PlanQiYuans(plan.qiYuanPrice);

  const TianFuInfo* qiHun = GetEquipInfoByPos(net::TianFuPos::kQiHun);
  if (qiHun == nullptr) return plan;
  const ResDef::TianFuWorth worth = qiHun->Worth();
  const uint32_t budget = CurrentRole()->GetMoney(CurrencyType::CURRENCY_QIHUNZHENQI);
  UpLvNeedData step = {qiHun->TianFuGID(), 0};
  // Goes level by level because the price depends on the level. From level 3, with a role of level
  // 5, 100 to spend and prices of 40 and 50, it plans two levels for 90. The sum never passes the
  // budget, so the unsigned difference cannot wrap.
  for (uint32_t level = qiHun->Level(); level < std::min(CurrentRole()->Level(), worth.maxLevel); ++level) {
    const uint32_t price = worth.LevelUpPrice(level);
    if (price == 0 || price > budget - plan.qiHunPrice) break;
    plan.qiHunPrice += price;
    ++step.m_upLvTimes;
  }
  if (step.m_upLvTimes > 0) plan.qiHun = step;
  return plan;
}

// In turns: each raises every item by one level, in the order of their positions, as far as the zhenqi reaches. What is
// too dear for one does not keep a cheaper one behind it from rising.
std::vector<UpLvNeedData> TianFuDataMgr::PlanQiYuans(uint32_t& price) const {
  struct Candidate {
    uint32_t gid;
    uint32_t level;
    uint32_t topLevel;
    ResDef::TianFuWorth worth;
  };
  std::vector<Candidate> candidates;
  for (uint32_t pos = net::TianFuPos::kQiHun + 1; pos <= net::TianFuPos::kLast; ++pos) {
    const TianFuInfo* item = GetEquipInfoByPos(pos);
    if (item == nullptr) continue;
    const ResDef::TianFuWorth worth = item->Worth();
    candidates.push_back({item->TianFuGID(), item->Level(), std::min(CurrentRole()->Level(), worth.maxLevel), worth});
  }

  const uint32_t budget = CurrentRole()->GetMoney(CurrencyType::CURRENCY_QIYUANZHENQI);
  std::vector<UpLvNeedData> plan;
  // Ends after the first turn in which nothing rises. That turn must come, as each rise brings an
  // item nearer to its top level.
  for (bool hasRisen = true; hasRisen;) {
    hasRisen = false;
    for (Candidate& candidate : candidates) {
      const uint32_t next = candidate.level < candidate.topLevel ? candidate.worth.LevelUpPrice(candidate.level) : 0;
      // An item at its top has the price 0 and is passed over like one too dear. With 100 to
      // spend, A at 30 and B at 50 both rise in the first turn; if their next levels cost 40 and
      // 60, the remaining 20 buys neither, and the price stays 80.
      if (next == 0 || next > budget - price) continue;
      price += next;
      ++candidate.level;
      hasRisen = true;
      auto step = std::ranges::find(plan, candidate.gid, &UpLvNeedData::m_tianFuGID);
      // Inserting may move the entries, so step has to take the iterator that insert returns.
      if (step == plan.end()) step = plan.insert(step, {candidate.gid, 0});
      ++step->m_upLvTimes;
    }
  }
  return plan;
}

// A price of 0 means that there is no level to buy, not that it is free.
bool TianFuDataMgr::CheckCanUpLv(const TianFuInfo& info) {
  const uint32_t price = info.IsMaxLv() ? 0 : info.GetUpLevelNeedNum();
  return price != 0 && Cost::Money(info.GetCurrencyType(), price).HasMoney();
}

// No row for the current position means nothing to collect, hence false.
bool TianFuDataMgr::CheckQiYuanPageRed() const {
  const auto* row = Table<ResDef::QiYuanCollectConfig>().Find(m_state.collect.CurQiYuanPos, 1u);
  return row && Cost::Item(row->NeedItemID, row->NeedItemCnt).HasItem();
}

bool TianFuDataMgr::CheckQiHunPageRed() const { return std::ranges::any_of(m_state.worn, &CheckCanUpLv); }

}  // namespace TzGame
