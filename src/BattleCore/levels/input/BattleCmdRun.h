// What each kind of frame command does to a battle.
#pragma once

#include "GameProto/BattleCore/BattleFrameCmd.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;

// `actor`, who gave the command, may be gone.
namespace BattleCmdRun {

// False for a kind that does nothing, and for a GM text too long to be recorded or sent.
bool CanRun(const BattleFrameCmd& cmd);

// A move lasts one tick: it is started when the tick's commands run, and ended with the tick.
void StartMove(ActorEntity* actor, FrameCmdMove move);
void EndMove(ActorEntity* actor);

// Every other kind.
void Run(BattleContext& context, ActorEntity* actor, const BattleFrameCmd& cmd);

}  // namespace BattleCmdRun
}  // namespace BattleCore
