// The numbers that rise from a fighter's head when he is hit or healed. Each lasts a second of game time.
#pragma once

#include <memory>
#include <vector>

#include "GameLogic/app/BehaviourSingleton.h"
#include "GameLogic/scene/SceneTag.h"

namespace BattleCore {
struct DamageInfo;
}

namespace TzGame {

struct DamageText;

class DamageTips {
 public:
  static void CreateDamageTips(GameActor& actor, const BattleCore::DamageInfo& damage, uint32_t casterActorID);

 private:
  friend class DamgeTipsCtrl;

  void ShowDamage(GameActor& actor, const DamageText& text, const BattleCore::DamageInfo& damage, size_t slot);
  void SetText(const DamageText& text, bool isCrit) const;
  // False when its time is over.
  bool PlayAnimation();
  void Place() const;

  SceneTag m_tag;
  Ref<GameActor> m_owner;
  size_t m_slot = 0;
  int64_t m_amount = 0;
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
  void AddTips(GameActor& actor, const DamageText& text, const BattleCore::DamageInfo& damage);
  // Of the numbers over this actor.
  int64_t GreatestAmount(const GameActor& actor) const;
  size_t GetTipsNum() const { return m_shown.size(); }

  bool IsHaveLateUpdate() const override { return true; }
  void LateFrameUpdate() override;

 private:
  // The first that none of the actor's latest numbers holds, or else one of theirs.
  size_t FreeSlot(const GameActor& actor) const;

  std::vector<std::unique_ptr<DamageTips>> m_shown;
  std::vector<std::unique_ptr<DamageTips>> m_spare;
};

}  // namespace TzGame
