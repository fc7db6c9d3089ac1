// The light that runs over the cells of a lottery, fast and then slower, and stops on the prize.
//
//   m_wheel.Spin(m_cells.size(), target, kBriskWheel, flashCell, showPrizes);
//   void OnUpdate() override { m_wheel.Update(); }
#pragma once

#include <vector>

#include "Engine/Ui/Handles.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

struct WheelStepData {
  int index = 0;
  float waitTime = 0;  // seconds before the cell lights up

  bool operator==(const WheelStepData&) const = default;
};

struct WheelPace {
  float fastWait;    // seconds of a fast step
  float slowGrowth;  // by which each slow step waits longer than the one before
  int fastArrivals;  // so often at the first cell, the start included, and the light slows down
};
inline constexpr WheelPace kBriskWheel = {0.01f, 0.005f, 3};
inline constexpr WheelPace kCalmWheel = {0.02f, 0.01f, 2};

// One slow round, then on to the target, which flashes four times more. Empty when the target is no cell.
std::vector<WheelStepData> WheelSteps(int cellCount, int start, int target, const WheelPace& pace);
// Every way to a prize ends with these.
void AddLastFlashes(std::vector<WheelStepData>& steps, int target);

class WheelPlayer {
 public:
  using Light = Delegate<void(int cell)>;

  // From a random cell. When the target is no cell, it has stopped at once.
  void Spin(int cellCount, int target, const WheelPace& pace, const Light& light, const Delegate<void()>& onStop);
  // For steps of one's own. A spin that still runs is replaced, and its onStop dropped.
  void Play(std::vector<WheelStepData> steps, const Light& light, const Delegate<void()>& onStop);
  // Once a frame, which shows one step at most.
  void Update();
  // Without onStop.
  void Cancel() { m_isTurning = false; }
  bool IsTurning() const { return m_isTurning; }
  // During the last flashes.
  bool IsAtPrize() const;

 private:
  std::vector<WheelStepData> m_steps;
  Light m_light;
  Delegate<void()> m_onStop;
  size_t m_nextStep = 0;
  float m_secondsSinceStep = 0;
  bool m_isTurning = false;
};

// Whether the last draw has come to its end. If it still plays, the player is asked for patience.
bool CheckDrawEnded(bool isPlaying);

// The light of one cell, which fades.
void FlashLight(const ImageHandle& light, float seconds = 0.2f);

}  // namespace TzGame
