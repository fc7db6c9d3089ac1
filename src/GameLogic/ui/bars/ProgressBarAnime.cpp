/*
 * Moves the widths of bar images over time from one shared timer that ignores the time scale.
 * Starting an animation stores its parameters and its start time under an id; each tick turns the
 * elapsed time into a position counted in full bars, sets the width and reports the whole bars
 * crossed. Callbacks may start or stop animations, so a tick walks a copy of the ids and a step
 * works on a copy of the parameters.
 */
#include "GameLogic/ui/bars/ProgressBarAnime.h"

#include "Engine/Frame/Log.h"
#include "Engine/Math/Blend.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr float kStepSeconds = 0.02f;

float Now(const ProgressBarAnimeParam& param) { return param.isUnscale ? GameTime::unscaledTime : GameTime::time; }

// `position` counts in full bars from the empty first one.
void ShowPosition(const ProgressBarAnimeParam& param, double position) {
  // A position of 2.25 shows 0.25 of the bar, and -0.25 shows 0.75. An exact 1 shows an empty bar,
  // an exact -1 a full one.
  const double share = position >= 0 ? std::fmod(position, 1) : 1 - std::fmod(-position, 1);
  param.PBarImage->GetRect().SetExtent(Axis::Horizontal, static_cast<float>(share * param.MaxWidth));
}

}  // namespace

ProgressBarAnime::ProgressBarAnime() {
  GameTimerMgr::Instance().CreateUnscaleLoopTimer("ProgressBarAnime", kStepSeconds,
                                                  Bind<&ProgressBarAnime::TimerCheck>(this));
}

uint32_t ProgressBarAnime::StartProgressBarAnime(ProgressBarAnimeParam param) {
  const auto running = m_running.find(param.LastId);
  const bool continues = running != m_running.end();
  if (continues && param.PBarImage) {
    const Animation& last = running->second;
    if (last.param.MaxWidth != 0) param.BeginValue = param.PBarImage->GetRect().Width() / last.param.MaxWidth;
    // Of 3 wraps with 1 already passed, 2 are left and join the new ones.
    param.Count += last.param.Count - last.wraps;
  }
  param.BeginValue = Clamp01(param.BeginValue);
  param.TargetValue = Clamp01(param.TargetValue);
  if (param.PBarImage) param.PBarImage->GetRect().SetExtent(Axis::Horizontal, param.BeginValue * param.MaxWidth);

  const uint32_t id = continues ? param.LastId : ++m_lastId;
  m_running[id] = {param, Now(param)};
  return id;
}

void ProgressBarAnime::TimerCheck() {
  std::vector<uint32_t> ids;
  for (const auto& [id, animation] : m_running) ids.push_back(id);
  for (const uint32_t id : ids) {
    if (m_running.contains(id)) Guarded([this, id] { Step(id); });
  }
}

void ProgressBarAnime::Step(uint32_t id) {
  Animation& animation = m_running.at(id);
  // A copy, because stopping erases the animation before the callbacks below are used.
  const ProgressBarAnimeParam param = animation.param;
  if (!param.PBarImage) return StopProgressBarAnime(id);

  float progress = 1;
  int wrapsPassed = 0;
  if (param.SumTime > 0 && param.MaxWidth != 0) {
    progress = Clamp01((Now(param) - animation.beginTime) / param.SumTime);
    // From 0.5 with 2 wraps to 0.25, the position runs from 0.5 to 2.25 and its floor changes at 1
    // and at 2.
    const double position = std::lerp(double{param.BeginValue}, param.Count + double{param.TargetValue}, progress);
    const int wraps = Saturate<int>(std::floor(position));
    wrapsPassed = std::abs(wraps - animation.wraps);
    animation.wraps = wraps;
    ShowPosition(param, position);
  }

  // It is gone before its callbacks run, so that they can start the next one on the same bar.
  const bool ends = progress == 1;
  if (ends) StopProgressBarAnime(id);
  // A slow frame can pass several wraps, and callers count them as levels.
  for (int i = 0; i < wrapsPassed; ++i) {
    param.CBWhenNext(id);
    // An animation that ends has left the map already, so a missing id means a stop by the
    // callback only while it still runs.
    const bool wasStopped = !ends && !m_running.contains(id);
    if (wasStopped || !param.PBarImage) return;
  }
  if (ends) param.CB(id);
}

}  // namespace TzGame
