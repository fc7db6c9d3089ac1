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

  void ShowDamage(GameActor& actor, const DamageText& text, bool isCrit, size_t slot);
  void SetText(const DamageText& text, bool isCrit) const;
  // False when its time is over.
  bool PlayAnimation();
  void Place() const;

  SceneTag m_tag;
  Ref<GameActor> m_owner;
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

  void AddTips(GameActor& actor, const DamageText& text, bool isCrit);
  size_t GetTipsNum() const { return m_shown.size(); }

  bool IsHaveLateUpdate() const override { return true; }
  void LateFrameUpdate() override;

 private:
  std::vector<std::unique_ptr<DamageTips>> m_shown;
  std::vector<std::unique_ptr<DamageTips>> m_spare;
};

}  // namespace TzGame
