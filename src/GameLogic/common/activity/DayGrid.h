// The days of a sign-in, a fund or a week card, four in a row. A tap takes a day that is ready or missed, and shows the
// rewards of any other.
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "UI/common/ActivityPieces.ui.h"

namespace TzGame {

enum class DayState {
  Later,
  Waiting,  // paid for, and due on a later day
  Ready,
  Missed,  // can be made up for
  Taken,
};

struct DayReward {
  int day = 0;
  net::CSBootyAwardList awards;  // the cell shows the first
  DayState state = DayState::Later;
  bool isGrand = false;    // twice as wide, with the reward's name
  bool isCurrent = false;  // stands out though it may not be ready
  bool shines = false;     // while it is ready
  std::string label = {};  // in place of "第3天"
  Delegate<void()> take = {};
  // For a day whose reward the player may still choose; without one the cell shows a plus.
  Delegate<void()> choose = {};
};

class DayCell : public DayCell_tpl {
 public:
  void Fill(const DayReward& day, FrameShape shape);

 private:
  void FillReward(const net::CSBootyAwardItem& award, FrameShape shape);

  Ref<SceneObject> m_shine;
};

class DayCellGrand : public DayCell {
 public:
  static constexpr std::string_view kClassName = "DayCellGrand";
};

class DayGrid : public DayGrid_tpl {
 public:
  // In the given order. The first time, it scrolls to the first day that is not taken, or to the one before it while
  // that has to wait.
  void Fill(const std::vector<DayReward>& days, FrameShape shape = FrameShape::Square);

 private:
  void OnUpdate() override;

  Cells<DayCell> m_plainCells;
  Cells<DayCellGrand> m_grandCells;
  bool m_wasFilled = false;
  std::optional<float> m_dueScroll;
};

}  // namespace TzGame
