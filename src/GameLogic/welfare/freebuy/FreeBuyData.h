// Goods whose price comes back after some days.
#pragma once

#include <map>
#include <vector>

#include "GameProto/net/LuckyGiftMessages.h"

namespace TzGame {

enum class FreeBuyState { OnSale, Waiting, Returnable, Returned };

class FreeBuyData {
 public:
  void Update(const net::CSNotifyFreeBuyActCfg& config) { m_goods = config.AwardList; }
  void Update(const net::CSNotifyFreeBuyActData& data);

  // In the server's order.
  const List<net::CSFreeBuyActCfgEntry>& GetFreeBuyActCfgs() const { return m_goods; }
  FreeBuyState StateOf(const net::CSFreeBuyActCfgEntry& goods) const;
  // When the price comes back, by the server's clock; only for what has been bought.
  int64_t ReturnTimeOf(const net::CSFreeBuyActCfgEntry& goods) const;

  bool FreeBuyNeedRed() const;

 private:
  List<net::CSFreeBuyActCfgEntry> m_goods;
  std::map<int32_t, net::CSFreeBuyActDataEntry> m_purchases;  // by the goods' ids
};

}  // namespace TzGame
