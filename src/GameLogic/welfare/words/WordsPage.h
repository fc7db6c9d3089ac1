// The page of a word exchange, for the welfare centre and for festivals. A page is a copy with a banner of its own,
// `page CollectWordsUI =WordsPage base=WordsPage`.
#pragma once

#include "GameLogic/common/activity/KeptPlaces.h"
#include "GameLogic/welfare/words/ExchangeRow.h"

namespace TzGame {

struct WordsKind {
  const WordExchangeData& words;
  std::string rules;
  Delegate<void(uint32_t tierId)> exchange;
  EventId changed;
  // Stands for the rewards in place of the first of them.
  std::string boxIcon = {};
};

class WordsPage : public WordsPage_tpl {
 protected:
  // Once, in OnCreate.
  void Follow(const WordsKind& kind);

 private:
  void Fill(const WordsKind& kind);

  KeptPlaces m_places;
  Cells<ExchangeRow> m_rows;
};

}  // namespace TzGame
