// The four kinds of skill button. Each shows what the steered hero has, and passes a tap on to the battle.
#pragma once

#include "GameLogic/battle/hud/CoolingButton.h"

namespace ResDef {
struct SkillBaseConfg;
}

namespace TzGame {

// One of the two martial-art moves.
class BattleSkillItem : public CoolingButton {
 public:
  // Skill 0 is an empty slot.
  void RefreshState(uint32_t skillId, const BattleCore::ActorEntity& hero);

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void OnClickSkillItem() const;
  void ShowTianGongFrame();

  const ResDef::SkillBaseConfg* m_cfg = nullptr;
  bool m_isAffordable = false;
};

class BattleMainUILongHunSkillItem : public CoolingButton {
 private:
  void OnCreate() override;
  void UpdateItem();
};

class BattleMainUISummonPetItem : public CoolingButton {
 private:
  void OnCreate() override;
  void OnUpdate() override;
  void UpdateItem();
};

// The spirit artefact's skill, which rage pays for; after its use no rage is gained for a while.
class BattleMainUILingQiSkillItem : public CoolingButton {
 private:
  void OnCreate() override;
  void OnUpdate() override;
  void UpdateItem(int rage, int declineSeconds);
  void OnClickLingQiSkillItem() const;

  const ResDef::SkillBaseConfg* m_cfg = nullptr;
  float m_rageShare = 0;
};

}  // namespace TzGame
