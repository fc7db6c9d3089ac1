/*
 * Fills one list of player cards from two sources: the results of a search by name, and the
 * recommended players held by FriendMgr. The buttons only send requests through FriendNetMsgMgr;
 * the answers arrive as events, and either kind replaces the whole list and scrolls it to the
 * start.
 */
#include "GameLogic/social/friends/AddFriendUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/social/friends/FriendCfgMgr.h"
#include "GameLogic/social/friends/FriendItem.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LoginTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

constexpr size_t kMostSearchBytes = 63;  // that the request holds

}  // namespace

void PlayerCard::Fill(const ContactsData& player) {
  FillPlayer(player);
  m_itemHead->BinkAction([player] { ShowDetailOf(player); });
  // Id and world are copied, since the click comes after Fill has returned and the referenced
  // record may be gone by then.
  m_btnAdd.click([id = player.roleId, world = player.worldID] { FriendNetMsgMgr::Instance().FriendAddReq(id, world); });
}

void AddFriendUI::OnCreate() {
  m_btnFind.click([this] {
    const std::string name = m_inputName.text();
    if (name.empty()) return m_inputName.focus();
    // The size is in bytes, not characters: in UTF-8, 21 characters of three bytes fill the 63,
    // and one more makes 66 and is refused.
    if (name.size() > kMostSearchBytes) return Tip(TextDefine::ID_TIPS_EXCEED_MAX_ROLE_NAME_LEN);
    FriendNetMsgMgr::Instance().FriendSearchReq(name);
  });
  m_btnReshch.click([] { FriendNetMsgMgr::Instance().FriendReCommendReq(); });
  AddUIEvent(IFriendUI::UpdateSearchData, [this](const FriendSearchResultData& result) { Fill(result.DataList); });
  live([this] { Fill(FriendMgr::Instance().GetFindData()); }, IFriendUI::UpdateRecommonFriend);
  live(
      [this] {
        m_textTip.text(Tr(TextDefine::ID_LABEL_FRIEND_FRIEND_COUNT, FriendMgr::Instance().GetFriendCnt(),
                          FriendCfgMgr::GetFriendConfig().FriendCntLimit));
      },
      IFriendUI::UpdateFriendData);
}

void AddFriendUI::Fill(const std::vector<ContactsData>& players) {
  m_players.fill(*this, m_scrollPlayers, players, &PlayerCard::Fill);
  m_players.toStart();
}

}  // namespace TzGame
