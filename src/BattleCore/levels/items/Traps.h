// The level items that hurt the players' side: in every tick they add their buff to whoever stands on them.
#pragma once

#include <vector>

#include "BattleCore/kernel/battle/FTimer.h"
#include "BattleCore/levels/items/LevelItemEntity.h"

namespace BattleCore {

class TrapEntity : public LevelItemEntity {
 public:
  using LevelItemEntity::LevelItemEntity;

 protected:
  void OnInit() override;
  void OnDestroy() override;
  virtual void OnUpdate() = 0;
  virtual bool NeedCheckCollision() const { return true; }

 private:
  void UpdateTimer();
  void DoTrapDamage(ActorEntity& actor);
  FP CalcDamage(FP value) const;

  std::vector<ActorEntity*> m_listHit;
  FTimer m_updateTimer;
};

// Spikes that rise in the first tick, and then sink and rise every two seconds.
class JianciTrapEntity final : public TrapEntity {
 public:
  using TrapEntity::TrapEntity;

 private:
  void OnUpdate() override;
  bool NeedCheckCollision() const override { return m_isVisible; }

  bool m_isVisible = false;
  FP m_nextChgTime;
};

// A wheel that slides out and back: by its Width along x or, if that is below 2, by its Height against z.
class WheelTrapEntity final : public TrapEntity {
 public:
  using TrapEntity::TrapEntity;

 private:
  void OnInit() override;
  void OnUpdate() override;

  TSVector m_initPos;
  FP m_curVal;
  FP m_direct = 1;
};

}  // namespace BattleCore
