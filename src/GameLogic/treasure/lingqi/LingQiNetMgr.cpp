/*
 * Takes two server pushes, beads and spirit artefacts, writes each into the current role's
 * LingQiData and then raises the matching event. The data must be stored first, because windows
 * read it back from the role when they redraw.
 */
#include "GameLogic/treasure/lingqi/LingQiNetMgr.h"

#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameProto/net/LingQiMessages.h"

namespace TzGame {

// The crystals that come with the bag are the data centre's.
void LingQiNetMgr::Init() {
  OnPush<net::CSNotifyLingZhuBagData>([](const auto& bag) {
    // Without a role the push is dropped, and no event is raised.
    if (!CurrentRole()) return;
    CurrentRole()->LingQiData().UpdateLingZhuBagData(bag);
    ILingQiUI::LingZhuBagDataChange();
  });
  OnPush<net::CSNotifyLingQiData>([](const auto& lingQis) {
    if (!CurrentRole()) return;
    CurrentRole()->LingQiData().UpdateLingQiData(lingQis);
    ILingQiUI::LingQiDataChange();
  });
}

}  // namespace TzGame
