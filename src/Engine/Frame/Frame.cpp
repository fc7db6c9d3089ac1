/*
 * Runs one frame from start to end. Run, Step and Wake differ only in how they move the clock;
 * each does so first, so that RunAllPhases sees one time throughout. Within its fixed order, the
 * steps that other layers have added run at their Phase, next to the engine's own updates.
 */
#include "Engine/Frame/Frame.h"

#include <array>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/DelayedCalls.h"
#include "Engine/Frame/Input.h"
#include "Engine/Frame/Log.h"
#include "Engine/Frame/MainQueue.h"
#include "Engine/Frame/Routine.h"
#include "Engine/Frame/Tween.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Scene/World.h"
#include "Engine/Sound/SoundDevice.h"

namespace Engine::Frame {
namespace {

std::vector<Delegate<void()>>& StepsOf(Phase phase) {
  static auto& steps = *new std::array<std::vector<Delegate<void()>>, static_cast<size_t>(Phase::kCount)>;
  return steps[static_cast<size_t>(phase)];
}

void RunPhase(Phase phase) {
  std::vector<Delegate<void()>>& steps = StepsOf(phase);
  // The size is read anew each time, so a step added to this phase while it runs still has its
  // turn in this frame. The copy stays valid if the list's memory moves.
  for (size_t i = 0; i < steps.size(); ++i) Guarded(Delegate<void()>(steps[i]));
  std::erase_if(steps, [](const Delegate<void()>& step) { return !step; });
}

void RunAllPhases() {
  World& world = World::Instance();
  Scenes::SwitchIfRequested();
  MainQueue::Drain();
  RunPhase(Phase::Input);
  // After the window has reported, so that whoever has just heard of a press also finds its finger.
  Input::StartFrame();
  Physics::NotifyTriggers();
  world.StartComponents();
  world.Call(FrameCall::Update);
  // After Update, so a call that a component adds there with no delay still runs in this frame.
  DelayedCalls::RunDue();
  Routines::ResumeDue();
  Tweens::Advance();
  RunPhase(Phase::Animation);
  world.Call(FrameCall::LateUpdate);
  world.Call(FrameCall::EndOfFrame);
  SoundDevice::Advance();
  RunPhase(Phase::Layout);
  RunPhase(Phase::Draw);
  // Both come after the last phase, so neither frees anything between two steps of the frame.
  Routines::FreeEnded();
  world.FreeDestroyed();
}

}  // namespace

void Add(Phase phase, const Delegate<void()>& step) { StepsOf(phase).push_back(step); }

void Remove(Phase phase, const Delegate<void()>& step) {
  for (Delegate<void()>& added : StepsOf(phase)) {
    // Emptied rather than erased, because a step may remove itself or another while RunPhase goes
    // through the list by index; RunPhase sweeps up afterwards.
    if (added == step) added = nullptr;
  }
}

void Run() {
  Clock::StartFrame();
  RunAllPhases();
}

void Step(double seconds) {
  Clock::StartFrameByHand(seconds);
  RunAllPhases();
}

void Wake(double seconds) {
  Clock::WakeByHand(seconds);
  RunAllPhases();
}

void NotifyPause(bool paused) { World::Instance().NotifyPause(paused); }
void DrawDebugWindows() { World::Instance().Call(FrameCall::DebugWindows); }

}  // namespace Engine::Frame
