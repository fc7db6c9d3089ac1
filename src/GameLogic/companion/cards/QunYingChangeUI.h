// The shop that gives hero cards for chips. Its assortment changes each day, and for a price.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CSQueryExchangeShopRes.h"
#include "UI/companion/QunYingChangeUI.ui.h"

namespace ResDef {
struct ExchangeShopRefreshConfig;
}

namespace TzGame {

class QunYingChangeItem : public QunYingChangeItem_tpl {
 public:
  void SetValue(const net::CSExchangeShopItemData& good);

 private:
  void Buy(const net::CSExchangeShopItemData& good);
};

class QunYingChangeUI : public QunYingChangeUI_tpl {
  void OnCreate() override;
  void Refresh(const net::CSQueryExchangeShopRes& shop);
  void Restock();

  // Null before the shop has answered.
  const ResDef::ExchangeShopRefreshConfig* m_restockCost = nullptr;
  RecycledCells<QunYingChangeItem> m_goods;
};

}  // namespace TzGame
