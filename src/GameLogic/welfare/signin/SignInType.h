// The tabs of the sign-in window.
#pragma once

#include <span>

namespace TzGame {

struct ActivityTab;

enum class SignInType : int { SignInWelfare, SuperValueFund, GrowFund, MonthCardFund };

std::span<const ActivityTab> SignInTabs();

}  // namespace TzGame
