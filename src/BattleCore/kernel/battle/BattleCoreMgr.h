// The host's entry to the battle core.
//
// One battle, in this order: RegDriver (once a process), CreateContext, fill the context's visualFactory, CreateBattle,
// Battle::StartLevel, BattleStep::UpdateStep once a host frame, DestroyBattle, and only then drop the context.
#pragma once

#include <cstdint>
#include <memory>

namespace BattleCore {

class Battle;
class BattleContext;
class IBattleCoreDriver;

namespace BattleCoreMgr {

// The driver must outlive every battle.
void RegDriver(IBattleCoreDriver& driver);

// `monsterWeakenHpRatio` is the raw value of a fixed-point number.
std::unique_ptr<BattleContext> CreateContext(int32_t fps, int32_t randSeed, int64_t monsterWeakenHpRatio);

// The context owns the battle. Null when one of the battle's systems fails to start.
Battle* CreateBattle(BattleContext& context);

// Tears the battle down. Its objects stay readable, marked as destroyed, until the context is dropped. The level
// logic's visual may call it while it handles an event; context, step and input must then outlive that UpdateStep.
void DestroyBattle(Battle& battle);

// Records made by another version can't be replayed.
int32_t GetBattleVersion();

constexpr bool IsDebugMode() { return false; }

}  // namespace BattleCoreMgr
}  // namespace BattleCore
