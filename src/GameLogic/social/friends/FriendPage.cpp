/*
 * Fills the parts that the friend pages have in common: the banner text, the rows and the sign for
 * an empty list.
 */
#include "GameLogic/social/friends/FriendPage.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/social/friends/AddFriendUI.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void FriendPage::ShowList(FriendUITabType list, const std::string& counters, FriendItem::Mode mode) {
  const FriendMgr::Contacts& players = FriendMgr::Instance().GetFriendData(list);
  m_textTip.text(counters);
  m_players.fill(*this, m_scrollPlayers, players,
                 [=](FriendItem& row, const ContactsData& player) { row.Fill(player, list, mode); });
  // Only an empty friend list offers the way to AddFriendUI; the other lists pass an empty
  // delegate.
  const Delegate<void()> lookForFriends = [] { UISys::Mgr().ShowWindow<AddFriendUI>(); };
  m_itemEmpty->ShowIf(players.empty(), list == FriendUITabType::MyFriend ? lookForFriends : Delegate<void()>());
}

}  // namespace TzGame
