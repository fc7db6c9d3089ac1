/*
 * Keeps what the server tells of one fund and derives from it what can be claimed. Config messages
 * replace the terms and rewards; data messages bring the purchase, the progress and, for two of
 * the funds, the states. Rewards and states are kept apart and joined by mark, so the two kinds of
 * message may arrive in either order. The month card's states are worked out again after each of
 * its messages. The claim checks read only the states, and the red point adds the activity's own
 * conditions to them.
 */
#include "GameLogic/welfare/fund/FundData.h"

#include <algorithm>

#include "GameLogic/app/save/ClientSaveData.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameProto/net/FundMessages.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using net::FundStateType;

// A parameter that the list lacks reads as 0, just like one that was sent as 0.
int ParamOf(const net::CSNotifyMonthCardFundCfg& config, int32_t id) {
  const auto* param = FindIn(config.ParamCfgList, &net::CSMonthCardFundParamCfgEntry::FuncID, id);
  return param != nullptr ? param->FuncValue : 0;
}

}  // namespace

// markField points to the member that holds the mark, since the entries name it differently:
// LoginDay for one fund, RoleLevel for the other.
template <class Config>
void FundData::KeepTerms(const net::CSFundParamConfig& terms, const Config& rewards, auto markField) {
  m_returnRatio = GeneralText(terms.ReturnRatio);
  m_allDiamonds = terms.AllDiamonCnt;
  m_diamondsAtOnce = terms.ReceiveDiamonCnt;
  m_goodsId = static_cast<uint32_t>(terms.GoodsID);
  m_rewards.clear();
  for (const auto& reward : rewards) m_rewards.push_back({reward.*markField, reward.BootyAwardList});
}

template <class Entries>
void FundData::KeepStates(bool isTotal, const Entries& entries, auto markField) {
  // A partial message overwrites only the marks it names: if 1 and 2 are kept and 2 alone is sent,
  // 1 stays as it was. A total one forgets the rest first.
  if (isTotal) m_states.clear();
  for (const auto& entry : entries) m_states[entry.*markField] = static_cast<FundStateType>(entry.State);
}

void FundData::Update(const net::CSNotifySuperValueFundCfg& config) {
  KeepTerms(config.SuperFundParam, config.SuperValueFundCfg, &net::CSSuperFundAwardCfgEntry::LoginDay);
}

void FundData::Update(const net::CSNotifySuperValueFundData& data) {
  KeepStates(data.IsTotal != 0, data.SuperValueFundData, &net::CSSuperFundAwardDataEntry::LoginDay);
  m_isBought = data.IsBuySuperValueFund != 0;
  m_reached = data.CurrDayCnt;
}

void FundData::Update(const net::CSNotifyGrowFundCfg& config) {
  KeepTerms(config.GrowFundParam, config.GrowFundCfg, &net::CSGrowFundAwardCfgEntry::RoleLevel);
}

void FundData::Update(const net::CSNotifyGrowFundData& data) {
  KeepStates(data.IsTotal != 0, data.GrowFundData, &net::CSGrowFundAwardDataEntry::RoleLevel);
  m_isBought = data.IsBuyGrowFund != 0;
  m_reached = data.CurrRoleLevel;
}

void FundData::Update(const net::CSNotifyMonthCardFundCfg& config) {
  m_returnRatio = Format("{0}", ParamOf(config, net::MonthCardParam::kReturnRatio));
  m_allDiamonds = ParamOf(config, net::MonthCardParam::kAllDiamonds);
  m_diamondsAtOnce = ParamOf(config, net::MonthCardParam::kDiamondsAtOnce);
  m_goodsId = static_cast<uint32_t>(ParamOf(config, net::MonthCardParam::kGoodsId));
  m_rewards.clear();
  for (const auto& day : config.FundCfgList) m_rewards.push_back({static_cast<int>(day.Day), day.BootyAwardList});
  // The number of rewards decides whether the card has run out, so a new config can change the
  // states without any new data.
  WorkOutCardStates();
}

void FundData::Update(const net::CSNotifyMonthCardFundData& data) {
  m_isBought = data.IsBuyFund == 1;
  m_reached = data.ReceiveDay;
  m_isReceivedToday = data.IsReceiveToday == 1;
  WorkOutCardStates();
}

// The server tells no states of the card: its days come one after the other. One that has run out stays so, also when
// it no longer counts as bought.
void FundData::WorkOutCardStates() {
  m_states.clear();
  // With rewards for days 1 to 30 and 30 days received, the card has run out and the loop marks
  // them all as done, even if m_isBought is false. The count is compared by value, as m_reached is
  // signed and size() is not.
  const bool hasRunOut = std::cmp_greater_equal(m_reached, m_rewards.size());
  for (const FundReward& day : m_rewards) {
    FundStateType& state = m_states[day.mark];
    if (!m_isBought && !hasRunOut) {
      state = FundStateType::FUND_STATE_CANNOT;
    } else if (day.mark <= m_reached) {
      state = FundStateType::FUND_STATE_DONE;
    } else {
      // With 3 days received, day 4 is the next: it can be claimed unless today's reward has been
      // received, and then it waits as day 5 does.
      const bool isNext = day.mark == m_reached + 1 && !m_isReceivedToday;
      state = isNext ? FundStateType::FUND_STATE_CAN : FundStateType::FUND_STATE_WAIT;
    }
  }
}

std::vector<FundReward> FundData::Rewards() const {
  std::vector<FundReward> rewards = m_rewards;
  // The key is a pair of done and mark, and false sorts before true: marks 1 (done), 2 and 3 come
  // out as 2, 3, 1.
  std::ranges::sort(rewards, {}, [this](const FundReward& reward) {
    return std::pair(StateOf(reward.mark) == FundStateType::FUND_STATE_DONE, reward.mark);
  });
  return rewards;
}

FundStateType FundData::StateOf(int mark) const { return ValueOr(m_states, mark, FundStateType::FUND_STATE_CANNOT); }

bool FundData::IsSignEnd() const {
  return std::ranges::all_of(m_states, [](const auto& day) { return day.second == FundStateType::FUND_STATE_DONE; });
}

bool FundData::CanClaim() const {
  return std::ranges::any_of(m_states, [](const auto& day) { return day.second == FundStateType::FUND_STATE_CAN; });
}

// An activity without end calls only for the month card.
bool FundData::CheckCanOperate() const {
  const ActivityDataMgr& activities = ActivityDataMgr::Instance();
  // A fund with nothing left to claim returns here, so it shows no red point even if the role has
  // never looked at it.
  if (!activities.IsActivtyOpen(m_activity) || IsSignEnd()) return false;
  const bool isCard = m_activity == ResDef::ActivityType::ACTIVITY_TYPE_MONTH_CARD_FUND;
  // The other two funds need an activity entry before a claimable reward counts. Without one, the
  // unseen mark below still decides.
  if (CanClaim() && (isCard || activities.GetActivityEntry(m_activity) != nullptr)) return true;
  return ClientSaveData::Instance().GetSaveData<NewActivityRedSaveData>().IsUnseen(m_activity);
}

}  // namespace TzGame
