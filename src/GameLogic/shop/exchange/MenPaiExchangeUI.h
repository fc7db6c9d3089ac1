// The window of all exchange shops but the hero cards'. Whoever opens it raises IMenPaiUI::ShowMenPaiExchangeUI.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CSQueryExchangeShopRes.h"
#include "GameProto/net/ExchangeShopType.h"
#include "UI/shop/MenPaiExchangeUI.ui.h"

namespace TzGame {

class MenPaiExchangeUIItem : public MenPaiExchangeUIItem_tpl {
 public:
  void UpdateUI(const net::CSExchangeShopItemData& good);

 private:
  void Exchange(const net::CSExchangeShopItemData& good) const;
};

class MenPaiExchangeUI : public MenPaiExchangeUI_tpl {
 public:
  void Init(net::ExchangeShopType shop);

 private:
  void OnCreate() override;
  void FillHeader();
  void AskForGoods();
  void OnGoodsCame(const net::CSQueryExchangeShopRes& answer);

  net::ExchangeShopType m_shop{};
  RecycledCells<MenPaiExchangeUIItem> m_goods;
};

}  // namespace TzGame
