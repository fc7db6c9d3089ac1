// A row of rewards whose cells open their tips; it scrolls when they don't fit.
//
//   m_itemAwards->Fill(tier.BootyAwardList);
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "UI/common/ActivityPieces.ui.h"

namespace TzGame {

// It stands on RewardItem or any of its copies.
class RewardCell : public RewardItem {
 public:
  void Fill(const net::CSBootyAwardItem& award);
  void FillRound(const net::CSBootyAwardItem& award);
};

// Without counts it only says what there is to win.
enum class AwardCounts { Show, Hide };

class RewardStrip : public RewardStrip_tpl {
 public:
  void Fill(const net::CSBootyAwardList& awards, AwardCounts counts = AwardCounts::Show);
  // For a strip that hangs from its middle: what there is room for stands there.
  void FillMiddle(const net::CSBootyAwardList& awards, AwardCounts counts = AwardCounts::Show);

 private:
  Cells<RewardCell> m_cells;
  float m_room = 0;
};

// The rows of a booty, for rewards that a table names.
net::CSBootyAwardList AwardsOfBooty(int bootyId);
// Only those for the current role's level; equal limits are none.
net::CSBootyAwardList AwardsForRole(int bootyId);

// "x20", and from 100,000 on "12万".
std::string AwardCountText(int32_t count);

// The tips of a lone reward, or a bubble above `tapped` that lists several.
void PreviewAwards(UIWindowWidget& tapped, const net::CSBootyAwardList& awards);
// The same above a place of the window.
void PreviewAwards(UIWindow& window, const net::CSBootyAwardList& awards, Vector3 worldPosition);

}  // namespace TzGame
