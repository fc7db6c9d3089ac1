/*
 * Listens for the event that asks for a player's card, has ChatSys request the record by role and
 * world id, and opens PlayerDetailUI with the record it is given.
 */
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/mainui/detail/PlayerDetailUI.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

void ShowFetchedPlayer(std::shared_ptr<OtherPlayerData> player) { ShowWith(&PlayerDetailUI::Init, std::move(player)); }

}  // namespace

void RegisterPlayerDetailUIController() {
  GameEvent::AddListener(IChatUI::ShowPlayerDetail, [](uint64_t roleId, uint32_t worldId, const std::string&) {
    ChatSys::Instance().RequestRoleDetail(roleId, worldId, ShowFetchedPlayer);
  });
}

}  // namespace TzGame
