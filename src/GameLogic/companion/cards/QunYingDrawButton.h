// The button that draws hero cards, with its price: an item for each card, and money for those that the held items
// don't reach.
#pragma once

#include "GameProto/ResDef/TakeCardType.h"
#include "UI/companion/QunYingCards.ui.h"

namespace ResDef {
struct TakeCardConfig;
}

namespace TzGame {

struct CardDraw {
  ResDef::TakeCardType pool{};
  int cardCount = 1;
  // Offered beside a result. Its limit holds only when it is met exactly; the server refuses what is beyond.
  bool isAgain = false;
};

class QunYingDrawButton : public QunYingDrawButton_tpl {
 public:
  void Offer(const CardDraw& draw);

 private:
  struct Price {
    uint32_t itemCount = 0;
    uint32_t money = 0;
  };
  static Price PriceOf(const ResDef::TakeCardConfig& pool, int cardCount);
  static void Draw(const CardDraw& draw);
};

}  // namespace TzGame
