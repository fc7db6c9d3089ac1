// The game's own heroes and monsters in a test battle.
#pragma once

#include "BattleCore/combat/actors/MonsterEntity.h"
#include "BattleCore/combat/actors/PlayerEntity.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {

// A new hero with the sample content's sword: 1000 HP, 100 MP at most, an attack of 50.
PlayerCreateParam NewHero();

// Both give null when the creation fails.
PlayerEntity* SpawnHero(TestBattle& battle, const PlayerCreateParam& role = NewHero(), const TSVector& position = {});
MonsterEntity* SpawnMonster(TestBattle& battle, uint32_t monsterId, const TSVector& position = {});

}  // namespace BattleCore
