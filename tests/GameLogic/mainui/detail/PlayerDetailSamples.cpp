/*
 * Supplies two samples of the player detail window; the role id is a template argument, so either
 * instantiation is a plain function that fits the table.
 */
#include "GameLogic/events/IChatUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

template <uint64_t kRoleId>
void LookAtComputerRole(Playthrough& game) {
  IChatUI::ShowPlayerDetail(kRoleId, 1, "");
  game.Await("PlayerDetailUI");
}

}  // namespace

const WindowSamples kPlayerDetailSamples = {
    {"PlayerDetailUI", LookAtComputerRole<900028>},
    {"PlayerDetailUI.beginner", LookAtComputerRole<900003>},
};

}  // namespace TzGame
