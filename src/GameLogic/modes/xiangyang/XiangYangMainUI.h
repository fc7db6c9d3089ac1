// The way into XiangYang: the day's best defender, the role's own results, and the fights that he has left.
#pragma once

#include "GameLogic/common/rank/RankRow.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CSPlayerRankData.h"
#include "UI/modes/xiangyang/XiangYang.ui.h"

namespace TzGame {

class XiangYangMainUI : public XiangYangMainUI_tpl {
 public:
  // Null while nobody has defended it today. Without its chapter the window closes.
  void InitFrame(const net::CSPlayerRankData* topData);

 private:
  void OnCreate() override;
  void RefreshInfo();
  void OnClickFightBtn();
  void OnClickBuyFightCntBtn();

  int m_leftCount = 0;
};

// The rewards for the day's places.
class XiangYangAwardUI : public XiangYangAwardUI_tpl {
  void OnCreate() override;

  RecycledCells<RankBandRow> m_rows;
};

}  // namespace TzGame
