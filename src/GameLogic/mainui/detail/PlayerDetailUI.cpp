/*
 * Drives the window of another player's card. Creation hooks up the close button and the team and
 * friend events; Init then stores the fetched record, fills every page from it, and binds and
 * refreshes the buttons. The record in m_player is the shared state: the pages point into it, and
 * RefreshBtn takes the role id from it whenever an event arrives.
 */
#include "GameLogic/mainui/detail/PlayerDetailUI.h"

#include "GameLogic/events/IChatUI.h"
#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/mainui/detail/PlayerCollectionPages.h"
#include "GameLogic/mainui/detail/PlayerInfoPages.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameLogic/social/chat/ChatData.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"

namespace TzGame {
namespace {

bool CheckFriendsOpen() {
  return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_FIREND, ShowTip::Yes);
}

}  // namespace

// The two events are named the other way round: they tell the windows below to hide and to show their models.
void PlayerDetailUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // Either event may arrive before Init has stored a record; RefreshBtn then returns at once.
  AddUIEvent(ITeamLogic::OnTeamInfoChange, [this] { RefreshBtn(); });
  AddUIEvent(IFriendUI::UpdateFriendData, [this] { RefreshBtn(); });
  IChatUI::OnClosePlayerDetail();
}

void PlayerDetailUI::OnDestroy() { IChatUI::OnShowPlayerDetail(); }

void PlayerDetailUI::Init(std::shared_ptr<OtherPlayerData> player) {
  // The record is stored before any page reads it, because the pages' click handlers point into it
  // and need it to live as long as the window shows them.
  m_player = std::move(player);
  m_itemBase->Init(*m_player);
  m_itemEquip->Init(*m_player);
  m_itemFashions->Init(*m_player);
  m_itemPets->Init(*m_player);
  m_itemJingJie->Init(*m_player);
  m_itemGongFa->Init(ResDef::WuXueConfigType::GongFa, *m_player);
  m_itemZhaoShi->Init(ResDef::WuXueConfigType::ZhaoShi, *m_player);
  m_scrollInfo.toStart();
  BindButtons();
  RefreshBtn();
}

void PlayerDetailUI::BindButtons() {
  // Each handler takes its own copy of these few fields, so a click does not read m_player.
  const ChatBaseData other = {.roleId = m_player->roleid,
                              .roleName = m_player->roleName,
                              .worldID = m_player->WorldID,
                              .bodyType = m_player->BodyType};
  m_btnAddFriend.click([other] {
    // The check for the open function runs first, so its tip can appear even for a role id of 0.
    if (CheckFriendsOpen() && other.roleId != 0) FriendNetMsgMgr::Instance().FriendAddReq(other.roleId, other.worldID);
  });
  m_btnAddblack.click([other] {
    if (!CheckFriendsOpen() || other.roleId == 0) return;
    FriendNetMsgMgr::Instance().SetFriendBlackReq(other.roleId, other.worldID);
  });
  m_btnTeamKick.click([this, other] {
    // Membership is tested again at the click, as the team may have changed since the button was
    // shown.
    if (other.roleId == 0 || !TeamSys::Instance().IsTeammate(other.roleId)) return;
    // Close is handed over with the request and not called here, so the click alone leaves the
    // window open.
    TeamNetMsgMgr::Instance().KickBattleTeamPlayerReq(other.roleId, Bind<&UIWindow::Close>(this));
  });
  m_btnChat.click([other] {
    if (other.roleId != 0 && !other.roleName.empty()) IChatUI::CreatePrivateChatChannal(other);
  });
}

void PlayerDetailUI::RefreshBtn() {
  if (!m_player || m_player->roleid == 0) return;
  const bool isTeammate = TeamSys::Instance().IsTeammate(m_player->roleid);
  // Kicking and blacklisting exclude each other: a teammate gets the first button, anybody else
  // the second.
  m_btnTeamKick.show(isTeammate);
  m_btnAddblack.show(!isTeammate);
  m_btnAddblack.grey(FriendMgr::Instance().IsInBlackList(m_player->roleid));
  m_btnAddFriend.grey(FriendMgr::Instance().IsFriend(m_player->roleid));
}

}  // namespace TzGame
