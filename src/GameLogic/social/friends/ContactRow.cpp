/*
 * Fills the parts that rows of players have in common, and opens a player's card. Derived rows
 * call FillPlayer and add their own buttons. An online player gets a fixed word, an offline one
 * the time since his logout, which OfflineText works out from the server's clock.
 */
#include "GameLogic/social/friends/ContactRow.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/PassHolderName.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/names/UITextFormatHelper.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

constexpr Color kNameColor = Color::FromRgb(0x4e5264);

// "三小时前", from a time of the server.
std::string OfflineText(uint32_t logoutTime) {
  using namespace TimeUtil;
  constexpr uint32_t kJustNow = 10 * kSecondsPerMinute;
  constexpr uint32_t kLongAgo = 10 * kSecondsPerDay;
  const auto now = static_cast<uint32_t>(GetServerSeconds());
  // Both times are unsigned, so a logout ahead of the server's clock would wrap round to a huge
  // difference below; it gets the text without a time.
  if (logoutTime > now) return Tr(TextDefine::ID_LABEL_COMM_OFFLINE);
  const uint32_t seconds = now - logoutTime;
  if (seconds <= kJustNow) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_ONE);
  // A bound still belongs to the smaller unit, and division rounds down: 3600 seconds are 60
  // minutes, 5400 are 1 hour, 86400 are 24 hours, and 86401 are 1 day. The tests must stay in
  // rising order, as each relies on the ones before it.
  if (seconds <= kSecondsPerHour) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_TWO, seconds / kSecondsPerMinute);
  if (seconds <= kSecondsPerDay) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_THREE, seconds / kSecondsPerHour);
  if (seconds <= kLongAgo) return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_FOUR, seconds / kSecondsPerDay);
  return Tr(TextDefine::ID_LABEL_FRIEND_OFFLINE_TIPS_FIVE);
}

}  // namespace

void ShowDetailOf(const ContactsData& contact) {
  if (!CurrentRole() || ActorHelper::IsSelfRoleId(contact.roleId)) return;
  IChatUI::ShowPlayerDetail(contact.roleId, contact.worldID, contact.roleName);
}

void ContactRow::FillPlayer(const ContactsData& contact) {
  m_itemHead->SetValue(contact.head, contact.BodyType, contact.level);
  m_itemHead->SetScrollRect(rootObject()->GetAbove<ScrollView>());
  m_imgSex.sprite(UICommonCfg::GetSexIcon(contact.BodyType));
  m_textName.text(UITextFormatHelper::SetPlayerNameFormat(contact.roleName, contact.worldID));
  PaintPassHolderName(m_textName, contact.HaveXiaKeLing, kNameColor);
  m_textFight.text(Tr(TextDefine::ID_LABEL_FRIEND_FIGHT, contact.fightVal));
  m_imgOnline.sprite(contact.isOnline ? "ty_icon_online" : "ty_icon_offline");
  m_textOnline.text(contact.isOnline ? Tr(TextDefine::ID_LABEL_COMM_ONLINE) : OfflineText(contact.LastLoginOutTime));
  m_textOnline.color(Color::FromRgb(contact.isOnline ? 0x2f6d06 : 0x5a5b54));
}

}  // namespace TzGame
