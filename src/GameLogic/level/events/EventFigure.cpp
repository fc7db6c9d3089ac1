/*
 * Shows a model in the stage with smoke at its coming and going. Show puffs at once and waits 0.3
 * seconds before loading; the loaded model is then placed, turned, lit and sorted. Leave waits as
 * long before it puffs and clears. Clear stops whichever of these steps is pending, so that a late
 * timer or load does not bring a figure back.
 */
#include "GameLogic/level/events/EventFigure.h"

#include "Engine/Render/Renderer.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameLayer.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/config/ModelConfigMgr.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/scene/effect/CommonSceneEffect.h"
#include "GameLogic/scene/render/ActorRenderMgr.h"
#include "GameLogic/scene/render/ShaderRenderer.h"

namespace TzGame {
namespace {

constexpr float kFigureDelaySeconds = 0.3f;

// The sorting row comes from the model's z, so its position must be set before this call. Inactive
// renderers are included, so that they fit in if they are switched on later.
void LightAndSortLikeAnActor(SceneObject& model) {
  const auto light = ActorRenderMgr::Instance().LoadCurrSceneEnvLight();
  const int row = LevelHelper::GetSceneItemBaseOrderByZ(model.GetTransform().Position().z, LevelHelper::ActorPosScale);
  for (Renderer* renderer : model.GetAllBelow<Renderer>(Search::IncludeInactive)) {
    ShaderRenderer(*renderer).SetShaderEnvType(ActorShaderEnvType::EnvNormal);
    if (light) light->ApplyRender(*renderer);
    renderer->sortingOrder = LevelHelper::GetOder(row);
  }
}

}  // namespace

void EventFigure::Show(uint32_t modelId, Vector3 place) {
  Clear();
  m_place = place;
  Puff();
  m_showTimer = GameTimerMgr::Instance().CreateOnceTimer("LevelEventMgr.npcShow", kFigureDelaySeconds,
                                                         [this, modelId] { Load(modelId); });
}

void EventFigure::Leave() {
  // A second Leave starts the wait again rather than leaving two timers.
  GameTimerMgr::Instance().DestroyTimer(m_leaveTimer);
  m_leaveTimer = GameTimerMgr::Instance().CreateOnceTimer("LevelEventMgr.npcLeave", kFigureDelaySeconds, [this] {
    Puff();
    Clear();
  });
}

void EventFigure::Clear() {
  GameTimerMgr::Instance().DestroyTimer(m_showTimer);
  GameTimerMgr::Instance().DestroyTimer(m_leaveTimer);
  m_loadModelOper.Cancel();
  // The member is emptied before the destruction, so it does not refer to a dying object.
  QorUtil::SafeDestroy(std::exchange(m_model, nullptr), QorUtil::Detach::Yes);
}

// It stands a metre before the figure, and so hides it.
void EventFigure::Puff() const { CreateCommonEffect(CommonEffectID::EffectNPCLeave, m_place - Vector3::Forward()); }

void EventFigure::Load(uint32_t modelId) {
  const ResDef::ModelConfig* row = ModelConfigMgr::Instance().GetModelConfig(modelId);
  if (row == nullptr) return;
  // Clear keeps the root, so later figures share it.
  if (!m_root) m_root = SceneObject::Create("NpcRoot");
  const auto onLoaded = [this, row](SceneObject* model) {
    model ? Place(*model) : DLogger::Error("load model failed: {0}", row->ModelFile);
  };
  m_loadModelOper.Begin();
  DResources::AllocObjectAsync(row->ModelFile, onLoaded, m_root, &m_loadModelOper);
}

void EventFigure::Place(SceneObject& model) {
  m_model = model;
  DEngineUtil::SetLayer(model, GameLayer::ActorDefLayer());
  model.GetTransform().SetPosition(m_place);
  // Faces the side on which Puff sets the smoke.
  model.GetTransform().SetForward(-Vector3::Forward());
  LightAndSortLikeAnActor(model);
}

}  // namespace TzGame
