// The chat window's bar for speaking: voice, text, faces and links.
#pragma once

#include "GameLogic/social/chat/ChatInputText.h"
#include "GameLogic/ui/UIEventItem.h"
#include "GameProto/net/CSChatSpeakReq.h"
#include "GameProto/net/CS_CHAT_TYPE.h"
#include "UI/social/ChatUI.ui.h"

namespace TzGame {

// Held to talk. A finger that slides away cancels.
class ChatVoicePresser : public UIEventItem<ChatVoicePresser> {
 public:
  void SetTarget(const net::CSChatSpeakReq& target) { m_target = target; }

 private:
  void OnCreate() override;
  void OnDestroy() override;

  net::CSChatSpeakReq m_target;
};

class ChatInputWidget : public ChatInputWidget_tpl {
 public:
  // Where the next words go. What stands in the field is forgotten.
  void SetChannel(net::CS_CHAT_TYPE channel, uint64_t roleId, uint32_t worldId);

 private:
  void OnCreate() override;
  void SetInput(const std::string& text);
  void AddInput(const std::string& link, const std::string& shown);
  void OnInputChange(const std::string& text);
  void Send();
  bool MaySpeakGlobally() const;
  void ShowPrice();

  bool IsGlobal() const;

  net::CSChatSpeakReq m_target;
  ChatInputText m_text;
  Ref<ChatVoicePresser> m_voicePresser;
};

}  // namespace TzGame
