// Where hell and the challenge modes plug into the chapter service. The service does the stages, the check, relives,
// repeats and lost lines for all; a mode overrides what it does otherwise than an ordinary chapter:
//
//   struct MiJingMode : ChapterMode { void Admit(Player& player, const ChapterConfig&) const override { ... } };
//   SetChapterMode(server, ChapterType::CHAPTER_TYPE_MIJING, std::make_shared<MiJingMode>());
//
// A chapter whose mode nobody has set is refused.
#pragma once

#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn {

class ChapterMode {
 public:
  virtual ~ChapterMode() = default;

  // Refuses, or takes the price: the chapter must be unlocked, and costs stamina.
  virtual void Admit(Player& player, const ResDef::ChapterConfig& chapter) const;
  // Counted from 0. Those before it count as cleared.
  virtual int FirstStage(const Player&) const { return 0; }
  // The one behind the gate of the stage that he has won.
  virtual int NextStage(const Player& player) const { return player.Kept<ChapterRun>().stage + 1; }
  // Adds the mode's data to a stage's push, or changes its map or player. The check starts from the result. With
  // IsCurrStageAutoFin the stage gets a map without monsters.
  virtual void PrepareStage(Player&, net::CSLevelNotifyEnterStage&) const {}
  // The checked result has been counted. Gives the stage's beads and its events; a mode may also name the gates.
  virtual void OnStageWon(Player& player, net::CSLevelFinStageRes& answer) const;
  // Whether it is won or lost. Records the progress, and adds the chapter's rewards to the booty in `result`; the
  // service then grants that list.
  virtual void Finish(Player& player, net::CSFinChapterRes& result) const;
  // 0 for no limit.
  virtual int MaxBattlesToday(const Player&, const ResDef::ChapterConfig& chapter) const {
    return chapter.DailyMaxBattleCount;
  }
  virtual int MaxRelives(const ResDef::ChapterConfig& chapter) const { return chapter.MaxReliveCount; }
};

// For the normal and the elite difficulty of that type.
void SetChapterMode(Server& server, ResDef::ChapterType type, std::shared_ptr<const ChapterMode> mode);
void SetHellMode(Server& server, std::shared_ptr<const ChapterMode> mode);
const ChapterMode& ModeOf(Server& server, const ResDef::ChapterConfig& chapter);

// For what counts anew in each chapter, such as the adverts watched in it.
inline constexpr Hook<Player&> OnChapterStarted;
// Before the rewards of the result are granted. It lists all who have fought.
inline constexpr Hook<Player&, net::CSFinChapterRes&> OnChapterEnded;
// After all of these, for what changes or refuses their rewards.
inline constexpr Hook<Player&, net::CSFinChapterRes&> OnChapterRewarded;

}  // namespace StandIn
