// Loads, behind the loading screen, the models, effects and sounds that a battle may show.
#pragma once

namespace BattleCore {
struct StartLevelParam;
}

namespace TzGame::BattleCorePreCache {

void StartCacheMap(const BattleCore::StartLevelParam& startParam);

}  // namespace TzGame::BattleCorePreCache
