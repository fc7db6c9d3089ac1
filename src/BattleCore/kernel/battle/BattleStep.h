// Runs a battle in fixed ticks. The host's clock decides only how many of them run in a host frame.
#pragma once

#include <cstdint>
#include <functional>

namespace BattleCore {

class Battle;
class BattleContext;

class BattleStep {
 public:
  using LateStepAction = std::function<void(uint32_t frameId)>;

  virtual ~BattleStep() = default;

  void Init(Battle& battle);

  // The host calls it once a frame. It runs every tick that has come due, however many that is.
  virtual void UpdateStep();
  // Runs exactly one tick, without looking at a clock.
  void StepNext();

  // The action runs after every tick.
  void SetLateStepAction(LateStepAction action) { m_lateStep = std::move(action); }

  // The number of the running or the last tick; ticks count from 1.
  uint32_t CurrFrameId() const { return m_currFrame; }
  virtual float RealFps() const { return 0; }
  BattleContext& Context() const;

 protected:
  virtual void OnInit() {}
  bool IsBattleStarted() const;

 private:
  void Simulate(uint32_t frameId);

  Battle* m_ownBattle = nullptr;
  LateStepAction m_lateStep;
  uint32_t m_currFrame = 0;

  // Due times are floats, and those are too coarse for a clock that has run for hours: they count from this host time.
  double m_clockOrigin = 0;
  float m_lastFrameTime = 0;
};

}  // namespace BattleCore
