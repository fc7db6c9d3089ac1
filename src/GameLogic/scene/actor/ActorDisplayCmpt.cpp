/*
 * Loads an actor's model parts and shows them together, and ties the actor to its battle entity. A
 * change of look marks parts dirty and requests the frame update; Update then lets them check
 * their rows, hides them, waits until none is loading and shows them all. The parts report back
 * through ModelCreate, BeforeModelDestroy and ModelDestroy, which refresh the dummy points or pass
 * the news to the actor's listeners. With an entity bound, its events also drive movement, battle
 * interface and run data reports.
 */
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"

#include <algorithm>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/scene/actor/ActorModel.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/ResDef/ModelConfig.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

ActorDisplayCmpt::ActorDisplayCmpt() = default;
ActorDisplayCmpt::~ActorDisplayCmpt() = default;

// Without a battle entity, as for an actor outside a battle, only the dummy points are set up: no
// movement, no player events and no step sounds.
void ActorDisplayCmpt::Awake() {
  m_actorDummyPoint.Refresh(OwnActor().GoModel());
  if (!OwnActor().BindEntity) return;
  FollowEntity();
  ListenToPlayer();
  OwnActor().Event.AnimRun += Bind<&ActorDisplayCmpt::PlayStepSound>(this);
}

void ActorDisplayCmpt::OnDestroy() {
  // The body last, so that nothing needs to be moved out of it.
  for (auto model = m_allModel.rbegin(); model != m_allModel.rend(); ++model) (*model)->DestroyModel();
  m_binder.Destroy();
}

// The binder needs the actor's model transform to exist by now. Later changes of the entity's
// transform go through Sync, while an initial position goes through SyncInit.
void ActorDisplayCmpt::FollowEntity() {
  m_binder.Create(OwnActor().BindEntity->transform, BattleCoreUtil::SmoothDeltaTime());
  m_binder.AddTrans(*OwnActor().ModelTrans());
  m_binder.SetTransPosChgCallBack(Bind<&GameActor::ResetOrder>(&OwnActor()));
  AddEntityEventListener(EntityVisualEvent::BASE_TRANSFROM_CHANGE, [this] { m_binder.Sync(); });
  AddEntityEventListener(EntityVisualEvent::BASE_TRANSFROM_INIT_POS, [this] { m_binder.SyncInit(); });
}

void ActorDisplayCmpt::ListenToPlayer() {
  // Control is tested when the event arrives and not when the listener is added, so the listeners
  // stay right if the controlled actor changes.
  const auto whenControlled = [this](EntityVisualEvent eventId, auto action) {
    AddEntityEventListener(eventId, EntityEventListener(this, [this, action](const EntityVisualEventParam& param) {
                             if (OwnActor().IsCtrlActor) action(param);
                           }));
  };
  const auto reportRunData = [this](const EntityVisualEventParam&) {
    LevelNetMsgMgr::Instance().ReportLevelRunDataReq(*OwnActor().BindEntity->Data);
  };

  whenControlled(EntityVisualEvent::PLAYER_ENTITY_DECREASE_HP, reportRunData);
  whenControlled(EntityVisualEvent::PLAYER_ENTITY_MP_CHG, [reportRunData](const EntityVisualEventParam& param) {
    IBattleUI::MainPlayerMPChg();
    // The interface hears of every change of MP, but run data is reported only if the parameter
    // holds a bool that is true.
    if (const bool* fell = std::get_if<bool>(&param); fell && *fell) reportRunData(param);
  });
  whenControlled(EntityVisualEvent::PLAYER_ENTITY_ZHAOSHI_CHG,
                 [](const EntityVisualEventParam&) { IBattleUI::MainPlayerZhaoShiChg(); });
  whenControlled(EntityVisualEvent::PLAYER_ENTITY_RAGE_CHG, [](const EntityVisualEventParam& param) {
    // A parameter of another type gives null here and is ignored.
    const auto* rage = std::get_if<BattleCore::EntityRageChangeParam>(&param);
    if (rage) IBattleUI::RefreshLingQiSkillData(rage->Rage, rage->RageDeclineTime);
  });
}

// A mount's steps replace those of the body. The sound needs both fields of the row: without a
// step effect it stays silent even if a sound is set.
void ActorDisplayCmpt::PlayStepSound() {
  const ResDef::ModelConfig* walker = m_displayInfo.HorseModelConfig;
  if (!walker) walker = m_displayInfo.BodyModelConfig;
  if (!walker || walker->StepVisualEffect.empty() || walker->StepSoundID == 0) return;
  AudioSys::Instance().GameMgr().PlayWorldSoundEffect(GameAudioMixType::SceneSound, walker->StepSoundID,
                                                      OwnActor().Position());
}

// A part that is already there is left alone, and the two bounds are markers, not parts. The new
// part starts dirty, so the next Update looks at its row.
void ActorDisplayCmpt::AddModel(ModelType type) {
  if (FindModel(type) || type <= ModelType::NoneModelType || type >= ModelType::MaxModelType) return;
  m_allModel.push_back(std::make_unique<ActorModel>(*this, type));
  SetModelDirty(type);
}

ActorModel* ActorDisplayCmpt::FindModel(ModelType type) const {
  const auto* model = FindIn(m_allModel, &ActorModel::GetModelType, type);
  return model != nullptr ? model->get() : nullptr;
}

SceneObject* ActorDisplayCmpt::GetModelGo(ModelType type) const {
  const ActorModel* model = FindModel(type);
  return model ? model->GetObject() : nullptr;
}

void ActorDisplayCmpt::SetModelDirty(ModelType type) {
  ActorModel* model = FindModel(type);
  if (!model) return;
  model->IsDirty = true;
  MarkModelDirty();
}

// Sets no part's own IsDirty, which is what tells this apart from SetModelDirty. The request is
// needed because Update stops its own timer once all parts are shown.
void ActorDisplayCmpt::MarkModelDirty() {
  m_modelDirty = true;
  RequestLoopUpdate();
}

void ActorDisplayCmpt::RefreshShaderParam() {
  for (const auto& model : m_allModel) model->RefreshShaderParam();
}

void ActorDisplayCmpt::OnVisibleChg(bool visible) {
  for (const auto& model : m_allModel) model->OnVisibleChg(visible);
  MarkModelDirty();
}

void ActorDisplayCmpt::OnVisibleChgToModel(ModelType type, bool visible) {
  if (ActorModel* model = FindModel(type)) model->OnVisibleChg(visible);
}

void ActorDisplayCmpt::SetModelVisibleByType(bool visible, ModelType type) {
  if (const ActorModel* model = FindModel(type)) model->SetVisibleByType(visible);
}

// A body of 1.8 on a mount of 1.2 gives 3; without a mount the body's height stands alone.
float ActorDisplayCmpt::GetHpBarHeight() const {
  const ResDef::ModelConfig* mount = m_displayInfo.HorseModelConfig;
  return m_displayInfo.GetModelCfgHigh() + (mount ? mount->CapsuleHeight : 0);
}

// The points lie on the local up axis, at half the body's height and at its full height: for a
// height of 2, the breast is at 1 and the head at 2. A point that the model lacks is skipped.
void ActorDisplayCmpt::RefreshStaticDummyPos() {
  m_actorDummyPoint.Refresh(OwnActor().GoModel());
  const auto place = [this](DummyPoint dummy, float shareOfHeight) {
    Transform* point = m_actorDummyPoint.GetDummyPoint(dummy);
    if (point) point->SetLocalPosition(Vector3::Up() * (m_displayInfo.GetModelCfgHigh() * shareOfHeight));
  };
  place(DummyPoint::DM_ACTOR_S_BREAST, 0.5f);
  place(DummyPoint::DM_ACTOR_S_HEAD, 1);
}

void ActorDisplayCmpt::Update() {
  // The flag is cleared before the parts run, so a mark set during their checks survives until the
  // next call.
  if (std::exchange(m_modelDirty, false)) {
    for (const auto& model : m_allModel) model->CheckDirty();
    for (const auto& model : m_allModel) model->Hide();
    m_isLoading = true;
  }
  // If no part has to wait for a load, this falls through and shows them in the same call that
  // checked them. Otherwise one part still loading holds back all the others.
  if (!m_isLoading || std::ranges::any_of(m_allModel, &ActorModel::IsLoading)) return;

  m_isLoading = false;
  // Before the parts are shown, since a listener may change the look again.
  StopLoopUpdate();
  // Goes by index and reads the size anew at each step, since a listener may add a part while one
  // is shown, and growing the vector would invalidate its iterators.
  for (size_t i = 0; i < m_allModel.size(); ++i) m_allModel[i]->Show();
}

// The dummy points are refreshed before the event, so that listeners find those of the new model.
// Only the body moves the static points, as they depend on its height.
void ActorDisplayCmpt::ModelCreate(ModelType type) {
  m_actorDummyPoint.Refresh(OwnActor().GoModel());
  if (type == ModelType::MainModelType) RefreshStaticDummyPos();
  OwnActor().Event.ModelCreated(type);
}

// The other parts hear of it first, then the actor's listeners, all while the model still exists.
// ActorAnimator relies on this to release its animator in time.
void ActorDisplayCmpt::BeforeModelDestroy(ModelType type) {
  for (const auto& model : m_allModel) model->OnBeforeModelDestroy(type);
  OwnActor().Event.BeforeModelDestroy(type);
}

// The points are looked up again before the event, so that listeners do not meet those of the
// model that has gone.
void ActorDisplayCmpt::ModelDestroy(ModelType type) {
  m_actorDummyPoint.Refresh(OwnActor().GoModel());
  OwnActor().Event.ModelDestroy(type);
}

}  // namespace TzGame
