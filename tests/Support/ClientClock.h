// The time that the game itself takes on the thread that plays it. Whatever else works there, the stand-in server or
// the player's eyes, pauses the clock.
#pragma once

class ClientClock {
 public:
  // Processor time since the thread began.
  static double Seconds();
  // The same on the wall's clock, with all waiting for others.
  static double WallSeconds();

  class Pause {
   public:
    Pause();
    ~Pause();
    Pause(const Pause&) = delete;
    Pause& operator=(const Pause&) = delete;
  };
};
