/*
 * Keeps the program's times in one State that moves once a frame. StartFrame measures the real
 * time since the last frame, the two calls by hand are given it, and all three pass through
 * Advance, which adds the whole time to the unscaled clock and the played part, times the scale,
 * to game time.
 */
#include "Engine/Frame/Clock.h"

#include <time.h>

#include <algorithm>

namespace Engine::Clock {
namespace {

// After a stall or a sleep, game time goes on from where it was.
constexpr double kLongestFrameSeconds = 1.0 / 3;

struct State {
  double now = 0;
  double unscaled = 0;
  float delta = 0;
  float unscaledDelta = 0;
  float scale = 1;
  int64_t frameCount = 0;
  int targetFrameRate = 60;
  bool playing = true;
  bool steppedByHand = false;
} g_clock;

double SecondsSinceBoot() {
  timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// After a stall of 2 s at scale 0.5, StartFrame passes 2 and 1/3: the unscaled clock gains 2 s and
// game time 1/6 s.
void Advance(double unscaledSeconds, double playedSeconds) {
  g_clock.unscaled += unscaledSeconds;
  g_clock.unscaledDelta = static_cast<float>(unscaledSeconds);
  g_clock.now += playedSeconds * g_clock.scale;
  g_clock.delta = static_cast<float>(playedSeconds * g_clock.scale);
  ++g_clock.frameCount;
}

}  // namespace

double Now() { return g_clock.now; }
float Delta() { return g_clock.delta; }
double Unscaled() { return g_clock.unscaled; }
float UnscaledDelta() { return g_clock.unscaledDelta; }
int64_t FrameCount() { return g_clock.frameCount; }

double Real() {
  static const double start = SecondsSinceBoot();
  return g_clock.steppedByHand ? g_clock.unscaled : SecondsSinceBoot() - start;
}

float Scale() { return g_clock.scale; }
// A negative scale stops game time instead of turning it back.
void SetScale(float scale) { g_clock.scale = std::max(scale, 0.0f); }
int TargetFrameRate() { return g_clock.targetFrameRate; }
void SetTargetFrameRate(int framesPerSecond) { g_clock.targetFrameRate = framesPerSecond; }
bool IsPlaying() { return g_clock.playing; }
void SetPlaying(bool playing) { g_clock.playing = playing; }

void StartFrame() {
  // Must come before Real() is read, which would otherwise return the unscaled time itself and
  // make the frame last 0 s.
  g_clock.steppedByHand = false;
  // If steps by hand have run ahead, say to 10 s when 4 s have really passed, frames last 0 s
  // until real time catches up.
  const double seconds = std::max(Real() - g_clock.unscaled, 0.0);
  Advance(seconds, std::min(seconds, kLongestFrameSeconds));
}

void StartFrameByHand(double seconds) {
  g_clock.steppedByHand = true;
  Advance(seconds, seconds);
}

void WakeByHand(double seconds) {
  g_clock.steppedByHand = true;
  Advance(seconds, std::min(seconds, kLongestFrameSeconds));
}

}  // namespace Engine::Clock
