// Loads, behind the loading screen, the models, effects and sounds that a battle may show.
#pragma once

namespace BattleCore {
struct StartLevelParam;
}

namespace TzGame::BattleCorePreCache {

void StartCacheMap(const BattleCore::StartLevelParam& startParam);
// The same while the loading screen comes up, beginning with the HUD and the scenery, so that the frame that starts the
// stage finds all of it. Of the parameters only the map, the players and the battle's type are read.
void StartCacheStage(const BattleCore::StartLevelParam& startParam, int mapResIdx);

}  // namespace TzGame::BattleCorePreCache
