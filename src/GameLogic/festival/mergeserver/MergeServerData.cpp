/*
 * Keeps the day list of the celebration and the role's progress in it, and answers questions that
 * need both. The two arrive through separate Update overloads, so a day can be configured before
 * its state is known; it then counts as FUDAI_ACT_STATE_NONE. The claim check and the bag's sum
 * walk the configured days and look up each state by the day's number.
 */
#include "GameLogic/festival/mergeserver/MergeServerData.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using net::FUDAI_ACT_STATE;
using enum FUDAI_ACT_STATE;

// All currencies have the id 0.
void AddAwards(net::CSBootyAwardList& sum, const net::CSBootyAwardList& awards) {
  for (const net::CSBootyAwardItem& award : awards.AwardItem) {
    // Type and id must both match; by the id alone, different currencies would be added together.
    auto* known = FindIf(sum.AwardItem, [&award](const net::CSBootyAwardItem& other) {
      return other.AwardItemType == award.AwardItemType && other.AwardItemID == award.AwardItemID;
    });
    if (known == nullptr) {
      sum.AwardItem.push_back(award);
    } else {
      known->AwardItemCnt += award.AwardItemCnt;
    }
  }
}

}  // namespace

void MergeServerData::Update(const net::CSFuDaiActCfg& config) {
  m_unlockMoneyType = config.UnlockMoneyType;
  m_unlockMoney = config.UnlockMoney;
  // The list is replaced as a whole, so a day that the new configuration leaves out is gone.
  m_days = {};
  for (const Day& day : config.CfgList) m_days.Set(day.Day, day);
}

FUDAI_ACT_STATE MergeServerData::GetMergeServerStateByDay(uint32_t day) const {
  const auto& states = m_data.ActData;
  const auto* found = FindIn(states, &net::CSFuDaiActDataEntry::Day, static_cast<uint8_t>(day));
  return found != nullptr ? static_cast<FUDAI_ACT_STATE>(found->State) : FUDAI_ACT_STATE_NONE;
}

net::CSBootyAwardList MergeServerData::GetUnlockFuDaiAwardList() const {
  net::CSBootyAwardList sum;
  if (IsUnlocked()) return sum;
  for (const auto& [number, day] : m_days) {
    const FUDAI_ACT_STATE state = GetMergeServerStateByDay(number);
    // Days still ahead and days already fully claimed add nothing. On day 3, with day 1 AWARDED,
    // only days 2 and 3 count.
    if (std::cmp_less(MergeServerDay(), number) || state >= FUDAI_ACT_STATE_AWARDED) continue;
    // The ordinary reward counts only in state NONE; in the later states the day adds its bag
    // alone.
    if (state == FUDAI_ACT_STATE_NONE) AddAwards(sum, day.NormalBooty);
    AddAwards(sum, day.FuDaiBooty);
  }
  return sum;
}

bool MergeServerData::CheckCanOperateMergeServer() const {
  if (!ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_MERGESERVER)) return false;
  return std::any_of(m_days.begin(), m_days.end(), [this](const auto& day) {
    const FUDAI_ACT_STATE state = GetMergeServerStateByDay(day.first);
    return state == FUDAI_ACT_STATE_AWARD || state == FUDAI_ACT_STATE_AWARD_CONTINUE;
  });
}

}  // namespace TzGame
