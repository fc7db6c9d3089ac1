// The level logic of each kind of level.
#include "BattleCore/kernel/battle/BattleKinds.h"
#include "BattleCore/levels/NormalLevelLogic.h"

namespace BattleCore {

void RegisterLevelLogics(BattleKinds& kinds) {
  kinds.RegisterLevelLogic<NormalLevelLogic>(LevelLogicType::NormalLevelType);
}

}  // namespace BattleCore
