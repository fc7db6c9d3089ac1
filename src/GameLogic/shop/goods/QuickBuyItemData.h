// An item that can be bought on the spot when it runs short.
#pragma once

#include <algorithm>

#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/CSQuickBuyConfigEntry.h"

namespace TzGame {

struct QuickBuyItemData {
  void UpdateItemData(const net::CSQuickBuyConfigEntry& entry) {
    m_itemID = entry.ItemID;
    m_limitCnt = entry.limitCnt;
    m_requiredLevel = entry.RequiredLevel;
    m_requiredDifficult = entry.RequiredDifficult;
    m_requiredChapter = entry.RequiredChapter;
    m_currencyType = static_cast<ResDef::CurrencyType>(entry.CurrencyType);
    m_currencyNum = entry.CurrencyNum;
  }

  // So many of the wanted ones as the limit still allows.
  uint32_t GetCanBuyCnt(uint32_t wanted) const {
    if (m_limitCnt == 0) return wanted;
    return m_boughtCnt < m_limitCnt ? std::min(wanted, m_limitCnt - m_boughtCnt) : 0;
  }

  uint32_t m_itemID = 0;
  uint32_t m_limitCnt = 0;  // 0: none
  int m_requiredLevel = 0;
  int m_requiredDifficult = 0;
  int m_requiredChapter = 0;
  ResDef::CurrencyType m_currencyType{};
  int m_currencyNum = 0;  // for one
  uint32_t m_boughtCnt = 0;
};

}  // namespace TzGame
