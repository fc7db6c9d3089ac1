// One frame of the program, in its fixed order; ARCHITECTURE.md lists it.
#pragma once

#include "QorProtoBase/Delegate.h"

namespace Engine::Frame {

// The places in the frame that other layers fill.
enum class Phase {
  Input,      // pointer events, after finished I/O and before the components' updates
  Animation,  // after delayed calls, routines and tweens; before the late updates
  Layout,     // after the late updates
  Draw,
  kCount
};

// Steps of one phase run in order of adding, each inside its own guard.
void Add(Phase phase, const Delegate<void()>& step);
void Remove(Phase phase, const Delegate<void()>& step);

// A frame at the real clock's time.
void Run();
// A frame that lasts exactly so long: tests and tools move the clocks by hand.
void Step(double seconds = 1.0 / 60);
// The first frame after the device has slept so long: game time goes on from where it was.
void Wake(double seconds);

// Tells every living component that the program went to the background or came back.
void NotifyPause(bool paused);
// Lets components draw their immediate-mode debug windows; the drawing layer calls it when it is ready for them.
void DrawDebugWindows();

}  // namespace Engine::Frame
