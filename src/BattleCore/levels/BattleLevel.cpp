/*
 * Loads a map's colliders and adds them as bodies to the battle's physics world. Bodies whose
 * collider has a gate name are remembered in m_gates, from which OpenGate later removes them, so
 * Create has to come first.
 */
#include "BattleCore/levels/BattleLevel.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FProfiler.h"
#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/levels/BattleLevelUtil.h"
#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

constexpr std::array kGateNames = {"GateClose", "GateClose_L", "GateClose_R"};

}  // namespace

bool BattleLevel::Create(int32_t mapId) {
  FProfiler::BeginTraceTime("LoadLevelCollider");
  const auto colliders = BattleLevelConfigMgr::Instance().LoadLevelCollider(mapId, Context().IsSkillEditor);
  // Ended before the result is checked, so the trace is closed on failure too.
  FProfiler::EndTraceTime();
  if (!colliders) {
    BLogger::Error("read collider path failed: Level_{0}", mapId);
    return false;
  }
  BuildPhyWorld(*colliders);
  return true;
}

void BattleLevel::BuildPhyWorld(const LevelColliderData& colliderData) {
  uint32_t source = 0;
  for (const LevelCollider& collider : colliderData.m_collider) {
    // Counted before the check, so a skipped collider still uses up its number: if the second of
    // three is unusable, the others get 1 and 3.
    ++source;
    if (!BattleLevelUtil::IsUsable(collider)) {
      BLogger::Error("level {0}: collider {1} has too few points or lies too far out", colliderData.m_levelId,
                     collider.name);
      continue;
    }
    PhyObject* body = Context().world->AddMergeShape(BattleLevelUtil::ConvertToPhyShape(source, collider));
    for (size_t gate = 0; gate < kGateNames.size(); ++gate) {
      // The slot follows the order of kGateNames; with a repeated name the last collider's body
      // stays.
      if (collider.name == kGateNames[gate]) m_gates[gate] = body;
    }
  }
}

void BattleLevel::OpenGate() {
  for (PhyObject* gate : m_gates) Context().world->RemoveObject(gate);
}

}  // namespace BattleCore
