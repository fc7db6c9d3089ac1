#include "GameLogic/mainui/home/GuideSys.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"

namespace TzGame {

bool GuideSys::HavePassGuide() const {
  const PlayerData* role = DataCenterSys::Instance().CurPlayerData();
  return role != nullptr && role->IsFinGuide;
}

void GuideSys::GotoGuideChapter() { ICommUI::ShowGameMainUI(); }

}  // namespace TzGame
