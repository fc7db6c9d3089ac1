// All that the line of prizes has to tell, as a list.
#pragma once

#include "GameLogic/lottery/common/PrizeNews.h"

namespace TzGame {

class PrizeLogRow : public PrizeLogRow_tpl {
 public:
  void Fill(const PrizeNote& note);
};

class PrizeLogUI : public PrizeLogUI_tpl {
 public:
  void Fill(const std::vector<PrizeNote>& notes);

 private:
  void OnCreate() override;

  Cells<PrizeLogRow> m_rows;
};

}  // namespace TzGame
