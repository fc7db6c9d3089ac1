// Who has won what: one line that changes, and behind it the whole list.
//
//   m_itemNews->Fill(WinnersOf(records));
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/TextId.h"
#include "GameProto/net/CSBootyAwardItem.h"
#include "UI/lottery/LotteryPieces.ui.h"

namespace net {
struct CSBootyAwardList;
}

namespace TzGame {

struct PrizeNote {
  std::string text;
  net::CSBootyAwardItem award;
};

// Another player's prize, the first of the list. `text` has a place for his name; the prize's follows.
// Nothing without a name or a prize.
void AddWinner(std::vector<PrizeNote>& notes, TextId text, const std::string& name,
               const net::CSBootyAwardList& awards);
// A prize of the role's own. `text` has places for his name and for the prize with its count. Nothing without a role.
void AddOwnPrize(std::vector<PrizeNote>& notes, TextId text, const net::CSBootyAwardItem& award);

// Its words for no prizes at all stand in the template that inserts it.
class PrizeNews : public PrizeNews_tpl {
 public:
  // The latest first.
  void Fill(std::vector<PrizeNote> notes);

 private:
  void OnCreate() override;
  void ShowNote(size_t index);

  std::vector<PrizeNote> m_notes;
  size_t m_shown = 0;
  std::string m_wordsForNone;
};

}  // namespace TzGame
