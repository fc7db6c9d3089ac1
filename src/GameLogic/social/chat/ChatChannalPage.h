// The channels and private conversations, each with its last words. A conversation slides aside to be deleted.
#pragma once

#include "GameLogic/social/chat/ChatData.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/social/ChatUI.ui.h"

namespace TzGame {

// Where the chat window speaks.
struct ChatPlace {
  net::CS_CHAT_TYPE channel{};
  std::string name;
  // They name the other one in a private conversation.
  uint64_t roleId = 0;
  uint32_t worldId = 0;
};

// The first words of a message; a face counts as one.
std::string PreviewOf(const std::string& chatText);

class ChatChannlItem : public ChatChannlItem_tpl {
 public:
  void Fill(const ChatData& last, const ChatPlace& open, const Delegate<void(const ChatPlace&)>& onChosen);

 private:
  void FillPlace(const ChatData& last, const ChatPlace& place);
  void AskToDelete(uint64_t peerId);
};

class ChatChannalPage : public ChatChannalPage_tpl {
 public:
  void Open(const ChatPlace& open, const Delegate<void(const ChatPlace&)>& onChosen);

 private:
  void OnCreate() override;
  void Fill();

  ChatPlace m_open;
  Delegate<void(const ChatPlace&)> m_onChosen;
  RecycledCells<ChatChannlItem> m_rows;
};

}  // namespace TzGame
