// The lists of the friends window and of the team invitation.
#pragma once

namespace TzGame {

enum class FriendUITabType : int { MyFriend = 1, GetTili, ApplyList, BlankFriend, OnlinePlayer };

}  // namespace TzGame
