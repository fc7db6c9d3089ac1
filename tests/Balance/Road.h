// All fights that a role meets on its way.
#pragma once

#include "Balance/Ledger.h"
#include "GameProto/ResDef/FuncType.h"
#include "StandIn/level/ChapterFixture.h"

namespace StandIn {

struct Outcome {
  std::string refusal;  // why there was no fight
  bool isWon = false;
  double score = 0;
  int fights = 0;
  double seconds = 0;
  double lastFightSeconds = 0;
  STORED(Outcome, refusal, isWon, score, fights, seconds, lastFightSeconds)
};

class Road : public ChapterFixture {
 public:
  // As a new role.
  void Begin(uint64_t seed);
  ServedRole& Role() { return *m_role; }
  uint32_t Now() const { return m_server->Now(); }
  void LogInAgain();
  // The role as it stands, for a Load in any process. Other luck may await it there.
  void Save(const std::string& folder);
  void Load(const std::string& folder, uint64_t seed, uint32_t time);
  // Enters from now on what the role comes by and uses up.
  void KeepBooks(Ledger& ledger);

  Outcome PlayChapter(net::ChapterInfo chapter, Manner manner);
  Outcome PlayCustomBoss(uint32_t bossId, Manner manner);
  // Wins him a seat in the XianYuan, for which he goes once he has the power that the window shows.
  Outcome PlaySeat(uint32_t xianYuanId, uint32_t rank, Manner manner);
  // Against three of the computer's roles, who have his strength. A win is a place that the season counts as one.
  Outcome PlayMatch(Manner manner);
  // Its floors, until he is beaten or has no more picks.
  Outcome PlayCellar(Manner manner);

 private:
  uint32_t PowerAt(uint32_t xianYuanId, uint32_t rank);
  void TestBody() override {}
};

struct Fight {
  std::string name;
  std::function<Outcome(Road&, Manner)> play;
  // Whether the role can begin it.
  std::function<bool(const Player&)> isOpen;
  bool isDaily = false;   // and not won for good
  std::string unit = {};  // of what a run achieves, where that isn't a win
};

// In the order in which a role goes for them.
std::vector<Fight> AllFights();

}  // namespace StandIn
