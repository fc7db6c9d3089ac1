/*
 * Gives the lottery's windows a shared wording for world names and round progress, looking up
 * worlds in the server directory and round sizes in Snatch().
 */
#include "GameLogic/lottery/snatch/SnatchWords.h"

#include <algorithm>

#include "Engine/Ui/Handles.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {

std::string SnatchWorldName(uint32_t worldId) {
  const WorldInfo* world = DataCenterSys::Instance().DirMgr().GetWorldInfo(static_cast<int>(worldId));
  return world != nullptr ? world->name : std::string();
}

void ShowSnatchProgress(const TextHandle& label, const ImageHandle& bar, const net::CSDuoBaoActCellDataEntry& cell) {
  const uint32_t total = Snatch().TotalTicketsOf(cell.CellID);
  label.text(Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_SLIDER, cell.TicketNum, total));
  // With 30 of 120 tickets the bar stands at 0.25. A total of 0 shows a full bar and avoids the
  // division, and the cap holds the bar at 1 if more are counted.
  bar.fill(total == 0 ? 1 : std::min(1.f, static_cast<float>(cell.TicketNum) / static_cast<float>(total)));
}

}  // namespace TzGame
