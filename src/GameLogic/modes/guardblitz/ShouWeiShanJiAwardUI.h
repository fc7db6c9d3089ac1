// The awards of guard blitz: a page for the day's score, and one for the treasury.
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/modes/guardblitz/ShouWeiShanJiAwardUI.ui.h"

namespace net {
struct CSGuardBlitzTreasuryAwardEntry;
}

namespace TzGame {

class ShouWeiShanJiAwardUI : public ShouWeiShanJiAwardUI_tpl {
 private:
  void OnCreate() override;
  void ShowRedPoints();
};

class ShouWeiShanJiAwardPageUI : public ShouWeiShanJiAwardPageUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
};

// A reward, which stays locked until the senior treasury is open.
class ShouWeiBaoKuAwardItem : public RewardItem {
 public:
  static constexpr std::string_view kClassName = "ShouWeiBaoKuAwardItem";

  void Fill(const net::CSBootyAwardItem& award, bool isLocked);
};

class ShouWeiShanJiBaoKuAwardPageUIItem : public ShouWeiShanJiBaoKuAwardPageUIItem_tpl {
 public:
  void Fill(const net::CSGuardBlitzTreasuryAwardEntry& award);

 private:
  Cells<ShouWeiBaoKuAwardItem> m_cells;
};

class ShouWeiShanJiBaoKuAwardPageUI : public ShouWeiShanJiBaoKuAwardPageUI_tpl {
 private:
  void OnCreate() override;
  void Fill();

  Cells<ShouWeiShanJiBaoKuAwardPageUIItem> m_rows;
};

}  // namespace TzGame
