/*
 * Lets one kind of row serve several lists: Fill draws the player, binds the buttons and then
 * shows those that the list and the mode call for. BindButtons gives every button its request,
 * shown or not, so the visibility set in Fill decides what can be done from a row.
 */
#include "GameLogic/social/friends/FriendItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/social/friends/FriendCfgMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameProto/texts/SocialTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void FriendItem::Fill(const ContactsData& contact, FriendUITabType list, Mode mode) {
  FillPlayer(contact);
  m_itemHead->BinkAction([contact] { ShowDetailOf(contact); });
  BindButtons(contact);
  const ResDef::FriendConfig& limits = FriendCfgMgr::GetFriendConfig();
  const bool isFriend = list == FriendUITabType::MyFriend;
  m_btnDelete.show(isFriend && mode == Mode::Delete);
  m_btnSend.show(isFriend);
  // Grey once the limit is reached: with a limit of 1, a single gift is enough.
  m_btnSend.grey(contact.sendCnt >= limits.SendOnePlayerTiLiLimit);
  m_btnGet.show(list == FriendUITabType::GetTili);
  // For a giver, sendCnt is the number of gifts that wait. Were one gift worth 5, three of them
  // would show as "X15".
  m_textStamina.text("X" + ToText(limits.SendTiLiVal * contact.sendCnt));
  m_btnRefuse.show(list == FriendUITabType::ApplyList);
  m_btnAccept.show(list == FriendUITabType::ApplyList);
  m_btnRelease.show(list == FriendUITabType::BlankFriend);
}

void FriendItem::BindButtons(const ContactsData& contact) {
  using enum net::ApplyProcEnum;
  const uint64_t id = contact.roleId;
  const uint32_t world = contact.worldID;
  FriendNetMsgMgr& requests = FriendNetMsgMgr::Instance();
  // The clicks come after this call, so id and world are copied; the manager can be held by
  // reference because Instance() hands out the shared one.
  m_btnSend.click([=, &requests] { requests.FriendSendTiliReq(id, world); });
  m_btnGet.click([=, &requests] { requests.FriendGetTiliReq(id, world); });
  m_btnAccept.click([=, &requests] { requests.HandleFriendAddReq(APPLY_PROC_PASS, id, world); });
  m_btnRefuse.click([=, &requests] { requests.HandleFriendAddReq(APPLY_PROC_REFUSE, id, world); });
  m_btnRelease.click([=, &requests] { requests.FriendDelBlackReq(id, world); });
  // The question names the friend, since the list moves as friends come and go.
  m_btnDelete.click([=, this, &requests, name = contact.roleName] {
    // The inner lambda takes its own id and world, since the row may have been filled with another
    // friend before the answer comes.
    AskToConfirm(*this, Tr(TextDefine::ID_LABEL_FRIEND_BTN_DELETE),
                 Tr(TextDefine::ID_LABEL_FRIEND_CONFIRM_DELETE, name),
                 [=, &requests] { requests.FriendDelReq(id, world); });
  });
}

}  // namespace TzGame
