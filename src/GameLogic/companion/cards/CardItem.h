// The cell of a hero card, at any scale.
//
//   m_itemCard->SetValue(card);               // with the copies held; grey without any
//   m_itemCard->SetHadNum(card, need.NeedCnt);  // held and needed
#pragma once

#include <string>

#include "UI/companion/QunYingCards.ui.h"

namespace ResDef {
struct CardConfig;
}

namespace TzGame {

class CardItem : public CardItem_tpl {
 public:
  void SetValue(const ResDef::CardConfig& card);
  void SetIcon(const ResDef::CardConfig& card);
  void SetHadNum(const ResDef::CardConfig& card, uint32_t needCount);
  void SetNameUnActive() { m_goNameImg.show(false); }
};

// "缘分 1/3": the active ones of the card's bonds.
std::string BondCountText(const ResDef::CardConfig& card);

}  // namespace TzGame
