// Chapters for developers: the GM lines, "testbattle", and the veteran, who has cleared them all.
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/net/CSGmTestBattleReq.h"
#include "GameProto/net/CSGmTestBattleRes.h"
#include "standin/services/level/ChapterFlow.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/LevelEvents.h"
#include "standin/services/level/StageCheck.h"

namespace StandIn {
namespace {

using namespace ResDef;

// Goes through the whole chapter table and records a full clear for each ordinary chapter of the
// difficulty with an ID from 1 to lastId. A lastId below 1 clears nothing, and one beyond the
// table takes in all its rows.
void ClearChaptersUpTo(Player& player, int64_t lastId, int64_t difficulty) {
  for (const ChapterConfig& row : Table<ChapterConfig>()) {
    const net::ChapterInfo chapter = {row.ChapterID, row.Difficult};
    const bool isMeant = row.ChapterType == ChapterType::CHAPTER_TYPE_NORMAL && row.Difficult == difficulty &&
                         row.ChapterID >= 1 && row.ChapterID <= lastId;
    // RecordProgress counts a pass once the number given reaches the number of stages, so passing
    // exactly that number marks the chapter as cleared. The HasCleared test keeps a repeated call
    // from raising PassCount again.
    if (isMeant && !HasCleared(player, chapter)) RecordProgress(player, chapter, std::ssize(StagesOf(chapter)));
  }
}

void ClearAllChapters(Player& player) {
  using enum LevelDifficultType;
  for (const LevelDifficultType difficulty : {DifficultNormal, DifficultElite, DifficultHell}) {
    // INT32_MAX stands for no upper bound. Nothing on this path asks IsUnlocked, so elite and hell
    // can be recorded whatever was open before.
    ClearChaptersUpTo(player, INT32_MAX, static_cast<int64_t>(difficulty));
  }
}

void JumpToStage(Player& player, GmLine& line) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  // All checks come before the first change, so a refused line leaves the run as it was.
  Require(run.IsUnderWay() && !run.isStopped, "start a chapter first");
  // With 10 stages, 0 to 9 pass and 10 is refused.
  Require(line.Number(0) >= 0 && line.Number(0) < std::ssize(run.Stages()),
          "there is no such stage; they count from 0");
  // The stored answer belongs to a win before the jump, so it goes before the new stage begins.
  player.Kept<ChapterRun>().lastWin = {};
  ChapterFlow::BeginStage(player, static_cast<int>(line.Number(0)));
}

void AddLevelEvent(Player& player, GmLine& line) {
  using enum net::LevelEventType;
  const int64_t type = line.Number(0);
  // The range is tested on the plain number, before the cast turns it into an event type.
  Require(type >= static_cast<int>(LevelEventOpenBox) && type <= static_cast<int>(LevelEventXianYuanInitSkill),
          "there is no such event type");
  player.Kept<ChapterFlow::ExtraEvents>().types.push_back(static_cast<net::LevelEventType>(type));
}

void LearnLibrarySkill(Player& player, GmLine& line) {
  const auto& skill = Require(Table<RandomSkillLibraryConfig>().Find(line.Number(0)), "the library has no such skill");
  // Unlike "addevent", this gives the skill at once, with no offer to wait for.
  LevelEvents::Learn(player, std::vector{static_cast<int32_t>(skill.ID)});
}

// Nothing hangs on it, so the client's own start parameters will do. It names no version.
net::CSGmTestBattleRes TestBattle(Player&, const net::CSGmTestBattleReq& request) {
  const Replay replay = ReplayBattle(request.StartParam, {.InputData = request.InputData,
                                                          .PlayerRunCheckData = request.PlayerRunCheckData,
                                                          .BattleVersion = IntParam(FuncIdDef::BattleVersion)});
  return {.Uin = request.Uin, .CheckResult = static_cast<int32_t>(replay.verdict)};
}

}  // namespace

void RegisterChapterGmService(Server& server) {
  OnGm(server, "finchapter", [](Player& player, GmLine& line) {
    // "finchapter 5" clears chapters 1 to 5 of the normal difficulty; a second number picks
    // another difficulty.
    ClearChaptersUpTo(player, line.Number(0),
                      line.Number(1, static_cast<int64_t>(LevelDifficultType::DifficultNormal)));
  });
  OnGm(server, "gostage", JumpToStage);
  OnGm(server, "addevent", AddLevelEvent);
  OnGm(server, "learnskill", LearnLibrarySkill);
  Serve<net::CSGmTestBattleReq>(server, TestBattle);
  OnVeteran(server, ClearAllChapters);
  OnComputerRole(server, [](Player& player) {
    constexpr int kLevelsPerChapter = 15;
    // Integer division: level 47 gives 3, so chapters 1 to 3 are cleared, while a role below level
    // 15 gets none.
    ClearChaptersUpTo(player, player.Base().Level / kLevelsPerChapter,
                      static_cast<int64_t>(LevelDifficultType::DifficultNormal));
  });
}

}  // namespace StandIn
