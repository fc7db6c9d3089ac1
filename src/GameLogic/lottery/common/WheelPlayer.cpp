/*
 * Works out the whole way of a lottery light in advance, as cells with waiting times, and then
 * plays it frame by frame. A spin builds the steps from a random start and hands them to the same
 * playback that takes ready-made steps. Cancelling only stops the playback, without the closing
 * call.
 */
#include "GameLogic/lottery/common/WheelPlayer.h"

#include "Engine/Frame/Tween.h"
#include "Engine/Math/Random.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

constexpr size_t kLastFlashes = 4;
constexpr float kFlashWait = 0.12f;

}  // namespace

std::vector<WheelStepData> WheelSteps(int cellCount, int start, int target, const WheelPace& pace) {
  if (target < 0 || target >= cellCount) return {};
  std::vector<WheelStepData> steps;
  int arrivals = 0;
  float slowWait = 0;
  // With 8 cells, start 2, target 5 and the brisk pace, 22 fast steps come before the third
  // arrival at cell 0. Then follow a slow round of 8 and 6 more steps to cell 5, the last waiting
  // 14 * 0.005 = 0.07 seconds.
  for (int cell = start % cellCount;; cell = (cell + 1) % cellCount) {
    if (cell == 0) ++arrivals;
    const bool isSlow = arrivals >= pace.fastArrivals;
    if (isSlow) slowWait += pace.slowGrowth;
    steps.push_back({cell, isSlow ? slowWait : pace.fastWait});
    if (arrivals > pace.fastArrivals && cell == target) break;
  }
  AddLastFlashes(steps, target);
  return steps;
}

void AddLastFlashes(std::vector<WheelStepData>& steps, int target) {
  steps.insert(steps.end(), kLastFlashes, {target, kFlashWait});
}

void WheelPlayer::Spin(int cellCount, int target, const WheelPace& pace, const Light& light,
                       const Delegate<void()>& onStop) {
  const int start = Engine::Random::Range(0, cellCount);
  std::vector<WheelStepData> steps = WheelSteps(cellCount, start, target, pace);
  if (steps.empty()) {
    Cancel();
    return onStop();
  }
  // Must precede the first light: a callback that asks IsAtPrize would otherwise still see the
  // finished steps of the previous spin.
  Play(std::move(steps), light, onStop);
  light(start);
}

void WheelPlayer::Play(std::vector<WheelStepData> steps, const Light& light, const Delegate<void()>& onStop) {
  m_steps = std::move(steps);
  m_light = light;
  m_onStop = onStop;
  m_nextStep = 0;
  m_isTurning = true;
}

// True from the arrival itself, since the step is counted before its light is called and four
// flashes then remain.
bool WheelPlayer::IsAtPrize() const { return m_steps.size() - m_nextStep <= kLastFlashes; }

void WheelPlayer::Update() {
  if (!m_isTurning) return;
  m_secondsSinceStep += GameTime::deltaTime;
  if (m_nextStep == m_steps.size()) {
    // Cleared before the call, so that onStop already finds the wheel at rest.
    m_isTurning = false;
    return m_onStop();
  }
  const WheelStepData step = m_steps[m_nextStep];
  if (m_secondsSinceStep < step.waitTime) return;
  m_secondsSinceStep = 0;
  ++m_nextStep;
  m_light(step.index);
}

bool CheckDrawEnded(bool isPlaying) {
  if (isPlaying) Tip(TextDefine::ID_LABEL_LUCKWHELL_NO_END);
  return !isPlaying;
}

void FlashLight(const ImageHandle& light, float seconds) {
  if (!light) return;
  Tweens::Value(*light.object(), 1, 0, {.seconds = seconds}, [light](float alpha) { light.color({1, 1, 1, alpha}); });
}

}  // namespace TzGame
