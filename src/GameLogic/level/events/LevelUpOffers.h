// The offers of skills that wait for the reel. It shows one at a time, so all kinds of offers share one queue.
#pragma once

#include <deque>

#include "GameLogic/app/GameTimerMgr.h"
#include "GameProto/net/CSLevelEventData.h"

namespace TzGame {

// It listens to events for the rest of the run, and so must live as long.
class LevelUpOffers {
 public:
  LevelUpOffers();

  // The first is shown after a delay, in which the beads fly.
  void Add(const net::CSLevelEventData& offer);
  // One that a level has earned is still to be shown.
  bool HasLevelUpOffer() const;
  // Unless one is being answered. It waits for any other window that asks the player something.
  void ShowNext();
  // The reel shows an advert's offer, which was never queued; the others wait for its answer too.
  void Hold() { m_isLearning = true; }
  // The offer that is shown has come to nothing; the next follows in the next frame.
  void GiveUpShown();
  void Clear();

 private:
  struct Waiting {
    net::CSLevelEventData offer;
    bool isFromMissedTime = false;  // in which he may have answered it
  };

  void ShowNextAfter(float seconds);

  std::deque<Waiting> m_toLearnSkills;
  GameTimer m_checkLearnSkillTimer;
  bool m_isLearning = false;
};

}  // namespace TzGame
