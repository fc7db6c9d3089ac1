// The tabs of the spring festival's windows.
#pragma once

#include <span>

namespace TzGame {

struct ActivityTab;

enum class SpringActivityPageType { SpringActivityWish, SpringActivityGift, SpringActivitySign, SpringActivityCollect };

// In the order of their types. Their pages are those of the skin.
std::span<const ActivityTab> SpringTabs();

}  // namespace TzGame
