// A bar that fills towards a row of boxes. A tap takes a box that is ready, and shows what any other holds. The word
// above the total stands in the template (m_textLabel).
#pragma once

#include <optional>
#include <span>

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/ActivityPieces.ui.h"

namespace TzGame {

struct RewardBox {
  int64_t goal = 0;
  net::CSBootyAwardList awards;
  bool isTaken = false;
  std::string icon = {};   // without one, a chest that is finer the further it stands
  std::string label = {};  // in place of the goal
  Delegate<void()> take = {};

  // For a box that more than its goal decides on.
  std::optional<ClaimState> state = {};
  bool isChosen = false;
  // Told when a tap shows what it holds.
  Delegate<void()> look = {};
};

enum class BarFill {
  BoxToBox,      // it reaches each box with its goal
  FromFirstBox,  // the same, but the first box stands at its start
  Linear,        // by the share of the last goal
};

struct BoxBarOptions {
  BarFill fill = BarFill::BoxToBox;
  // The share of the bar before each box; unless there is one for each, all are equal.
  std::vector<float> weights = {};
  std::string totalText = {};  // in place of the bare number
  // After the activity's end any tap sends the box's request, which says so.
  bool isOver = false;
  // A box that is taken sends its request again, for the server to refuse.
  bool asksWhenTaken = false;
};

// How much of the bar is filled, from 0 to 1. The goals must rise.
float BoxBarShare(int64_t total, std::span<const RewardBox> boxes, const BoxBarOptions& options);

class BoxMark : public BoxMark_tpl {
 public:
  void Fill(const RewardBox& box, ClaimState state, std::string_view chest);
};

// It scrolls when its boxes don't fit.
class BoxBar : public BoxBar_tpl {
 public:
  void Fill(int64_t total, const std::vector<RewardBox>& boxes, const BoxBarOptions& options = {});

 private:
  void PlaceBoxes(std::vector<float> stops);

  Cells<BoxMark> m_marks;
};

}  // namespace TzGame
