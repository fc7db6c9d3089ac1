// The chat of the role that is logged in: what was said, with whom he talks, what he has not read.
//
//   ChatSys::Instance().SendChatMsgReq({.ChatType = CS_CHAT_WORLD, .Text = "..."});
//
// IChatUI::AddChatDetailMsg tells of new and deleted messages; the role's own come back from the server like the
// others.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/social/chat/ChatData.h"
#include "GameProto/net/CSNotifyGlobalChatCfg.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Find.h"

namespace net {
struct CSChatNotifySpeak;
struct CSChatSpeakReq;
}  // namespace net

namespace TzGame {

class OtherPlayerData;

class ChatSys : public BaseLogicSys<ChatSys> {
 public:
  using Messages = std::vector<ChatData>;

  bool OnInit() override;
  void OnLoginData() override;
  void OnRoleLogout() override;

  void SendChatMsgReq(const net::CSChatSpeakReq& message, const Delegate<void()>& onAccepted = {});
  void RequestSetReadChat(uint64_t peerId);
  // The record belongs to the caller. A refusal is told, and calls nobody.
  void RequestRoleDetail(uint64_t roleId, uint32_t worldId,
                         const Delegate<void(std::shared_ptr<OtherPlayerData>)>& onFetched);

  // What was said in a public channel, or with a peer in the conversation with him; the newest last.
  Messages GetChatData(net::CS_CHAT_TYPE channel, uint64_t peerId = 0) const;
  // What was said anywhere; the newest last.
  const Messages& GetHomePageChatData() const { return m_state.recent; }
  // The last message of each channel and conversation, the newest first.
  Messages GetChannalListData() const;

  void CreatePrivateChatChannal(const ChatBaseData& peer);
  void RemovePrivateChatChannal(uint64_t peerId);

  // Counts a public channel's messages, or with a peer those of the conversation with him.
  int UnReadCount(net::CS_CHAT_TYPE channel, uint64_t peerId = 0) const;
  // The number of other places with unread messages.
  int UnAllReadCount(net::CS_CHAT_TYPE channel, uint64_t peerId = 0) const;
  void RemoveUnRead(const ChatData& message);
  void RemoveAllUnRead(net::CS_CHAT_TYPE channel, uint64_t peerId = 0);

  // The words of this voice message, as they were recognised, stand below it.
  void AddTranslateChatId(uint32_t chatId) { m_state.translatedIds.insert(chatId); }
  bool IsTranslatedChatId(uint32_t chatId) const { return m_state.translatedIds.contains(chatId); }

  // What an input field begins with. Choosing a channel forgets the text of the chat.
  std::string GetUnSendText(ChatInputType type) const { return ValueOr(m_unSendTexts, type, {}); }
  void AddUnSendText(ChatInputType type, const std::string& text) { m_unSendTexts.insert_or_assign(type, text); }

  // All 0 until the server has sent it: then nothing can be said to other worlds.
  const net::CSNotifyGlobalChatCfg& GlobalChatCfg() const { return m_globalChatCfg; }
  int FreeGlobalChatsLeft() const { return m_globalChatCfg.FreeGlobalChatCnt - m_usedFreeGlobalChats; }

 private:
  // A conversation goes on when its peer's world changes, and with it the type of its messages.
  struct Place {
    Place(net::CS_CHAT_TYPE type, uint64_t peer) : channel(peer == 0 ? type : net::CS_CHAT_TYPE()), peerId(peer) {}
    static Place Of(const ChatData& message);
    auto operator<=>(const Place&) const = default;

    net::CS_CHAT_TYPE channel;
    uint64_t peerId;
  };

  struct State {
    std::map<net::CS_CHAT_TYPE, Messages> channels;
    // The key is the peer's role id.
    std::map<uint64_t, Messages> conversations;
    Messages recent;
    std::map<Place, std::vector<uint32_t>> unread;
    // The messages in the public channels have these ids.
    std::set<uint32_t> takenIds;
    std::set<uint32_t> translatedIds;
    // After a lost line the server repeats what it has said. Each of these is left out once.
    Messages mayComeAgain;
  };

  void OnSpeak(const net::CSChatNotifySpeak& push);
  void OnMessagesDeleted(uint64_t roleId);
  bool ComesAgain(const ChatData& message);
  uint32_t NewChatId(uint32_t time) const;
  void Keep(const ChatData& message);

  State m_state;
  // These three outlast a logout.
  net::CSNotifyGlobalChatCfg m_globalChatCfg;
  int m_usedFreeGlobalChats = 0;
  std::map<ChatInputType, std::string> m_unSendTexts;
};

}  // namespace TzGame
