/*
 * Supplies the chat with channel names and with the faces from two config tables. RegisterFaces
 * passes every frame of both to the rich text helper, which the chat preview asks whether a
 * bracketed code is a face. The two list methods read the tables anew on each call and keep
 * nothing.
 */
#include "GameLogic/social/chat/ChatConfigMgr.h"

#include <algorithm>

#include "GameBase/ui/RichTextCfgHelper.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/ResDef/ChatExpressionConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// One template serves both tables, as long as their rows share the four fields read here.
template <class Row>
void RegisterFacesOf() {
  for (const Row& frame : Table<Row>()) {
    RichTextCfgHelper::AddExpressData(frame.FormatStr, frame.AtlasName, frame.IconName, frame.FrameNo);
  }
}

}  // namespace

std::string ChatConfigMgr::GetChannelName(net::CS_CHAT_TYPE channel) {
  if (channel == net::CS_CHAT_TYPE::CS_CHAT_WORLD) return Tr(TextDefine::ID_LABEL_CHAT_CHANNEL_WORLD);
  // Channels other than world and system get an empty name, so callers have to expect one.
  return channel == net::CS_CHAT_TYPE::CS_CHAT_SYSTEM ? Tr(TextDefine::ID_LABEL_CHAT_CHANNEL_SYSTEM) : "";
}

void ChatConfigMgr::RegisterFaces() {
  RegisterFacesOf<ResDef::ChatExpressionConfig>();
  RegisterFacesOf<ResDef::MultiplayerExpressionConfig>();
}

std::vector<std::string> ChatConfigMgr::GetFaceFormats() {
  std::vector<std::string> keys;
  for (const ResDef::ChatExpressionConfig& frame : Table<ResDef::ChatExpressionConfig>()) {
    // A face has a row for each of its frames, all with the same key. Rows a, a, b give a, b, in
    // the order of the table.
    if (std::ranges::count(keys, frame.FormatStr) == 0) keys.push_back(frame.FormatStr);
  }
  return keys;
}

std::vector<const ResDef::MultiplayerExpressionConfig*> ChatConfigMgr::GetBattleEmojiList() {
  // Taking only frame 1 gives one row for an emoji instead of one for each frame; an emoji without
  // a frame 1 would not be listed.
  return Table<ResDef::MultiplayerExpressionConfig>().Where(&ResDef::MultiplayerExpressionConfig::FrameNo, 1);
}

}  // namespace TzGame
