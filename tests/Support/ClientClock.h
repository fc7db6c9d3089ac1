// The processor time that the game itself takes on the thread that plays it. Whatever else works there, the stand-in
// server or the player's eyes, pauses the clock.
#pragma once

class ClientClock {
 public:
  // Since the thread began.
  static double Seconds();

  class Pause {
   public:
    Pause();
    ~Pause();
    Pause(const Pause&) = delete;
    Pause& operator=(const Pause&) = delete;
  };
};
