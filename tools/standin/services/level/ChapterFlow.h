// The steps of a chapter, for the chapter service and for those who move a role through it otherwise: modes, adverts
// and GM lines. A team takes them together, but each real role ends the chapter by himself.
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

// Ends a chapter that was left unfinished, has the mode admit him, and pushes the first stage. A team names all its
// members, the player first.
void Start(Player& player, const net::ChapterInfo& chapter, const std::vector<uint64_t>& team = {});
// Pushes that stage, on a map and with a seed of its own. Those before it count as cleared.
void BeginStage(Player& player, int stage);
// Begins the next stage, once his mate is in the gate too or has kept him waiting for long.
void EnterGate(Player& player, int gateType);
// Pushes the open stage again, with its full time and the HP that he last reported; one that is won comes without its
// monsters, and the client reports its win once more. A team's stage is joined where it stands, or begins anew when its
// room is gone.
void EnterAgain(Player& player);

// Both check the claim, and count the result. A win is everybody's, whoever reports it first.
net::CSLevelFinStageRes WinStage(Player& player, const net::CSLevelFinStageClientData& claim);
// The answer to the last win, for one who reports it again: with the events that he has not answered since.
net::CSLevelFinStageRes LastWin(const Player& player);
void Stop(Player& player, const net::CSLevelFinStageClientData& claim);

// Allows one relive in the open stage, paid for or not. Refuses when he has none left.
void GrantRelive(Player& player);

// Grants the rewards. The client must hear the result before it hears of them.
net::CSFinChapterRes Finish(Player& player);

}  // namespace StandIn::ChapterFlow
