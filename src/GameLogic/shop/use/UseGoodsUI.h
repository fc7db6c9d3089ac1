// Asks how many of a stack to use, to decompose, or to join into what its fragments make, and sends that request.
#pragma once

#include "GameLogic/common/items/UseGoods.h"
#include "UI/shop/UseGoods.ui.h"

namespace TzGame {

class UseGoodsUI : public UseGoodsUI_tpl {
 public:
  void Init(const UseGoodsParam& param);

 private:
  bool JoinsFragments() const { return m_param.m_UseGoodsType == UseGoodsType::FragmentComposite; }
  void ShowOwned(uint32_t owned);
  void ShowDecompose();
  void OnClickUseBtn();

  UseGoodsParam m_param;
  uint32_t m_multiple = 1;  // fragments for one result
};

}  // namespace TzGame
