// A fund: bought once, it rewards each login day, each level or each day from then on. One class holds any of the
// three.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/FundStateType.h"

namespace net {
struct CSFundParamConfig;
struct CSNotifyGrowFundCfg;
struct CSNotifyGrowFundData;
struct CSNotifyMonthCardFundCfg;
struct CSNotifyMonthCardFundData;
struct CSNotifySuperValueFundCfg;
struct CSNotifySuperValueFundData;
}  // namespace net

namespace TzGame {

struct FundReward {
  int mark = 0;  // the login day, the level or the card's day
  net::CSBootyAwardList awards;
};

class FundData {
 public:
  explicit FundData(ResDef::ActivityType activity) : m_activity(activity) {}

  void Update(const net::CSNotifySuperValueFundCfg& config);
  void Update(const net::CSNotifySuperValueFundData& data);
  void Update(const net::CSNotifyGrowFundCfg& config);
  void Update(const net::CSNotifyGrowFundData& data);
  void Update(const net::CSNotifyMonthCardFundCfg& config);
  void Update(const net::CSNotifyMonthCardFundData& data);

  ResDef::ActivityType Activity() const { return m_activity; }
  const std::string& ReturnRatio() const { return m_returnRatio; }
  int AllDiamonCnt() const { return m_allDiamonds; }
  int ReceiveDiamonCnt() const { return m_diamondsAtOnce; }
  uint32_t GoodsID() const { return m_goodsId; }
  bool IsBought() const { return m_isBought; }
  // How far the role is: its login day, its level, or how many of the card's days it has received.
  int Reached() const { return m_reached; }

  // The claimed ones last.
  std::vector<FundReward> Rewards() const;
  // A reward of which the server has told nothing can't be had.
  net::FundStateType StateOf(int mark) const;

  // Nothing is left to claim; also before the server has told anything.
  bool IsSignEnd() const;
  bool CanClaim() const;
  // For the red point: something can be claimed, or the role has not looked at it since it opened.
  bool CheckCanOperate() const;

 private:
  template <class Config>
  void KeepTerms(const net::CSFundParamConfig& terms, const Config& rewards, auto markField);
  template <class Entries>
  void KeepStates(bool isTotal, const Entries& entries, auto markField);
  void WorkOutCardStates();

  ResDef::ActivityType m_activity;
  std::string m_returnRatio;
  int m_allDiamonds = 0;
  int m_diamondsAtOnce = 0;
  uint32_t m_goodsId = 0;
  std::vector<FundReward> m_rewards;

  bool m_isBought = false;
  int m_reached = 0;
  bool m_isReceivedToday = false;
  std::map<int, net::FundStateType> m_states;
};

}  // namespace TzGame
