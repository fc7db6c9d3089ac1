// The level logic of each kind of level.
#include "BattleCore/kernel/battle/BattleKinds.h"

namespace BattleCore {

void RegisterLevelLogics(BattleKinds& /*kinds*/) {}

}  // namespace BattleCore
