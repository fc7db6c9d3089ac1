// The cellar's window: the floor's boss above, its cards below. He starts with all cards open; once they are shuffled,
// turning one costs a pick.
#pragma once

#include "GameLogic/modes/cellar/FiveElemCellarCardItem.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

class FiveElementCellarUI : public FiveElementCellarUI_tpl {
 private:
  void OnCreate() override;
  void OnHidden() override;
  void Fill();
  void FillBoss();
  void FillCards();
  void FillNews();
  void ShowTimeLeft();
  void OpenCard(int index, const net::CSWuXingDungeonEventData& event);
  void StartExploring();
  void OnShuffleEvent(int eventId);
  void AskToBuyPicks();

  Cells<FiveElemCellarCardItem> m_cardItemList;
  bool m_isShuffling = false;
};

}  // namespace TzGame
