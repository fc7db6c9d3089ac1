// The chat window: one channel or conversation at a time.
#pragma once

#include "GameLogic/social/chat/ChatChannalPage.h"
#include "GameLogic/social/chat/ChatItem.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class ChatUI : public ChatUI_tpl {
 public:
  // Without a channel it is the world's.
  void UpdateData(uint64_t roleId, const std::string& name, net::CS_CHAT_TYPE channel, uint32_t worldId);

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void ChooseChannel(const ChatPlace& place);
  void Open(const ChatPlace& place);
  void FillMessages();
  void FillMessage(ChatItem& row, const ChatData& message);
  void UpdateReadCount();
  void ReadAll();
  void GoToNewest();
  void ShowChannels(bool shown);
  bool IsAtEnd() const;

  ChatPlace m_place;
  RecycledCells<ChatItem> m_messages;
  bool m_goesToEnd = true;
  bool m_wasAtEnd = true;
  bool m_isReceiving = false;
};

}  // namespace TzGame
