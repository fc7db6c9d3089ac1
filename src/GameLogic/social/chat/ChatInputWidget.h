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
  // Where the next words go. What stands in the field waits there for him, and what waited here comes back.
  void SetChannel(net::CS_CHAT_TYPE channel, uint64_t roleId, uint32_t worldId);

 private:
  void OnCreate() override;
  void OnDestroy() override { KeepUnsentText(); }
  void KeepUnsentText() const;
  void ShowUnsentText();
  void Clear();
  void ClearIfHeard();
  void AddInput(const std::string& link, const std::string& shown);
  void OnInputChange(const std::string& text);
  void Send();
  bool MaySpeakGlobally() const;
  void ShowPrice();

  bool IsGlobal() const;

  net::CSChatSpeakReq m_target;
  ChatInputText m_text;
  // Of what has come back to the field, since no answer came.
  uint32_t m_sentTime = 0;
  Ref<ChatVoicePresser> m_voicePresser;
};

}  // namespace TzGame
