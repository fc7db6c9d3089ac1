/*
 * Answers questions about the layered draw from the state that the server's messages left here.
 * The lookups go through the pushed configuration, and the last draw waits until TakePrizes hands
 * it out.
 */
#include "GameLogic/lottery/yongpan/YongPanDataMgr.h"

#include <algorithm>
#include <utility>

#include "QorProtoBase/Find.h"

namespace TzGame {

// Keeps the order of the configuration. The window builds its cells from this list, and
// GetAwardTargetID counts in it, so both mean the same cell by the same index.
std::vector<net::CSPeakRewardCfgEntry> YongPanDataMgr::GetOneLayerCfg(uint32_t layer) const {
  std::vector<net::CSPeakRewardCfgEntry> rewards;
  for (const auto& reward : m_state.config.RewardCfgList) {
    if (reward.DangWei == layer) rewards.push_back(reward);
  }
  return rewards;
}

const net::CSPeakRewardCfgEntry* YongPanDataMgr::GetCurrLayerFinalReward(uint32_t layer) const {
  return FindIf(m_state.config.RewardCfgList, [layer](const net::CSPeakRewardCfgEntry& reward) {
    return reward.DangWei == layer && reward.IsEnterNext != 0;
  });
}

const net::CSPeakRewardCfgEntry* YongPanDataMgr::FindReward(uint32_t rewardNumber) const {
  return FindIn(m_state.config.RewardCfgList, &net::CSPeakRewardCfgEntry::AwardNO, rewardNumber);
}

const net::CSPeakDrawCfgEntry* YongPanDataMgr::GetPeakDrawCfgEntry(uint32_t drawCount) const {
  return FindIn(m_state.config.DrawCfgList, &net::CSPeakDrawCfgEntry::DrawCnt, drawCount);
}

// The caller must pass the layer whose cells are on screen. If that layer holds the prizes 11, 12
// and 13 and 12 was won, the result is 1.
int YongPanDataMgr::GetAwardTargetID(uint32_t layer) const {
  if (!m_state.lastDraw || m_state.lastDraw->AwardNO == 0 || m_state.lastDraw->BootyAwardList.AwardItem.empty()) {
    return -1;
  }
  const std::vector<net::CSPeakRewardCfgEntry> rewards = GetOneLayerCfg(layer);
  const auto hit =
      std::ranges::find(rewards, static_cast<uint32_t>(m_state.lastDraw->AwardNO), &net::CSPeakRewardCfgEntry::AwardNO);
  return hit != rewards.end() ? static_cast<int>(hit - rewards.begin()) : -1;
}

net::CSBootyAwardList YongPanDataMgr::TakePrizes() {
  // Empties the stored draw as it is read, so a second call gives an empty list and the prizes are
  // not shown twice.
  const std::optional<net::CSPeakActDrawRes> draw = std::exchange(m_state.lastDraw, {});
  return draw ? draw->BootyAwardList : net::CSBootyAwardList();
}

}  // namespace TzGame
