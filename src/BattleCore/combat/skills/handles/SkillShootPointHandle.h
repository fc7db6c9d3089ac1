// Places a shoot point, and ends one that is bound to the skill when the element stops.
#pragma once

#include "BattleCore/combat/display/SkillElemShootPoint.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"
#include "BattleCore/kernel/pool/FMemPool.h"

namespace BattleCore {

class ShootPointBullet;

class SkillShootPointHandle final : public SkillTemplateHandle<SkillElemShootPoint> {
 public:
  static constexpr const char* kName = "SkillShootPointHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

 private:
  void OnStart() override;
  void OnStop() override;

  PoolRef<ShootPointBullet> m_bindBullet;
};

}  // namespace BattleCore
