// The level logic of each kind of level.
#include "BattleCore/kernel/battle/BattleKinds.h"
#include "BattleCore/levels/BattleSkillEditorLogic.h"
#include "BattleCore/levels/NormalLevelLogic.h"
#include "BattleCore/levels/modes/BattleGuardBlitzLevelLogic.h"
#include "BattleCore/levels/modes/BattleMiJingLevelLogic.h"
#include "BattleCore/levels/modes/BattlePvpLevelLogic.h"

namespace BattleCore {

// Ties each level logic type to the class that is created for it. NormalLevelLogic also hands
// NormalLevelType to its base class, so a change of type here has to be made there as well. A new
// kind of level needs its own line.
void RegisterLevelLogics(BattleKinds& kinds) {
  kinds.RegisterLevelLogic<NormalLevelLogic>(LevelLogicType::NormalLevelType);
  kinds.RegisterLevelLogic<BattlePvpLevelLogic>(LevelLogicType::PVPLevelType);
  kinds.RegisterLevelLogic<BattleMiJingLevelLogic>(LevelLogicType::MiJingLevelType);
  kinds.RegisterLevelLogic<BattleGuardBlitzLevelLogic>(LevelLogicType::GuardBlitzLevelType);
  kinds.RegisterLevelLogic<BattleSkillEditorLogic>(LevelLogicType::SkillEditorType);
}

}  // namespace BattleCore
