// The tabs of the welfare window.
#pragma once

#include <span>

namespace TzGame {

// Enough for the span below; code that walks the tabs needs the full definition.
struct ActivityTab;

// Ids of the tabs, not their order: WelfareTabs lists them in another.
enum class WelfareType : int {
  Welfare_LimitTimeCharge,
  Welfare_LianXuCharge,
  Welfare_SuperGift,
  Welfare_ContinueLogin,
  Welfare_TotalCharge,
  Welfare_CollectWords,
  Welfare_IslandGift,
  Welfare_SuperCashGift,
  Welfare_MergeServer,
  Welfare_SuccessiveTotalCharge,
  Welfare_JoinQQGroup,
  Welfare_DailySuperValueGiftGroup
};

std::span<const ActivityTab> WelfareTabs();

}  // namespace TzGame
