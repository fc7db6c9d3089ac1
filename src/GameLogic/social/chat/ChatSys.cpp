/*
 * Holds the chat of the logged-in role and keeps it in step with the server. Pushed messages enter
 * through OnSpeak, which drops those of blocked players and repeated ones, counts the unread and
 * has Keep store the rest. Open channels are held by type and private conversations by the other
 * player's id, beside one list of recent messages from both. The windows read copies through the
 * getters and learn of changes from IChatUI events, which are sent after the state has changed.
 * Logging out empties it all.
 */
#include "GameLogic/social/chat/ChatSys.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/events/IChatUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameLogic/social/chat/ChatConfigMgr.h"
#include "GameLogic/social/chat/ChatLinkParam.h"
#include "GameLogic/social/chat/ChatVoiceMgr.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSRoleDetailReq.h"
#include "GameProto/net/CSRoleDetailRes.h"
#include "GameProto/net/ChatMessages.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using net::CS_CHAT_TYPE;
using Messages = ChatSys::Messages;

constexpr CS_CHAT_TYPE kListedChannels[] = {CS_CHAT_TYPE::CS_CHAT_WORLD, CS_CHAT_TYPE::CS_CHAT_GLOBAL};
// Holds for each open channel and for the recent list. Private conversations have no such limit.
constexpr size_t kMostMessages = 61;

bool HasText(const ChatData& message) { return !message.chatText.empty(); }

// Copies the messages, so a caller may keep them while new ones arrive. Entries without text are
// left out, such as the one that begins a private conversation.
template <class Key>
Messages MessagesAt(const std::map<Key, Messages>& lists, const Key& key) {
  const auto found = lists.find(key);
  Messages messages;
  if (found != lists.end()) std::ranges::copy_if(found->second, std::back_inserter(messages), HasText);
  return messages;
}

}  // namespace

bool ChatSys::OnInit() {
  ChatConfigMgr::RegisterFaces();
  RichTextCfgHelper::SetCreateLinkParamFunc(std::make_shared<ChatLinkParamCreator>());
  OnPush<net::CSChatNotifySpeak>(Bind<&ChatSys::OnSpeak>(this));
  OnPush<net::CSNotifyDelChatData>([this](const auto& push) { OnMessagesDeleted(push.RoleID); });
  OnPush<net::CSNotifyGlobalChatCfg>([this](const auto& push) { m_globalChatCfg = push; });
  OnPush<net::CSNotifyGlobalChatData>([this](const auto& push) {
    m_usedFreeGlobalChats = push.TotalFreeChatCnt;
    IChatUI::UpdateGlobalChatData();
  });
  return true;
}

// The server may push messages again that are still held from before, so these are noted for
// ComesAgain. After a logout nothing is held and the list stays empty.
void ChatSys::OnLoginData() {
  m_state.mayComeAgain.clear();
  const auto add = [this](const auto& lists) {
    for (const auto& [key, messages] : lists) {
      m_state.mayComeAgain.insert(m_state.mayComeAgain.end(), messages.begin(), messages.end());
    }
  };
  add(m_state.channels);
  add(m_state.conversations);
}

void ChatSys::OnRoleLogout() {
  m_state = {};
  ChatVoiceMgr::Instance().OnRoleLogout();
}

// Stores nothing. The player's own message enters the lists through OnSpeak, like those of others.
void ChatSys::SendChatMsgReq(const net::CSChatSpeakReq& message, const Delegate<void()>& onAccepted) {
  Ask(message, [onAccepted](const net::CSChatSpeakRes&) { onAccepted(); });
}

void ChatSys::RequestSetReadChat(uint64_t peerId) { Tell(net::CSChatIsRead{peerId}); }

void ChatSys::RequestRoleDetail(uint64_t roleId, uint32_t worldId,
                                const Delegate<void(std::shared_ptr<OtherPlayerData>)>& onFetched) {
  Ask(net::CSRoleDetailReq{roleId, worldId}, [onFetched](const net::CSRoleDetailRes& answer) {
    const auto player = std::make_shared<OtherPlayerData>();
    player->ProcessRoleData(answer.RoleData);
    onFetched(player);
  });
}

void ChatSys::OnSpeak(const net::CSChatNotifySpeak& push) {
  if (!CurrentRole() || !Accepted(push.Result)) return;
  bool isAnyAdded = false;
  bool isAnyOwn = false;
  for (const net::CSChatItemData& entry : push.ChatItemData) {
    if (FriendMgr::Instance().IsInBlackList(entry.RoleBaseData.RoleID)) continue;
    const ChatData message(entry, NewChatId(entry.Time));
    // The id made above is not taken until Keep stores the message, so a repeated one uses none
    // up.
    if (ComesAgain(message)) continue;
    const bool isPrivate = IsPrivateChat(message.chatType);
    const bool isRead = isPrivate && message.isPrivateRead;
    const bool isListed = isPrivate || std::ranges::count(kListedChannels, message.chatType) > 0;
    // Messages of channels outside the list are stored but not counted, so they raise no unread
    // mark.
    if (!isRead && !message.isSelfSend && isListed) m_state.unread[Place::Of(message)].push_back(message.chatId);
    isAnyOwn |= !isRead && message.isSelfSend;
    isAnyAdded = true;
    Keep(message);
  }
  // Sent once after the loop, however many messages came, so that listeners find all of them
  // stored. Own messages that were already read don't count as newly sent.
  if (isAnyOwn) IChatUI::SendChatInfo();
  if (isAnyAdded) IChatUI::AddChatDetailMsg();
}

bool ChatSys::ComesAgain(const ChatData& message) {
  const Messages& channel = m_state.channels[message.chatType];
  // A full channel has dropped its oldest messages, so anything older is not new. If the oldest
  // one held is from time 500, a message from 499 is skipped and one from 500 goes on to the
  // comparison.
  const bool wasDropped = channel.size() == kMostMessages && message.time < channel.front().time;
  if (wasDropped) return true;
  // The chatId is left out because it is given here and can differ when the same message comes a
  // second time.
  const auto is = [](const ChatData& each) {
    return std::tuple(Place::Of(each), each.time, each.roleID, each.isSelfSend, each.chatText, each.voiceId);
  };
  const auto held = std::ranges::find(m_state.mayComeAgain, is(message), is);
  if (held == m_state.mayComeAgain.end()) return false;
  // Each held message accounts for one repetition. If a player says the same thing again, the next
  // equal message counts as new.
  m_state.mayComeAgain.erase(held);
  return true;
}

// Counts from the server's opening and moves on while an id is taken. With an opening at 1000, two
// messages of one channel from 1060 get 60 and 61, since Keep enters the first before the second
// is numbered.
uint32_t ChatSys::NewChatId(uint32_t time) const {
  uint32_t id = time - DataCenterSys::Instance().SvrOpenTime();
  while (m_state.takenIds.contains(id)) ++id;
  return id;
}

void ChatSys::Keep(const ChatData& message) {
  if (m_state.recent.size() == kMostMessages) m_state.recent.erase(m_state.recent.begin());
  m_state.recent.push_back(message);
  if (IsPrivateChat(message.chatType)) return m_state.conversations[message.roleID].push_back(message);

  Messages& channel = m_state.channels[message.chatType];
  // The oldest message makes room. Its id becomes free, and it leaves the unread ones too, or the
  // count would include a message that nobody can open. Both steps need it, so it is erased last.
  if (channel.size() == kMostMessages) {
    m_state.takenIds.erase(channel.front().chatId);
    RemoveUnRead(channel.front());
    channel.erase(channel.begin());
  }
  channel.push_back(message);
  m_state.takenIds.insert(message.chatId);
}

void ChatSys::OnMessagesDeleted(uint64_t roleId) {
  const auto isHis = [roleId](const ChatData& message) { return message.roleID == roleId; };
  for (auto& [type, messages] : m_state.channels) {
    // The unread marks are found through the messages, so they go before the messages do.
    for (const ChatData& message : messages) {
      if (isHis(message)) RemoveUnRead(message);
    }
    std::erase_if(messages, isHis);
  }
  std::erase_if(m_state.recent, isHis);
  m_state.conversations.erase(roleId);
  RemoveAllUnRead({}, roleId);
  IChatUI::AddChatDetailMsg();
}

Messages ChatSys::GetChatData(CS_CHAT_TYPE channel, uint64_t peerId) const {
  // With a peer the channel is ignored, because conversations are held by player alone.
  return peerId == 0 ? MessagesAt(m_state.channels, channel) : MessagesAt(m_state.conversations, peerId);
}

Messages ChatSys::GetChannalListData() const {
  Messages rows;
  for (const CS_CHAT_TYPE type : kListedChannels) {
    const Messages messages = GetChatData(type);
    if (messages.empty()) {
      // An empty channel still gets a row. Its time is 0, so it sorts below whatever has messages.
      rows.emplace_back().chatType = type;
    } else {
      rows.push_back(messages.back());
    }
  }
  // A conversation has at least one entry from its first moment and is erased whole, so back() is
  // valid. It is read unfiltered, which lets a conversation without words have a row as well.
  for (const auto& [peerId, messages] : m_state.conversations) rows.push_back(messages.back());
  std::ranges::stable_sort(rows, std::greater(), &ChatData::time);
  return rows;
}

void ChatSys::CreatePrivateChatChannal(const ChatBaseData& peer) {
  if (FriendMgr::Instance().IsInBlackList(peer.roleId)) return Tip(TextDefine::ID_LABEL_CHAT_ISBLACK_NOW);
  if (m_state.conversations.contains(peer.roleId)) return;
  // This entry has no text, so GetChatData hides it, but it gives the conversation its row. As
  // isSelfSend stays false, Peer() returns senderData, and that is why the peer is put there.
  ChatData& beginning = m_state.conversations[peer.roleId].emplace_back();
  beginning.chatType = PrivateChannelTo(peer.worldID);
  beginning.senderData = peer;
  beginning.roleID = peer.roleId;
  beginning.WorldID = peer.worldID;
}

void ChatSys::RemovePrivateChatChannal(uint64_t peerId) {
  Ask(net::CSChatDelReq{peerId});
  RemoveAllUnRead({}, peerId);
  m_state.conversations.erase(peerId);
  m_state.recent.clear();
  IChatUI::AddChatDetailMsg();
}

// Open channels use peer 0, so all speakers of a channel share one count, while each private
// conversation has its own.
ChatSys::Place ChatSys::Place::Of(const ChatData& message) {
  return {message.chatType, IsPrivateChat(message.chatType) ? message.roleID : 0};
}

int ChatSys::UnReadCount(CS_CHAT_TYPE channel, uint64_t peerId) const {
  const auto found = m_state.unread.find({channel, peerId});
  return found == m_state.unread.end() ? 0 : static_cast<int>(found->second.size());
}

// Counts places with unread messages, not the messages. With five unread in the world channel and
// one in each of two conversations, asking for the world channel gives 3 - 1 = 2.
int ChatSys::UnAllReadCount(CS_CHAT_TYPE channel, uint64_t peerId) const {
  return static_cast<int>(m_state.unread.size()) - (m_state.unread.contains({channel, peerId}) ? 1 : 0);
}

void ChatSys::RemoveUnRead(const ChatData& message) {
  const auto found = m_state.unread.find(Place::Of(message));
  if (found == m_state.unread.end()) return;
  std::erase(found->second, message.chatId);
  // A place with nothing unread must not stay in the map, since UnAllReadCount goes by the map's
  // size.
  if (found->second.empty()) RemoveAllUnRead(message.chatType, found->first.peerId);
}

// The server is told that a conversation was read. Otherwise its messages would be unread again after the next login.
void ChatSys::RemoveAllUnRead(CS_CHAT_TYPE channel, uint64_t peerId) {
  // The server hears of it only if something was unread, and not for open channels, whose peer is
  // 0.
  if (m_state.unread.erase({channel, peerId}) > 0 && peerId != 0) RequestSetReadChat(peerId);
}

}  // namespace TzGame
