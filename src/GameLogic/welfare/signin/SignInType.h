// The tabs of the sign-in window.
#pragma once

namespace TzGame {

enum class SignInType : int { SignInWelfare, SuperValueFund, GrowFund, MonthCardFund };

}  // namespace TzGame
