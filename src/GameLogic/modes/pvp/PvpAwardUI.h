// The rewards of ranked battles: for the season's battles and divisions, of its end, and of the day.
#pragma once

#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/ui/Cells.h"
#include "UI/modes/pvp/PvpAwards.ui.h"

namespace TzGame {

enum class PvpAwardUIType { eHuoYueAward, eDuwanWeiAward, eSaijiAward };

class PvpAwardUI : public PvpAwardUI_tpl {
 private:
  void OnCreate() override;
  void SetRedNode();
};

class PvpAwardShowPageUIItem : public PvpAwardShowPageUIItem_tpl {
 public:
  void SetValue(const PvpDataMgr::DivisionAward& award);
};

// One page for all three tabs.
class PvpAwardPageUI : public PvpAwardPageUI_tpl {
 private:
  void OnCreate() override;
  void OnPageShowed(int oldChildId, int newChildId) override;
  void Fill();

  PvpAwardUIType m_pvpAwardType = PvpAwardUIType::eHuoYueAward;
  Cells<PvpAwardShowPageUIItem> m_pvpAwardItems;
};

class PvpDailyAwardUI : public PvpDailyAwardUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
};

}  // namespace TzGame
