// A player's dragon-soul (LongHun) skills, which he uses one after another, each once.
#pragma once

#include "BattleCore/combat/actors/PlayerCmpt.h"

namespace BattleCore {

class YuanShenSkillCmpt final : public PlayerCmpt {
 public:
  static constexpr const char* kName = "YuanShenSkillCmpt";

 private:
  void Awake() override;

  void OnActorUseLongHunSkill();
  void OnUseActiveSkill(uint32_t skillID, const UseActiveSkillEventParam&);
  // An empty entry when there is none.
  LongHunSkillEntry NextSkill() const;
};

}  // namespace BattleCore
