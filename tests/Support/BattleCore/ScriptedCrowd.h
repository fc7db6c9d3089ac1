// Fifty actors in a walled yard, driven by a fixed script: the kernel's load for determinism checks and measurements.
#pragma once

#include <vector>

#include "BattleCore/kernel/move/FindPath.h"
#include "GameProto/BattleCore/SkillAttrDamageData.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {

class ScriptedCrowd {
 public:
  enum class Script {
    Walk,          // everybody walks to one random place after another
    WalkAndFight,  // and strikes, poisons and knocks back the nearest enemy; the dead are replaced
  };

  // Gives the driver the yard's walls and the script's buff; once, before the first crowd.
  static void Prepare(TestDriver& driver);

  ScriptedCrowd(Script script, int32_t seed);

  TestBattle& Battle() { return m_battle; }
  // Covers the number of random draws and every actor's id, raw position, direction and HP.
  uint64_t Hash() const;

 private:
  ActorEntity* SpawnAt(size_t place);
  TSVector RandomFreeSpot();
  void RunScript();
  void Strike(ActorEntity* actor);

  const Script m_script;
  TestBattle m_battle;
  PathFinding::FindPath m_grid;
  std::vector<ActorEntity*> m_actors;
  SkillAttrDamageData m_blow;
  SkillImpactData m_impact;
};

}  // namespace BattleCore
