// The invitation to rate the game in the store.
#pragma once

namespace TzGame {

// Only on iOS, in Chinese, at one level of the role, and when a service says that this device has not rated it yet.
void InviteToReviewIfDue();

}  // namespace TzGame
