// The button of a draw, with its price or the time until it is free, and the window of the prizes, which offers the
// same draw again.
//
//   const DrawOffer single = {.name = Tr(...), .money = Cost::Money(type, 50), .freeFrom = lastFree + interval,
//                             .mayDraw = [this] { return !IsTurning(); }, .draw = [] { Ask(...); }};
//   m_itemPlayOne->Fill(single);
//   ShowDrawnPrizes(answer.BootyAwardList, single, AfterAgain::Close);
#pragma once

#include <optional>

#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/ActivityType.h"
#include "UI/lottery/LotteryPieces.ui.h"

namespace net {
struct CSBootyAwardList;
}

namespace TzGame {

struct DrawOffer {
  std::string name;            // "转10次"
  std::string againName = {};  // in the window of the prizes; without one, the same
  Cost money;
  // Goods that are taken instead of the money while the role has enough of them.
  std::optional<Cost> ticket = {};
  // In place of the price, as the turns that are left of those that are needed.
  std::string priceText = {};
  // For a price that the server alone decides on.
  bool checksPrice = true;
  // The server's time from which it is free.
  std::optional<int64_t> freeFrom = {};
  bool shortensWait = false;   // the time until then goes without hours while it has none
  bool freeIsRed = false;      // with a red point while it is
  std::string discount = {};   // on a mark: "8折"
  std::string fullPrice = {};  // struck out beside it
  // Once it is over, the button is grey and nothing is free. `mayDraw` says so to whoever taps.
  std::optional<ResDef::ActivityType> activity = {};
  bool isUsedUp = false;  // grey, too

  // Asked first; it says by itself why not.
  Delegate<bool()> mayDraw = {};
  Delegate<void()> draw = {};

  bool IsOver() const;
  bool IsFree() const;
  bool TakesTicket() const;
  // What a tap does: draws when the player may, and can pay.
  void Take() const;
};

class DrawButton : public DrawButton_tpl {
 public:
  // It follows the role's goods and money, and its free draw, by itself.
  void Fill(const DrawOffer& offer);

 private:
  void OnCreate() override;
  void FillPrice();

  DrawOffer m_offer;
};

// Whether the window of the prizes goes when the player draws again, so that he sees the wheel turn.
enum class AfterAgain { Close, Stay };
void ShowDrawnPrizes(const net::CSBootyAwardList& awards, const DrawOffer& again, AfterAgain afterAgain);
// Shows them without a button to draw again.
void ShowDrawnPrizes(const net::CSBootyAwardList& awards);

}  // namespace TzGame
