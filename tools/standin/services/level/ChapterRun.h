// The chapter that a role is in: player.Kept<ChapterRun>(). It is saved with him, and so outlasts a restart.
#pragma once

#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/net/CSActorBattleData.h"
#include "GameProto/net/CSBattlePlayerRunData.h"
#include "GameProto/net/CSLevelFinStageRes.h"
#include "GameProto/net/CSLevelNotifyEnterStage.h"
#include "GameProto/net/CSLevelReportActorRunData.h"
#include "GameProto/net/CSSelectLevelEventRes.h"
#include "standin/Service.h"

namespace StandIn {

// What the hero carries from stage to stage.
struct ChapterHero {
  int level = 1;
  int exp = 0;
  int reliveCount = 0;
  std::vector<uint32_t> skills;  // entries of RandomSkillLibraryConfig
  net::CSLevelActorRunData state;
  STORED(ChapterHero, level, exp, reliveCount, skills, state)
};

// The stage as the client was last told of it, and what it has said since.
struct OpenStage {
  net::CSLevelNotifyEnterStage push;
  std::optional<net::CSLevelReportActorRunData> report;
  int grantedRelives = 0;
  bool isReliveUnused = false;  // nothing has been reported since the last was granted
  bool isInGate = false;        // and waits for his mate
  uint32_t nextStageTime = 0;   // when all go on; 0 until the first of a team is in the gate
  bool hasBegunWithoutHim = false;
  STORED(OpenStage, push, report, grantedRelives, isReliveUnused, isInGate, nextStageTime, hasBegunWithoutHim)
};

// To whoever asks again, the line having been lost, it is said again.
struct EventAnswer {
  uint32_t eventGid = 0;
  net::CSSelectLevelEventRes answer;
  STORED(EventAnswer, eventGid, answer)
};

// The event that the last re-roll of first skills has closed, and the one that it has opened.
struct SkillReRoll {
  uint32_t oldGid = 0;
  uint32_t newGid = 0;
  STORED(SkillReRoll, oldGid, newGid)
};

struct ChapterRun {
  bool IsUnderWay() const { return chapter.Difficult != 0; }
  bool IsStageWon() const { return clearedCount > stage; }
  bool IsFighting() const { return IsUnderWay() && !IsStageWon() && !isStopped; }
  bool IsAllCleared() const { return clearedCount >= std::ssize(Stages()); }

  const ResDef::ChapterConfig& Row() const;
  std::vector<const ResDef::LevelBaseConfig*> Stages() const;
  const ResDef::LevelBaseConfig& StageRow() const;

  net::ChapterInfo chapter;
  std::vector<uint64_t> team;  // all who fight in it, the leader first; empty when he is alone
  int stage = 0;
  int clearedCount = 0;
  bool hasWonFight = false;  // the first rooms have no foes
  bool isStopped = false;    // the fight is over, and only the rewards are left
  int gateType = 0;          // of the gate that led into this stage
  ChapterHero hero;
  OpenStage open;
  net::CSLevelFinStageRes lastWin;

  std::vector<net::CSLevelEventData> events;  // not answered yet
  EventAnswer lastAnswer;
  // Events of which nothing but an advert's answer has told.
  std::set<uint32_t> advertPicks;
  std::set<int> boughtGoods;  // of this stage's merchant
  int evilCount = 0;
  int reRollCount = 0;
  SkillReRoll lastReRoll;
  std::optional<net::CSLevelEventData> firstSkills;  // once they are taken

  // All from the server's own replays.
  RewardList booty;
  std::map<uint64_t, int64_t> damageOf;  // of each role that has fought in it
  net::CSBattlePlayerRunData lastResult;
  int fightSeconds = 0;  // that the last battle took

  STORED(ChapterRun, chapter, team, stage, clearedCount, hasWonFight, isStopped, gateType, hero, open, lastWin, events,
         lastAnswer, advertPicks, boughtGoods, evilCount, reRollCount, lastReRoll, firstSkills, booty, damageOf,
         lastResult, fightSeconds)
};

// Those who fight in his chapter, the leader first; he alone, unless he has mates.
std::vector<Player> FightersOf(const Player& player);
// Whom the server plays is never waited for.
inline bool IsComputer(const Player& player) { return player.GetRole().isComputer; }

// Refuses a chapter that the tables lack.
const ResDef::ChapterConfig& ChapterRow(const net::ChapterInfo& chapter);
// In the order of play.
std::vector<const ResDef::LevelBaseConfig*> StagesOf(const net::ChapterInfo& chapter);

}  // namespace StandIn
