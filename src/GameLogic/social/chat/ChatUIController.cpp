/*
 * Connects the chat events to their windows: the arguments of ShowChatUI go to UpdateData, and two
 * more events open and close the voice window. A wish for a private chat passes through TalkWith,
 * which does nothing without a current role.
 */
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/chat/ChatUI.h"
#include "GameLogic/social/chat/ChatVoiceUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

void TalkWith(const ChatBaseData& peer) {
  if (!CurrentRole()) return;
  // Comes first, so that ChatSys is told of the conversation before the window opens on it.
  ChatSys::Instance().CreatePrivateChatChannal(peer);
  IChatUI::ShowChatUI(peer.roleId, peer.roleName, PrivateChannelTo(peer.worldID), peer.worldID);
}

}  // namespace

// Another player's card has a controller of its own.
void RegisterChatUIController() {
  ShowOn(IChatUI::ShowChatUI, &ChatUI::UpdateData);
  GameEvent::AddListener(IChatUI::CreatePrivateChatChannal, TalkWith);
  ShowOn<ChatVoiceUI>(IChatUI::ShowChatVoiceUI);
  CloseOn<ChatVoiceUI>(IChatUI::CloseChatVoiceUI);
}

}  // namespace TzGame
