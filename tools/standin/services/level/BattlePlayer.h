// A role as a battle takes him.
#pragma once

#include "standin/services/level/ChapterRun.h"

namespace StandIn {

// As a battle reads them, for whatever fights beside him.
net::CSActorBattleAttrData BattleAttributesOf(const net::CSActorAttrData& attributes);
// Fresh, at full HP, with each feature's piece (OnBattleData). Matches start from this too.
net::CSBattleLevelPlayData BattlePlayerOf(const Player& player);
// In his chapter: with the skills that he has picked, their numbers, and the state that the last stage left.
net::CSActorBattleData ChapterPlayerOf(const Player& player);

// Takes over what a checked battle has left of him.
void CarryOver(const net::CSBattlePlayerRunData& result, net::CSLevelActorRunData& state);

}  // namespace StandIn
