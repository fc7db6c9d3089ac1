// A minor or major breakthrough: the player picks goods that raise its chance, dares it, and reads how it has ended.
#pragma once

#include "GameLogic/cultivation/herostate/BreakthroughChoice.h"
#include "GameLogic/ui/Cells.h"
#include "UI/cultivation/DuJieUI.ui.h"

namespace TzGame {

class DuJieGoodsItem : public DuJieGoodsItem_tpl {
 public:
  void UpdateGoodsItem(const BreakthroughChoice::Goods& goods, bool isCertain);
};

class DuJieUI : public DuJieUI_tpl {
 private:
  // From the row of the realm that ends, which the push after a success replaces.
  struct Terms {
    uint32_t lostExp = 0;
    std::string successText;
    std::string failureText;
    std::string nextRealmName;
  };

  void OnCreate() override;
  void OnDestroy() override;
  void OnBack() override;
  void TakeTerms(const auto& row);
  void FillGoods();
  void NotifyResultMsg(bool isSuccess);

  BreakthroughChoice m_choice;
  Terms m_terms;
  Cells<DuJieGoodsItem> m_goodsItems;
};

}  // namespace TzGame
