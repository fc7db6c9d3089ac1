/*
 * Runs a battle by hand and shows its entities through the game's own visual factory. BeginBattle
 * fills in the role, creates the context, registers the visuals and starts the stage; after that
 * Tick advances the battle and draws frames, while RunFor draws frames without advancing it. End
 * destroys the battle and TearDown calls it too.
 */
#include "Support/startup/ShownBattle.h"

#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "Engine/Scene/World.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/scene/EntityTransformBinder.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/actor/QorEntityVisualFactory.h"
#include "GameProto/net/ChapterInfo.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

constexpr double kSecondsToLoadModels = 0.2;

int CountShownBelow(const std::vector<SceneObject*>& objects, std::string_view name) {
  int count = 0;
  for (const SceneObject* object : objects) {
    // An object that is switched off hides its whole subtree, so its children aren't counted
    // either.
    if (object->IsActive()) count += (object->Name() == name) + CountShownBelow(object->Children(), name);
  }
  return count;
}

}  // namespace

void ShownBattle::TearDown() {
  // The battle ends first, so that problems raised while it is destroyed are still reported by the
  // base class.
  End();
  PlayedGame::TearDown();
}

void ShownBattle::RunFor(double seconds) {
  // A started frame counts as a whole one: 0.2 seconds give 12 frames, 0.21 give 12.6 and so 13.
  for (int frame = 0; frame < seconds * 60; ++frame) RunFrame();
}

void ShownBattle::BeginBattle() {
  Role().roleId = CurrentRole()->roleid();
  Role().bodyType = static_cast<int32_t>(ResDef::RoleBodyType::ROLE_BODY_MALE);
  const net::ChapterInfo chapter{1, static_cast<int>(ResDef::LevelDifficultType::DifficultNormal)};
  BattleSys::Instance().StartClientOnly(chapter, /*stage=*/1, std::vector<BattleRunData>(1));
  QorEntityVisualFactory::ApplyEntityVisualFactoru(m_allVisuals);
  context = BattleCore::BattleCoreMgr::CreateContext(BattleCoreUtil::FixedFps, kSeed, /*monsterWeakenHpRatio=*/0);
  // Needs the context, and has to come before StartLevel so that whatever the start creates finds
  // its visual factory.
  AttachVisuals();
  BattleCoreUtil::CurrBattle = BattleCore::BattleCoreMgr::CreateBattle(*context);
  if (!BattleCoreUtil::CurrBattle->StartLevel(script.start, m_input, m_step)) throw GameError("the stage won't start");
  RunFor(kSecondsToLoadModels);
}

// All but those of the stage itself, which would set its flow going.
void ShownBattle::AttachVisuals() {
  using enum BattleCore::EntityTypeDefine;
  for (const auto type : {EntityHero, EntityMonster, EntityPet, EntityShadowPlayer, EntitySummonPet, EntityFlyBullet,
                          EntityRayBullet, EntityLightChainBullet, EntityShootPointBullet, EntityMapCollectItem}) {
    const auto create = [this](auto, BattleCore::Entity& entity) {
      BattleCore::IEntityVisual* visual = m_allVisuals.CreateVisual(entity);
      // The callback that frees a visual gets only the visual, but FreeVisual wants its entity, so
      // the pair is remembered here. Should a later visual have the same address, it overwrites
      // the old entry.
      m_entities[visual] = &entity;
      return visual;
    };
    context->visualFactory.RegVisualFactory(
        type, create, [this](auto, auto* visual) { m_allVisuals.FreeVisual(*m_entities.at(visual)); });
  }
}

void ShownBattle::Tick(int count) {
  for (int i = 0; i < count; ++i) {
    // Counts on across calls and is raised before the comparison, so the first tick is 1 and a
    // command for tick 0 is never sent. Commands go in before StepNext, so that this step finds
    // them.
    ++m_tick;
    for (const BattleRunner::Command& command : script.commands) {
      if (command.tick == m_tick) command.send(m_input, Hero().BindEntity);
    }
    m_step.StepNext();
    // Two frames of a sixtieth make a tick last a thirtieth of a second on screen: Tick(30) draws
    // 60 frames.
    for (int frame = 0; frame < 2; ++frame) {
      EntityTransformBinderPool::Update();
      RunFrame();
    }
  }
}

void ShownBattle::End() {
  // The global pointer is cleared before the battle is destroyed, and a second call finds null and
  // does nothing, so a test may call End itself.
  if (BattleCore::Battle* battle = std::exchange(BattleCoreUtil::CurrBattle, nullptr)) {
    BattleCore::BattleCoreMgr::DestroyBattle(*battle);
  }
}

GameActor& ShownBattle::Spawn(uint32_t monsterId) {
  auto data =
      BattleCore::ActorEntityCreateData::CreateMonsterCreateData(monsterId, BattleCore::ActorEntitySide::SideDef);
  // Six units along z, facing back towards the origin.
  data.SetBornPos({0, 0, 6}, {0, 0, -1});
  const Ref<GameActor> monster = ActorManager::Instance().GetActorByEntity(context->actorMgr->CreateActorEntity(data));
  // Only frames pass here, so the model can load without the battle moving on.
  RunFor(kSecondsToLoadModels);
  return *monster;
}

int ShownBattle::CountShown(std::string_view name) { return CountShownBelow(World::Instance().sceneRoots, name); }

}  // namespace TzGame
