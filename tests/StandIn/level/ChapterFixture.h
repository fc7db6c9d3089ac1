// A new role on the stand-in server, whose stages the pilot plays on the battle core, as a client without windows
// would.
#pragma once

#include <gmock/gmock.h>

#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/LevelEventsMessages.h"
#include "GameProto/net/StageMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/TempFolder.h"
#include "battlerunner/ContentDriver.h"
#include "battlerunner/Pilot.h"
#include "standin/BuildSettings.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn {

enum class Manner {
  StandsStill,  // from where he can strike
  BacksAway,    // from what comes close, as the Pilot does
  Learns,       // dodges what is announced, often too late
  Dodges,       // all that he sees, shots too
};

// For one fight.
BattleRunner::Steering PlayerOf(Manner manner);

struct PlayOptions {
  uint32_t lastTick = 0;  // 0: until the stage's time is up
  int relives = 0;
  Manner manner = Manner::BacksAway;
  uint32_t artefactSkill = 0;  // cast at the beginning, with rage or without
};

struct PlayedStage {
  net::CSLevelFinStageClientData claim;
  bool isWon = false;
  double seconds = 0;
};

PlayedStage PlayStage(const net::CSLevelNotifyEnterStage& push, PlayOptions options = {});

class ChapterFixture : public testing::Test {
 protected:
  ChapterFixture() { Open(); }
  ~ChapterFixture() override { EXPECT_THAT(m_server->Mistakes(), testing::IsEmpty()); }

  // Starts the server, or starts it again, and logs in.
  void Open(uint64_t seed = 1, const std::string& account = "ann", uint32_t time = ServedRole::kStartTime);
  std::string Gm(std::string_view line) { return m_server->RunGm(m_role->Role(), line); }
  void Act(const std::function<void(Player&)>& work) { EXPECT_FALSE(m_server->Act(m_role->Role(), work)); }
  // Gives the role the gear, pet, arts and mount that a computer's role has at that level.
  void Grow(int level);
  const net::CSRoleBaseData& Base() const { return m_role->Role().Base(); }
  const ChapterRun& Kept() const { return m_role->Player().Kept<ChapterRun>(); }

  const net::CSLevelNotifyEnterStage& Stage() { return m_role->Last<net::CSLevelNotifyEnterStage>(); }
  const net::CSBattleLevelPlayData& Hero() { return Stage().PlayerData[0].PlayerData; }
  // Each gives the reason of a refusal.
  std::string Start(int chapterId = 1, int difficulty = 1);
  std::string Pick(const net::CSLevelEventData& event, int index = 0);
  std::string PassGate(int32_t type = 0) { return m_role->Refusal(net::CSLevelOpenNextStageReq{type}); }

  net::CSLevelFinStageRes Report(const net::CSLevelFinStageClientData& claim);
  net::CSLevelFinStageRes Win() { return Report(PlayStage(Stage()).claim); }
  net::CSFinChapterRes End() { return m_role->Ask<net::CSFinChapterRes>(net::CSFinChapterReq{}); }
  // Some modes begin with an offer of skills that are taken together. Nothing for any other event.
  std::optional<std::string> TakeFirstSkills(const net::CSLevelEventData& event);
  // From the open stage to the result. He takes the first of each offer and makes no bargain.
  net::CSFinChapterRes PlayOn(PlayOptions options = {});

  BattleRunner::ContentDriver m_driver{ContentFolder(), PackedTableFolder()};
  TempFolder m_folder;
  std::optional<Server> m_server;
  std::optional<ServedRole> m_role;
  // By PlayOn, of the stages with monsters.
  int m_fightCount = 0;
  double m_playedSeconds = 0;
  PlayedStage m_lastFight;
};

}  // namespace StandIn
