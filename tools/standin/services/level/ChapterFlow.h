// The steps of a chapter, for the chapter service and for those who move a role through it otherwise: modes, adverts
// and GM lines.
#pragma once

#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/net/CSLevelFinStageClientData.h"
#include "GameProto/net/LevelEventType.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn::ChapterFlow {

// Events that a GM has asked for; they come with the next stage that is won.
struct ExtraEvents {
  std::vector<net::LevelEventType> types;
  STORED(ExtraEvents, types)
};

// Ends a chapter that was left unfinished, has the mode admit him, and pushes the first stage.
void Start(Player& player, const net::ChapterInfo& chapter);
// Pushes that stage, on a map and with a seed of its own. Those before it count as cleared.
void BeginStage(Player& player, int stage);
// Pushes the open stage again, with the HP that he last reported; one that is won comes without its monsters.
void EnterAgain(Player& player);

// Both check the claim, and count the result.
net::CSLevelFinStageRes WinStage(Player& player, const net::CSLevelFinStageClientData& claim);
void Stop(Player& player, const net::CSLevelFinStageClientData& claim);

// Allows one relive in the open stage, paid for or not. Refuses when he has none left.
void GrantRelive(Player& player);

// Grants the rewards. The client must hear the result before it hears of them.
net::CSFinChapterRes Finish(Player& player);

}  // namespace StandIn::ChapterFlow
