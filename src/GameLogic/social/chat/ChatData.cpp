/*
 * Turns a server record of one chat message into the form the chat windows show. The constructor
 * cleans the text with WithoutIcons and builds one side from the logged-in role and the other from
 * the record. The message's sender decides which of the two becomes senderData.
 */
#include "GameLogic/social/chat/ChatData.h"

#include "GameBase/ui/RichTextCfgHelper.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSChatItemData.h"

namespace TzGame {
namespace {

ChatBaseData SideOf(const PlayerData& role) {
  return {.roleId = role.roleid(),
          .roleName = role.roleName(),
          .worldID = role.WorldID(),
          .HaveXiaKeLing = XiaKeXingDataMgr::Instance().HaveBuyXiaKeLing(),
          .bodyType = role.BodyType(),
          .head = role.HeadInfo()};
}

ChatBaseData SideOf(const net::CSRoleBaseShowData& player) {
  ChatBaseData side = {.roleId = player.RoleID,
                       .roleName = player.RoleName,
                       .worldID = player.WorldID,
                       .HaveXiaKeLing = player.IsBuyXaiKeLing == 1,
                       .bodyType = static_cast<ResDef::RoleBodyType>(player.BodyType),
                       .head = PlayerHeadItem::InfoOf(player.Head, player.HeadSex, player.HeadFrame, player.HeadURL)};
  side.head.ChatFrameID = player.ChatFrame;
  return side;
}

}  // namespace

std::string WithoutIcons(const std::string& text) {
  // The full-width bracket looks much the same but no longer matches the prefix, so what follows
  // stays as plain words.
  return ReplaceAll(text, RichTextCfgHelper::m_iconPrefix, "［icon_");
}

// World 0 counts as the player's own. For a role of world 3, worlds 0 and 3 give CS_CHAT_PRIATE
// and world 7 gives CS_CHAT_GLOBAL_PRIVATE.
net::CS_CHAT_TYPE PrivateChannelTo(uint32_t worldId) {
  const bool isAbroad = worldId != 0 && CurrentRole() && worldId != CurrentRole()->WorldID();
  return isAbroad ? net::CS_CHAT_TYPE::CS_CHAT_GLOBAL_PRIVATE : net::CS_CHAT_TYPE::CS_CHAT_PRIATE;
}

ChatData::ChatData(const net::CSChatItemData& message, uint32_t id)
    : chatType(static_cast<net::CS_CHAT_TYPE>(message.ChatType)),
      time(message.Time),
      chatText(WithoutIcons(message.Text)),
      voiceId(message.VoiceID),
      voiceUrl(message.VoiceUrl),
      voiceTime(message.VoiceTime),
      chatId(id),
      isPrivateRead(message.IsRead == 1),
      roleID(message.RoleBaseData.RoleID),
      WorldID(message.RoleBaseData.WorldID) {
  const PlayerData& self = *CurrentRole();
  // Both tests are needed. In a private chat the record names the other player even when the role
  // itself spoke, so there IsSender has to tell.
  isSelfSend = message.IsSender == 1 || roleID == self.roleid();
  senderData = isSelfSend ? SideOf(self) : SideOf(message.RoleBaseData);
  receiverData = isSelfSend ? SideOf(message.RoleBaseData) : SideOf(self);
}

}  // namespace TzGame
