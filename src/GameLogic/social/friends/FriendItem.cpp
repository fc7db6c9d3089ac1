#include "GameLogic/social/friends/FriendItem.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/PassHolderName.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/names/UITextFormatHelper.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/friends/FriendCfgMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"

namespace TzGame {
namespace {

constexpr Color kNameColor = Color::FromRgb(0x4e5264);

}  // namespace

std::string OfflineText(uint32_t logoutTime) {
  using namespace TimeUtil;
  constexpr uint32_t kJustNow = 10 * kSecondsPerMinute;
  constexpr uint32_t kLongAgo = 10 * kSecondsPerDay;
  const auto now = static_cast<uint32_t>(GetServerSeconds());
  if (logoutTime > now) return Tr(TextDefine::ID_LABEL_COMM_OFFLINE);
  const uint32_t seconds = now - logoutTime;
  if (seconds <= kJustNow) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_ONE);
  if (seconds <= kSecondsPerHour) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_TWO, seconds / kSecondsPerMinute);
  if (seconds <= kSecondsPerDay) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_THREE, seconds / kSecondsPerHour);
  if (seconds <= kLongAgo) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_FOUR, seconds / kSecondsPerDay);
  return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_FIVE);
}

void ShowDetailOf(const ContactsData& contact) {
  if (!CurrentRole() || ActorHelper::IsSelfRoleId(contact.roleId)) return;
  IChatUI::ShowPlayerDetail(contact.roleId, contact.worldID, contact.roleName);
}

void FriendItem::Fill(const ContactsData& contact, FriendUITabType list, Mode mode) {
  FillPlayer(contact);
  BindButtons(contact);
  const ResDef::FriendConfig& limits = FriendCfgMgr::GetFriendConfig();
  const bool isFriend = list == FriendUITabType::MyFriend;
  m_btnDelete.show(isFriend && mode == Mode::Delete);
  m_btnSend.show(isFriend && mode == Mode::Show);
  m_btnSend.grey(contact.sendCnt >= limits.SendOnePlayerTiLiLimit);
  m_btnGet.show(list == FriendUITabType::GetTili);
  m_textStamina.text("X" + ToText(limits.SendTiLiVal * contact.sendCnt));
  m_btnRefuse.show(list == FriendUITabType::ApplyList);
  m_btnAccept.show(list == FriendUITabType::ApplyList);
  m_btnRelease.show(list == FriendUITabType::BlankFriend);
}

void FriendItem::FillPlayer(const ContactsData& contact) {
  m_itemHead->SetValue(contact.head, contact.BodyType, contact.level);
  m_itemHead->BinkAction([contact] { ShowDetailOf(contact); });
  m_imgSex.sprite(UICommonCfg::GetSexIcon(contact.BodyType));
  m_textName.text(UITextFormatHelper::SetPlayerNameFormat(contact.roleName, contact.worldID));
  PaintPassHolderName(m_textName, contact.HaveXiaKeLing, kNameColor);
  m_textFight.text(Tr(TextDefine::ID_LABEL_FRIEND_FIGHT, ShortCount(contact.fightVal)));
  m_imgOnline.sprite(contact.isOnline ? "ty_icon_online" : "ty_icon_offline");
  m_textOnline.text(contact.isOnline ? Tr(TextDefine::ID_LABEL_COMM_ONLINE) : OfflineText(contact.LastLoginOutTime));
  m_textOnline.color(Color::FromRgb(contact.isOnline ? 0x2f6d06 : 0x5a5b54));
}

void FriendItem::BindButtons(const ContactsData& contact) {
  using enum net::ApplyProcEnum;
  const uint64_t id = contact.roleId;
  const uint32_t world = contact.worldID;
  FriendNetMsgMgr& requests = FriendNetMsgMgr::Instance();
  m_btnSend.click([=, &requests] { requests.FriendSendTiliReq(id, world); });
  m_btnGet.click([=, &requests] { requests.FriendGetTiliReq(id, world); });
  m_btnAccept.click([=, &requests] { requests.HandleFriendAddReq(APPLY_PROC_PASS, id, world); });
  m_btnRefuse.click([=, &requests] { requests.HandleFriendAddReq(APPLY_PROC_REFUSE, id, world); });
  m_btnRelease.click([=, &requests] { requests.FriendDelBlackReq(id, world); });
  m_btnDelete.click([=, this, &requests] {
    AskToConfirm(*this, Tr(TextDefine::ID_LABEL_FRIEND_BTN_DELETE), Tr(TextDefine::ID_LABEL_FRIEND_CONFIRM_DELETE),
                 [=, &requests] { requests.FriendDelReq(id, world); });
  });
}

}  // namespace TzGame
