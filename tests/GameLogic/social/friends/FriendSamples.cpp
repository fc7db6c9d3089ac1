/*
 * Lists the taps that lead to each friends window or page, and to some of their further states,
 * for use as window samples.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// A newcomer needs the function opened and a restart before the friends can be reached.
const WindowSamples kFriendSamples = {
    {"FriendUI", "m_btnJiangHu m_itemFriend"},
    {"MyFriendPage", "m_btnJiangHu m_itemFriend m_btnDelete"},
    {"MyFriendPage.newcomer", "gm openfunc 1 106; restart; m_btnJiangHu m_itemFriend", Begin::Newcomer},
    {"GetTiliPage", "m_btnJiangHu m_itemFriend DockTab[1]"},
    {"ApplyListPage", "m_btnJiangHu m_itemFriend DockTab[2]"},
    {"ApplyListPage.empty", "m_btnJiangHu m_itemFriend DockTab[2] m_btnRefuseAll"},
    {"BlankFriendPage", "m_btnJiangHu m_itemFriend DockTab[3]"},
    {"AddFriendUI", "m_btnJiangHu m_itemFriend m_btnAdd"},
    {"AddFriendUI.found", "m_btnJiangHu m_itemFriend m_btnAdd; type m_inputName 燕; m_btnFind"},
};

}  // namespace
}  // namespace TzGame
