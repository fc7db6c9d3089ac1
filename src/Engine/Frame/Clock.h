// The program's clocks, in seconds since its start. All but Real() stand still within a frame.
#pragma once

#include <cstdint>

namespace Engine::Clock {

// Game time, which runs at the time scale.
double Now();
float Delta();
double Unscaled();
float UnscaledDelta();
// Read live; runs on while the device sleeps. Once frames are stepped by hand, it moves with them alone.
double Real();
int64_t FrameCount();

float Scale();
void SetScale(float scale);
int TargetFrameRate();
void SetTargetFrameRate(int framesPerSecond);
// False in tools that only look at content.
bool IsPlaying();
void SetPlaying(bool playing);

// The frame begins with one of these three.
void StartFrame();
void StartFrameByHand(double seconds);
// As the first after the device has slept so long.
void WakeByHand(double seconds);

}  // namespace Engine::Clock
