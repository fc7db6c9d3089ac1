/*
 * Creates the configured number of monsters on the caster's side, each at a random offset from a
 * center and pulled back from walls. SummonNpc is static and takes its center as an argument;
 * OnStart passes the caster's own position. One set of creation data serves all the monsters, with
 * only the birth position and facing set anew. Creation runs inside a nesting guard shared through
 * the battle context, because a summoned monster may itself summon.
 */
#include "BattleCore/combat/skills/handles/SkillSummonNpcHandle.h"

#include "BattleCore/combat/skills/ActorSearch.h"
#include "BattleCore/combat/skills/Nesting.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/config/ModelConfigMgr.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

constexpr FP kWallClearance = 3 * FP::EN1;

// A summoned monster's attached skill may summon again.
struct SummonNesting : Nesting {};

// Gives the first player in list order, or null if the enemy side has none.
ActorEntity* FindEnemyPlayer(const ActorEntity& caster) {
  for (auto& enemies = ListActors(caster.Context(), ActorEntityHelper::GetEnemySide(caster.Side));
       enemies.MoveNext();) {
    if (enemies.Current()->ActorType() == ActorEntityType::eGamePlayer) return enemies.Current();
  }
  return nullptr;
}

TSVector PlaceBeforeWalls(BattleContext& context, const TSVector& center, const TSVector& offset, FP walkRadius) {
  const FP distance = offset.magnitude();
  // Such a short offset would make a poor divisor for the direction below.
  if (distance < FP::EN4) return center;

  const TSVector direction = offset / distance;
  FP wallDistance;
  // The cast uses the model's walk radius, so the whole body has to fit along the path, not just
  // its middle.
  const bool isBlocked = context.world->CircleCastQuick(center, walkRadius, direction, wallDistance, distance,
                                                        ActorEntityLayer::GetAllSceneColliderLayerMask());
  // When blocked, the monster stops short of the wall by the clearance. If the wall is nearer than
  // that, the difference is negative and Max keeps the monster at the center instead of behind it.
  return center + (isBlocked ? direction * TSMath::Max(0, wallDistance - kWallClearance) : offset);
}

}  // namespace

void SkillSummonNpcHandle::OnStart() { SummonNpc(m_elemData, Caster(), Caster().Position()); }

void SkillSummonNpcHandle::SummonNpc(const SkillElemSummonNpc& element, const ActorEntity& caster, TSVector center) {
  BattleContext& context = caster.Context();
  ActorEntity* enemyPlayer = FindEnemyPlayer(caster);
  auto createData = ActorEntityCreateData::CreateMonsterCreateData(element.m_npcResID, caster.Side);

  for (int32_t i = 0; i < element.m_summonNpcCount; ++i) {
    // Drawn even for a monster whose rows are missing.
    const TSVector2 draw = context.random.RandomInsideCircle(element.m_range);
    const MonsterCfg* monster = MonsterCfgMgr::Instance().GetMonsterCfg(element.m_npcResID);
    const ModelConfig* model = monster ? ModelConfigMgr::Instance().GetModelConfig(monster->ModelID) : nullptr;
    if (!model) continue;

    const TSVector position = PlaceBeforeWalls(context, center, {draw.x, 0, draw.y}, model->WalkRadius);
    // Facing runs from the final position to the player; without a player it is the world's
    // forward.
    createData.SetBornPos(position, enemyPlayer ? enemyPlayer->Position() - position : TSVector::forward);
    // Stays null when the nesting guard refuses, and the scale and target below are then skipped.
    ActorEntity* summoned = nullptr;
    context.Shared<SummonNesting>().Run([&] { summoned = context.actorMgr->CreateActorEntity(createData); },
                                        [&] {
                                          BLogger::Error("monster {0} is summoned more than {1} deep, stopped",
                                                         element.m_npcResID, Nesting::kMaxDepth);
                                        });
    if (summoned) {
      summoned->transform.SetScale(monster->ModelScale);
      summoned->SetTarget(enemyPlayer);
    }
  }
}

}  // namespace BattleCore
