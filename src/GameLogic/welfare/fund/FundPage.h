// The frame of the pages of the two funds and the month card: what the fund gives back, its rewards, and buying it.
//
//   Follow({.fund = &WelfareDataMgr::GrowFund, .claim = AskForLevel, .changed = ..., .seen = ...});
#pragma once

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "UI/welfare/FundPage.ui.h"

namespace TzGame {

struct FundKind {
  FundData WelfareDataMgr::* fund;
  Delegate<void(int mark)> claim;
  Event<> configChanged;
  Event<> dataChanged;
  // Raised once the page has been looked at.
  Event<> seen;
  // Its marks are days, else levels.
  bool countsDays = true;
  // Rewards that have to wait, and the one that the role has just reached.
  bool marksProgress = true;
};

class FundPage : public FundPage_tpl {
 public:
  void OnPageShowed(int oldChildId, int newChildId) override;

 protected:
  // Once, in OnCreate.
  void Follow(const FundKind& kind);

 private:
  const FundData& Fund() const { return WelfareDataMgr::Instance().*m_kind->fund; }
  void Fill();
  void FillPrice();
  void Buy();

  std::optional<FundKind> m_kind;
};

}  // namespace TzGame
