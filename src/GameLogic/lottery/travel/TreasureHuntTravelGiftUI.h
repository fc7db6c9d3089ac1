// The ways to more dice: tasks, gifts and exchanges.
#pragma once

#include "GameLogic/common/activity/KeptPlaces.h"
#include "GameLogic/common/activity/OfferTabs.h"
#include "GameProto/net/CSTreasureHuntExchangeCfgEntry.h"
#include "UI/lottery/TreasureHuntTravel.ui.h"

namespace TzGame {

// One currency for a reward, as many times at once as the player chooses.
class TravelExchangeRow : public TravelExchangeRow_tpl {
 public:
  void Fill(const net::CSTreasureHuntExchangeCfgEntry& exchange);

 private:
  void OnCreate() override;
  void FillPrice();
  uint32_t AffordableCount() const;

  net::CSTreasureHuntExchangeCfgEntry m_exchange;
};

class TreasureHuntTravelGiftUI : public TreasureHuntTravelGiftUI_tpl {
 private:
  void OnCreate() override;
  void FillTab(int tabId) override;
  bool IsTabRed(int tabId) const override;

  KeptPlaces m_places;
  Cells<TravelExchangeRow> m_exchangeRows;
};

}  // namespace TzGame
