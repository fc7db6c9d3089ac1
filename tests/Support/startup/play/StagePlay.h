// Chapters in a playthrough, played by the StageBot. What does not come about throws GameError.
#pragma once

#include "GameProto/ResDef/LevelDifficultType.h"
#include "Support/GameLogic/StageBot.h"
#include "Support/startup/play/Playthrough.h"

namespace TzGame::StagePlay {

// Until its first stage runs.
void StartChapter(Playthrough& game, int chapterId,
                  ResDef::LevelDifficultType difficult = ResDef::LevelDifficultType::DifficultNormal);
// Stages count from 0.
void JumpToStage(Playthrough& game, int stage);
void Fight(Playthrough& game, double seconds);
// Fights, and walks on through each gate that opens. Windows are left to others.
void Advance(Playthrough& game, double seconds);
// Until the server has accepted the stage, or the client has opened the gate by itself.
void WinStage(Playthrough& game);
// Takes the first skill of a reel or a box, and leaves the evil spirit and the merchant; nothing without such a window.
void AnswerEvent(Playthrough& game);
// After a win: takes the offers, and walks to the box, the reward or the figure.
void MeetEncounter(Playthrough& game);
// Until the next stage runs, or the result has come. It answers the events on the way.
void PassGate(Playthrough& game, Gate gate = Gate::Centre);
// He runs into his foes without a blow, until a relive is offered or the result has come.
void Die(Playthrough& game);

}  // namespace TzGame::StagePlay
