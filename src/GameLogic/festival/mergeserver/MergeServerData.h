// The celebration of worlds that have become one: what each of its days gives, and how far the role has claimed it.
#pragma once

#include "GameProto/net/CSFuDaiActCfg.h"
#include "GameProto/net/CSFuDaiActData.h"
#include "GameProto/net/FUDAI_ACT_STATE.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

class MergeServerData {
 public:
  using Day = net::CSFuDaiActCfgEntry;

  void Update(const net::CSFuDaiActCfg& config);
  void Update(const net::CSFuDaiActData& data) { m_data = data; }

  // In the order in which the server first names them.
  const OrderedMap<uint32_t, Day>& GetMergeServerActCfgDic() const { return m_days; }
  int MergeServerDay() const { return m_data.Day; }
  bool IsUnlocked() const { return m_data.IsUnLock == 1; }
  ResDef::CurrencyType UnlockMoneyType() const { return m_unlockMoneyType; }
  uint32_t UnlockMoney() const { return m_unlockMoney; }

  net::FUDAI_ACT_STATE GetMergeServerStateByDay(uint32_t day) const;
  // What unlocking the bag would give up to today, each thing once; nothing once it is unlocked.
  net::CSBootyAwardList GetUnlockFuDaiAwardList() const;

  bool CheckCanOperateMergeServer() const;

 private:
  OrderedMap<uint32_t, Day> m_days;
  ResDef::CurrencyType m_unlockMoneyType{};
  uint32_t m_unlockMoney = 0;
  net::CSFuDaiActData m_data;
};

}  // namespace TzGame
