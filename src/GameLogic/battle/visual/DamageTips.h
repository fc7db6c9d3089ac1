// The numbers that rise from a fighter's head when he is hit or healed. Each lasts a second of game time. So that a
// scuffle can be read, it takes in the hits of its kind that soon follow its first.
#pragma once

#include <memory>
#include <vector>

#include "BattleCore/combat/damage/DamageInfo.h"
#include "GameLogic/app/BehaviourSingleton.h"
#include "GameLogic/scene/SceneTag.h"

namespace TzGame {

struct DamageText;

class DamageTips {
 public:
  static void CreateDamageTips(GameActor& actor, const BattleCore::DamageInfo& damage, uint32_t casterActorID);

 private:
  friend class DamgeTipsCtrl;

  void ShowDamage(GameActor& actor, const BattleCore::DamageInfo& damage, size_t slot);
  void SetText(const DamageText& text) const;
  // False when it is another's, of another kind, or too old.
  bool TakeIn(const GameActor& actor, const BattleCore::DamageInfo& damage);
  // False when its time is over.
  bool PlayAnimation();
  void Place();

  SceneTag m_tag;
  Ref<GameActor> m_owner;
  BattleCore::DamageInfo m_damage;  // the sum of its hits
  size_t m_slot = 0;
  Vector3 m_position;
  Vector3 m_moveTo;
  float m_scale = 1;
  float m_extraSpeedScale = 1;
  float m_extraFontScale = 1;
  float m_startTime = 0;
};

// Moves the numbers that are shown, and keeps the others hidden for the next hits.
class DamgeTipsCtrl : public BehaviourSingleton<DamgeTipsCtrl> {
 public:
  // From the head. The numbers of one actor climb to the left and right in turn, and the eighth begins anew.
  static Vector3 SlotOffset(size_t index);
  // In a match, where the names over all heads must stay in sight: up at both sides of the fighter.
  static Vector3 SlotBeside(size_t index);

  void AddTips(GameActor& actor, const BattleCore::DamageInfo& damage);
  size_t GetTipsNum() const { return m_shown.size(); }

  bool IsHaveLateUpdate() const override { return true; }
  void LateFrameUpdate() override;

 private:
  // The lowest that is free. Beyond the seventh number they are shared.
  size_t SlotFor(const GameActor& actor) const;

  std::vector<std::unique_ptr<DamageTips>> m_shown;
  std::vector<std::unique_ptr<DamageTips>> m_spare;
};

}  // namespace TzGame
