/*
 * Turns lists of rewards into scrolling rows of cells, and builds such lists from the rows of a
 * booty table. A strip hands each award to a cell, which keeps a copy for its tap. Previews take
 * the same lists and open either the tips of the one award or a passing bubble.
 */
#include "GameLogic/common/activity/RewardStrip.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/common/rewards/CommonBoxTipWidget.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/UIWindow.h"

namespace TzGame {
namespace {

constexpr int32_t kLongestPlainCount = 99'999;

void OpenTipsOfAward(const net::CSBootyAwardItem& award) {
  EquipItem::ClickItemFunc(nullptr, &award, {.activeCloseBtn = true});
}

net::CSBootyAwardList AwardsWhere(int bootyId, auto isWanted) {
  net::CSBootyAwardList awards;
  for (const ResDef::BootyConfig* row : BootyConfigMgr::Instance().GetBootyConfigByBootyID(bootyId)) {
    if (isWanted(*row)) awards.AwardItem.push_back({row->ItemType, row->ItemID, row->ItemCnt, row->ItemParam});
  }
  return awards;
}

// Nobody keeps it, so it goes when it is tapped away.
class PassingBoxTip : public CommonBoxTipWidget {
  void OnHidden() override { Destroy(); }
};

}  // namespace

void RewardCell::Fill(const net::CSBootyAwardItem& award) {
  InitItem(award);
  ShowNum(AwardCountText(award.AwardItemCnt));
  click([award] { OpenTipsOfAward(award); });
}

// Fill is used for its tap; the item is then set up again with the round frame, and its count
// written anew.
void RewardCell::FillRound(const net::CSBootyAwardItem& award) {
  Fill(award);
  InitItem(award, FrameShape::Round);
  ShowNum(AwardCountText(award.AwardItemCnt));
}

void RewardStrip::Fill(const net::CSBootyAwardList& awards, AwardCounts counts) {
  const size_t before = m_cells.size();
  const auto fillCell = [counts](RewardCell& cell, const net::CSBootyAwardItem& award) {
    cell.Fill(award);
    cell.ActiveNum(counts == AwardCounts::Show);
  };
  m_cells.fill(*this, m_tfAwardNode, awards.AwardItem, fillCell, m_itemReward);
  // A refill with as many cells as before leaves the player's scroll position alone.
  if (m_cells.size() != before) ScrollHandle(rootObject()).toStart();
}

void RewardStrip::FillMiddle(const net::CSBootyAwardList& awards, AwardCounts counts) {
  // Read once, before the strip is first narrowed below. With room for 500, a content of 300
  // narrows it to 300, and a later one of 450 still gets its 450 because the limit stays 500.
  if (m_room == 0) m_room = transform()->Width();
  Fill(awards, counts);
  // The node's width is that of the new cells only after this layout pass.
  Layout::Rebuild(*m_tfAwardNode.rect());
  transform()->SetExtent(Axis::Horizontal, std::min(m_room, m_tfAwardNode.rect()->Width()));
}

net::CSBootyAwardList AwardsOfBooty(int bootyId) {
  return AwardsWhere(bootyId, [](const ResDef::BootyConfig&) { return true; });
}

net::CSBootyAwardList AwardsForRole(int bootyId) {
  const auto level = static_cast<int>(CurrentRole() ? CurrentRole()->Level() : 0);
  return AwardsWhere(bootyId, [level](const ResDef::BootyConfig& row) {
    // Both limits are inclusive: 10 to 20 takes level 20 but not 21. Without a role the level is
    // 0.
    return row.MinLevel == row.MaxLevel || (row.MinLevel <= level && level <= row.MaxLevel);
  });
}

std::string AwardCountText(int32_t count) {
  // 99999 still gives "x99999". Negative counts take the plain branch too, so the cast to unsigned
  // sees only positive ones.
  return count > kLongestPlainCount ? ShortCount(static_cast<uint64_t>(count)) : "x" + std::to_string(count);
}

void PreviewAwards(UIWindowWidget& tapped, const net::CSBootyAwardList& awards) {
  if (UIWindow* window = tapped.OwnerWindow()) PreviewAwards(*window, awards, tapped.transform()->Position());
}

void PreviewAwards(UIWindow& window, const net::CSBootyAwardList& awards, Vector3 worldPosition) {
  if (awards.AwardItem.empty()) return;
  if (awards.AwardItem.size() == 1) return OpenTipsOfAward(awards.AwardItem[0]);
  if (auto* bubble = window.CreateWidgetByType<PassingBoxTip>(window.rootObject())) {
    bubble->SetValue(awards, worldPosition);
  }
}

}  // namespace TzGame
