/*
 * Sets up the clock, the dice and the physics world of one battle, and holds the driver that the
 * whole process shares. SetDriver must come before the first call of Driver; a later call replaces
 * the driver for every battle.
 */
#include "BattleCore/kernel/battle/BattleContext.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"

namespace BattleCore {
namespace {

IBattleCoreDriver* g_driver = nullptr;

}  // namespace

// A tick lasts one second divided by ticksPerSecond, so 20 gives a twentieth. The weaken ratio
// arrives as the raw bits of a fixed-point number.
BattleContext::BattleContext(int32_t ticksPerSecond, int32_t randSeed, int64_t monsterWeakenHpRatio)
    : fps(ticksPerSecond),
      deltaTime(FP::One / ticksPerSecond),
      randomSeed(randSeed),
      random(randSeed),
      monsterWeakHpRatio(FP::FromRaw(monsterWeakenHpRatio)),
      world(std::make_unique<Physics2D::PhyWorld>(BattleLayer::WalkerLayer())) {
  BLogger::Info("create battle context, fps:{0}, weakHpRatio:{1}", fps, monsterWeakHpRatio);
}

BattleContext::~BattleContext() = default;

IBattleCoreDriver& BattleContext::Driver() {
  if (!g_driver) throw GameError("the battle core has no driver: call BattleCoreMgr::RegDriver first");
  return *g_driver;
}

void BattleContext::SetDriver(IBattleCoreDriver& driver) { g_driver = &driver; }

int32_t BattleContext::GuardBlitzDifficult() const {
  return m_guardBlitzStartParam ? m_guardBlitzStartParam->Difficult : 1;
}

void BattleContext::Fault(std::string_view reason) {
  // Only marks the battle, which runs on.
  m_faulted = true;
  BLogger::Error("battle fault at time {0}: {1}", time, reason);
}

}  // namespace BattleCore
