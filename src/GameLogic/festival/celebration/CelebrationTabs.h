// The tabs of the immortals' celebration.
#pragma once

#include <span>

namespace TzGame {

struct ActivityTab;

std::span<const ActivityTab> CelebrationTabs();

}  // namespace TzGame
