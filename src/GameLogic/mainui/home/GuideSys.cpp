#include "GameLogic/mainui/home/GuideSys.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

bool GuideSys::HavePassGuide() const {
  const PlayerData* role = CurrentRole();
  return role != nullptr && role->IsFinGuide;
}

void GuideSys::GotoGuideChapter() { ICommUI::ShowGameMainUI(); }

}  // namespace TzGame
