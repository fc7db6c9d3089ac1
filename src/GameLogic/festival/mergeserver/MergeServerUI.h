// The welfare centre's page of the celebration of merged worlds.
#pragma once

#include "GameLogic/festival/mergeserver/MergeServerData.h"
#include "GameLogic/ui/Cells.h"
#include "UI/festival/MergeServerUI.ui.h"

namespace TzGame {

// One reward of a day, with the mark of its state.
class MergeAward : public MergeAward_tpl {
 public:
  enum class Mark { None, CanGet, Taken, Locked };
  void Fill(const net::CSBootyAwardItem& award, Mark mark);
};

class MergeDayRow : public MergeDayRow_tpl {
 public:
  void Fill(const MergeServerData::Day& day);

 private:
  Cells<MergeAward> m_dayAwards;
  Cells<MergeAward> m_bagAwards;
};

class MergeServerUI : public MergeServerUI_tpl {
 private:
  void OnCreate() override;
  void Fill();

  Cells<MergeDayRow> m_rows;
};

}  // namespace TzGame
