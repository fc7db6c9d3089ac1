// The frame clock: all logic of one frame sees the same time.
#pragma once

namespace TzGame {

struct GameTime {
  // Seconds of game time, which stands still while a battle is paused.
  static inline float time = 0;
  static inline float deltaTime = 0;
  static inline int frameCount = 0;
  static inline float unscaledTime = 0;

  // Takes the four values from the engine; every entry into the game logic does this first.
  static void StartFrame();

  // Read anew at every call.
  static float realtimeSinceStartup();
};

}  // namespace TzGame
