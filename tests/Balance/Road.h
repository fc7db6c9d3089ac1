// All fights that a role meets on its way, each at the level that leads to it.
#pragma once

#include "StandIn/level/ChapterFixture.h"

namespace StandIn {

struct Outcome {
  bool isWon = false;
  double score = 0;
  int fights = 0;
  double seconds = 0;
  double lastFightSeconds = 0;
};

class Road : public ChapterFixture {
 public:
  // With what the computer's roles have at that level; a new role has its first sword.
  void Begin(int level, uint64_t seed);

  Outcome PlayChapter(net::ChapterInfo chapter, Manner manner);
  Outcome PlayCustomBoss(uint32_t bossId, Manner manner);
  // Wins him a seat in the XianYuan.
  Outcome PlaySeat(uint32_t xianYuanId, uint32_t rank, Manner manner);
  // Against three of the computer's roles, who have his strength. A win is a place that the season counts as one.
  Outcome PlayMatch(int score, Manner manner);
  // Its floors, until he is beaten.
  Outcome PlayCellar(Manner manner);

 private:
  void TestBody() override {}
};

struct Fight {
  std::string name;
  int level = 1;
  std::function<Outcome(Road&, Manner)> play;
  std::string unit;  // of what a run achieves, where nothing is won for good
};

std::vector<Fight> AllFights();

}  // namespace StandIn
