/*
 * Builds an actor in a fixed order and takes it down again. Create binds the entity, makes the
 * root object, display and animator, lets the subclass choose the look in OnCreate, and then takes
 * the sizes from the body's row in EnterMap, so the look must be set by then. Components are owned
 * by one list and found by their exact type; a removed one keeps its entry, and searches skip it
 * because it is no longer alive. Destroy ends the components before the root object goes.
 */
#include "GameLogic/scene/actor/GameActor.h"

#include "BattleCore/combat/display/AvatarDefine.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Physics/Collider.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/render/ActorLayer.h"
#include "GameLogic/scene/render/ShaderSelector.h"
#include "GameProto/ResDef/ModelConfig.h"

namespace TzGame {
namespace {

constexpr float kSmallestRadius = 0.1f;
constexpr int kOrderAboveObstacles = 200;

}  // namespace

GameActor::GameActor() = default;
GameActor::~GameActor() = default;

bool GameActor::Create(BattleCore::ActorEntity& entity) {
  BindEntity = &entity;
  ActorID = entity.ActorID;
  m_name = entity.Name();
  BaseInit();
  if (!OnCreate(entity)) return false;
  m_goModel->SetName(GetObjectName());
  return EnterMap();
}

void GameActor::BaseInit() {
  m_goModel = CreateObject();
  // Added first and therefore ended last, since Destroy walks the list backwards; later components
  // can still use the display in their OnDestroy.
  m_display = AddCmpt<ActorDisplayCmpt>();
  m_animator = AddCmpt<ActorAnimator>();
}

SceneObject& GameActor::CreateObject() {
  SceneObject& root = SceneObject::Create({}, BattleSys::Instance().ActorRoot());
  CreateStaticDummies(root);
  return root;
}

void GameActor::CreateStaticDummies(SceneObject& root) {
  using enum BattleCore::DummyPoint;
  for (const DummyPoint dummy : {DM_ACTOR_S_ROOT, DM_ACTOR_S_HEAD, DM_ACTOR_S_BREAST}) {
    SceneObject::Create(BattleCore::AvatarDefine::GetDummyPointName(dummy), &root);
  }
}

std::string GameActor::GetObjectName() const {
  // Outside the editor all actors share one name, so an object's name cannot tell them apart.
  if (!QorPlatform::IsEditorPlatform()) return "GameActor";
  return Format("[{0}][{1}][{2}][{3}]", ActorID, EnumName(GetActorType()), GetActorConfigId(), m_name);
}

bool GameActor::EnterMap() {
  const ActorDisplayInfo& info = m_display->DisplayInfo();
  const ResDef::ModelConfig* body = info.BodyModelConfig;
  if (!body) {
    DLogger::Warning("get modelfg Failed! BodyModelId:{0} BodyType:{1} cloth:{2} Actor: {3}", info.BodyResId(),
                     static_cast<int>(info.Source().m_bodyType), info.Source().m_clothId, m_name);
    return false;
  }

  // A row with a radius of 0 still gets 0.1.
  CapsuleRadius = std::max(kSmallestRadius, body->CapsuleRadius);
  WalkRadius = body->WalkRadius;
  auto& capsule = m_goModel->GetOrAdd<SphereCollider>();
  capsule.radius = CapsuleRadius;
  capsule.height = body->CapsuleHeight;
  // Half the height, or half the radius where that is larger: height 2 with radius 0.5 puts the
  // centre at 1, height 0 with the same radius at 0.25.
  capsule.center = {0, std::max(body->CapsuleHeight, CapsuleRadius) / 2, 0};

  m_display->RefreshStaticDummyPos();
  QorUtil::SetLayer(m_goModel, ActorLayer::GetActorLayerBySide(ActorSide()));
  OnEnterMap();
  // An actor that never moves must be sorted too.
  ResetOrder();
  return true;
}

void GameActor::Destroy() {
  // The second flag stops a component's OnDestroy from starting the whole destruction again while
  // the list is being walked.
  if (m_isDestroyed || m_isDestroyingAll) return;
  SetVisible(false);
  OnLeaveMap();

  // Up to here OnLeaveMap could still add and remove components. From now on AddCmpt gives null
  // and RemoveCmpt does nothing, so the list keeps its size during the loop.
  m_isDestroyingAll = true;
  for (auto entry = m_listCmpt.rbegin(); entry != m_listCmpt.rend(); ++entry) {
    // A component that was removed earlier has had its OnDestroy and must not get it twice.
    if (!entry->cmpt->Life().IsAlive()) continue;
    entry->cmpt->OnDestroy();
    entry->cmpt->Free();
  }
  QorUtil::SafeDestroy(m_goModel);
  m_goModel = nullptr;
  m_isDestroyingAll = false;
  m_isDestroyed = true;
  // Comes last, so that a Ref to the actor still works while its components are ending.
  ExpireRefs();
}

BattleCore::ActorEntitySide GameActor::ActorSide() const {
  return BindEntity ? BindEntity->Side : BattleCore::ActorEntitySide::SideNone;
}

bool GameActor::IsBoss() const { return BindEntity && BindEntity->IsBoss(); }
bool GameActor::IsWorldBoss() const { return BindEntity && BindEntity->IsWorldBoss(); }
bool GameActor::CanIgnoreBox() const { return BindEntity && BindEntity->CanIgnoreBox(); }

Transform* GameActor::GetDummyPoint(DummyPoint dummy) const {
  return m_display ? m_display->ActorDummy().GetDummyPoint(dummy) : nullptr;
}

void GameActor::SetVisible(bool visible) {
  // The display hears only of real changes. As the flag starts as false, a first call with false
  // does nothing.
  if (std::exchange(m_visible, visible) != visible) m_display->OnVisibleChg(visible);
}

void GameActor::SetModelShow(ModelType type, bool show) { m_display->OnVisibleChgToModel(type, show); }

void GameActor::ResetOrder() {
  ShaderSelector* selector = GetCmpt<ShaderSelector>();
  // An actor without a ShaderSelector is not sorted.
  if (!selector) return;
  const bool mayFly = GetActorType() == ActorType::eGamePlayer || GetActorType() == ActorType::eMonster;
  // Only players and monsters can get the fixed order of 200. A pet is sorted by its z even if its
  // entity ignores boxes.
  selector->SetOrder(mayFly && CanIgnoreBox()
                         ? kOrderAboveObstacles
                         : LevelHelper::GetSceneItemBaseOrderByZ(Position().z, LevelHelper::ActorPosScale));
}

void GameActor::OnEntityEvent(EntityVisualEvent eventId, const EntityVisualEventParam& param) {
  if (const auto listeners = m_entityEvent.find(eventId); listeners != m_entityEvent.end()) listeners->second(param);
}

bool GameActor::CanAddCmpt(std::type_index type) const {
  if (!m_isDestroyed && !m_isDestroyingAll) return true;
  DLogger::EditorFatal("Actor is destoryed, cant add component: {0}, IsDestrying[{1}]", type.name(), m_isDestroyingAll);
  return false;
}

ActorCmpt* GameActor::AddCmptImp(std::type_index type, std::unique_ptr<ActorCmpt> cmpt) {
  ActorCmpt* added = cmpt.get();
  added->m_actor = this;
  ActorCmptPool::Instance().AwaitStart(*added);
  // Awake runs before the component enters the list, so GetCmpt does not find it yet. A component
  // that Awake adds comes to stand before this one, and Destroy therefore ends it later.
  added->Awake();
  m_listCmpt.push_back({type, std::move(cmpt)});
  return added;
}

ActorCmpt* GameActor::FindCmpt(std::type_index type) const {
  for (const CmptEntry& entry : m_listCmpt) {
    // Passing over ended entries lets a class be added again after its removal.
    if (entry.type == type && entry.cmpt->Life().IsAlive()) return entry.cmpt.get();
  }
  return nullptr;
}

void GameActor::RemoveCmptImp(ActorCmpt* cmpt) {
  // During Destroy the loop there ends each live component in its own order, so a removal asked
  // for meanwhile is dropped.
  if (!cmpt || m_isDestroyingAll) return;
  cmpt->OnDestroy();
  cmpt->Free();
}

}  // namespace TzGame
