// The seen and heard side of one actor's repeat elements, which fire whenever a shot of his hits, or a dash ends.
#pragma once

#include <cstdint>
#include <map>
#include <variant>

#include "BattleCore/combat/skills/SkillVisualInterfaces.h"
#include "Engine/Math/Vector.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class GameActor;

class SkillRepeatVisualMgr : public RefTarget {
 public:
  // The manager belongs to the callbacks that it puts in, since an actor's bullets go on hitting after he is gone.
  static void Serve(GameActor& actor, BattleCore::SkillRepeatVisualInterface& visualInter);

  explicit SkillRepeatVisualMgr(GameActor& actor);

 private:
  // The battle holds an element until it destroys its handle.
  using Element = std::variant<const BattleCore::SkillElemEffect*, const BattleCore::SkillElemSound*,
                               const BattleCore::SkillElemHideObj*>;

  const Element* FindHandle(uint32_t handleGID, uint32_t skillId) const;
  void OnDestroyHandle(uint32_t handleGID, uint32_t skillId);
  void OnShootTarget(uint32_t handleGID, uint32_t skillId, const BattleCore::SkillShootTargetData& shot);
  void OnHitScene(uint32_t handleGID, uint32_t skillId, const BattleCore::HitWallTriggerData& hit);
  void OnSelfTrigger(uint32_t handleGID, uint32_t skillId);
  void PlaySound(const BattleCore::SkillElemSound& sound, Vector3 position);
  void PlaySound(const BattleCore::SkillElemSound& sound, const GameActor* actor);

  // While the magic treasures fly at a foe, they do not float beside their owner.
  void HideTreasures(float seconds);
  void RecoveryVisible();
  void ShowTreasures(bool visible) const;

  Ref<GameActor> m_ownActor;
  std::map<uint32_t, Element> m_listHandle;
  bool m_needRecovery = false;
};

}  // namespace TzGame
