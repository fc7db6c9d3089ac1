/*
 * Hands the diamond packs to the window, then asks the server for their config.
 */
#include "GameLogic/welfare/ownpacks/DiamondDiyUI.h"

#include "GameLogic/welfare/ownpacks/OwnPackFamily.h"
#include "GameProto/net/CSGetDiamondDiyCfgReq.h"

namespace TzGame {

void DiamondDiyUI::OnCreate() {
  Show(DiamondPacks());
  Tell(net::CSGetDiamondDiyCfgReq{});
}

}  // namespace TzGame
