// The row of one exchange: the words that it asks for, what they bring, and how often they still can.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/welfare/words/WordExchangeData.h"
#include "UI/welfare/Words.ui.h"

namespace TzGame {

class ExchangeWord : public ExchangeWord_tpl {
 public:
  void Fill(const ExchangeNeed& need);
};

class ExchangeRow : public ExchangeRow_tpl {
 public:
  // `exchange` is not called for a tier that lacks words or is used up.
  void Fill(const ExchangeTier& tier, uint32_t usedCount, const Delegate<void()>& exchange);
  // After Fill: a box in place of the first reward.
  void ShowBox(std::string_view icon, const net::CSBootyAwardList& awards);

 private:
  void FillAward(const net::CSBootyAwardList& awards);

  Cells<ExchangeWord> m_words;
};

}  // namespace TzGame
