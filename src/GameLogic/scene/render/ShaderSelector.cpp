/*
 * Caches the renderers of each model part and pushes shader, light, order and material values to
 * them. A created part is set up, put in the cache and then announced by ShaderReady; a destroyed
 * one is taken out and loses its own materials. Situation, light and order are stored here, so
 * later parts receive them as well. Material values are not stored, so whoever needs them on a new
 * part writes them again when ShaderReady comes.
 */
#include "GameLogic/scene/render/ShaderSelector.h"

#include "GameBase/services/DCrashTrace.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/render/ActorRenderMgr.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

template <class Change>
void ChangeMaterials(const std::vector<ShaderRenderer>& renders, const Change& change) {
  for (const ShaderRenderer& render : renders) {
    Renderer* renderer = render.GetRenderer();
    // The test for null sits in the loop condition, so a renderer that is gone is passed over and
    // the others still get the change.
    for (size_t slot = 0; renderer && slot < renderer->MaterialCount(); ++slot) {
      if (Material* material = renderer->OwnMaterial(slot)) change(*material);
    }
  }
}

// The object goes back to its pool, and its next user must find no shader, fade or highlight of this one.
void RevertOnDestroy(const std::vector<ShaderRenderer>& renders) {
  for (const ShaderRenderer& render : renders) {
    if (render.IsValid()) render.GetRenderer()->ForgetOwnMaterials();
  }
}

}  // namespace

// The first match wins. A window model without X-ray ignores the fade; in the other cases the fade
// goes before X-ray, and X-ray before the shadow. With isShowModel, isXRay and fades all set the
// result is EnvAlphaFade, and without fades it is EnvXRay.
ActorShaderEnvType ShaderSelector::GetShaderEnvType(ActorShaderSituation situation) {
  using enum ActorShaderEnvType;
  if (situation.isShowModel && !situation.isXRay) return situation.takesShadow ? EnvShow : EnvShow_NoShadow;
  if (situation.fades) return EnvAlphaFade;
  if (situation.isXRay) return EnvXRay;
  return situation.takesShadow ? EnvShadow : EnvNormal;
}

void ShaderSelector::Awake() {
  ActorEventDispatcher& events = OwnActor().Event;
  events.ModelCreated += Bind<&ShaderSelector::OnModelCreate>(this);
  events.BeforeModelDestroy += Bind<&ShaderSelector::OnModelDestroy>(this);
  events.RefreshRender += Bind<&ShaderSelector::OnRefreshRender>(this);
}

void ShaderSelector::OnDestroy() {
  m_envLight = nullptr;
  // The member is already empty when the first renderer is reverted; the map that was taken out
  // lives until the loop ends.
  for (const auto& [type, renders] : std::exchange(m_dicCacheRenders, {})) RevertOnDestroy(renders);
}

void ShaderSelector::Init(bool isShowModel, std::shared_ptr<IEnvLightConfig> envLight) {
  // Set before the refresh, which chooses the shader by it.
  m_situation.isShowModel = isShowModel;
  OnRefreshRender(envLight ? std::move(envLight) : ActorRenderMgr::Instance().LoadCurrSceneEnvLight());
}

void ShaderSelector::OnRefreshRender(std::shared_ptr<IEnvLightConfig> envLight) {
  m_envLight = std::move(envLight);
  RefreshAllRender();
}

void ShaderSelector::SetAlphaFadeShader(bool enableAlpha) {
  // The renderers are touched only when the flag really changes, so callers may repeat the same
  // value freely.
  if (std::exchange(m_situation.fades, enableAlpha) != enableAlpha) RefreshAllRender();
}

void ShaderSelector::SetXRayShader(bool enableXRay) {
  if (std::exchange(m_situation.isXRay, enableXRay) != enableXRay) RefreshAllRender();
}

void ShaderSelector::SetOrder(int order) {
  // The number is kept even while there are no parts, and OnModelCreate applies it when one
  // arrives.
  if (std::exchange(m_order, order) != order) DoSetOrder();
}

void ShaderSelector::SetMatValue(ModelType type, int property, Vector3 value) {
  const std::vector<ShaderRenderer>* renders = GetModelRenders(type);
  if (!renders) return;
  ChangeMaterials(*renders, [&](Material& material) { material.SetVector(property, {value.x, value.y, value.z}); });
}

void ShaderSelector::SetAllMatVector3Val(int property, Vector3 value) {
  for (const auto& [type, renders] : m_dicCacheRenders) SetMatValue(type, property, value);
}

void ShaderSelector::EnableKeyword(const std::string& keyword) {
  for (const auto& [type, renders] : m_dicCacheRenders) {
    ChangeMaterials(renders, [&](Material& material) { material.keywords.insert(keyword); });
  }
}

void ShaderSelector::DisableKeyword(const std::string& keyword) {
  for (const auto& [type, renders] : m_dicCacheRenders) {
    ChangeMaterials(renders, [&](Material& material) { material.keywords.erase(keyword); });
  }
}

const std::vector<ShaderRenderer>* ShaderSelector::GetModelRenders(ModelType type) const {
  return FindIn(m_dicCacheRenders, type);
}

void ShaderSelector::OnModelCreate(ModelType type) {
  ActorDisplayCmpt& display = OwnActor().Display();
  std::vector<ShaderRenderer> renders;
  if (const SceneObject* part = display.GetModelGo(type)) {
    for (Renderer* renderer : part->GetAllBelow<Renderer>(Search::IncludeInactive)) renders.emplace_back(*renderer);
  }
  // The entry of an earlier object under this type must not stay behind, so it is erased.
  // ShaderReady is not raised for such a part.
  if (renders.empty()) {
    m_dicCacheRenders.erase(type);
    const std::string message =
        Format("create model success but no renderer {0} {1}", EnumName(type), display.DisplayInfo().BodyResId());
    DLogger::EditorFatal("{0}", message);
    return DCrashTrace::ReportException("create model exception", message, "");
  }

  // The wrappers start on the EnvNormal shader, so this switches only those whose situation asks
  // for another, and then applies the light.
  RefreshRenderShader(renders);
  // A new part starts with its highlight off, whatever the other parts show at the time.
  ChangeMaterials(renders, [](Material& material) {
    material.keywords.erase(ShaderKeywordDefine::HighLightOn);
    material.keywords.insert(ShaderKeywordDefine::HighLightOff);
  });
  // The part has to be in the map before the next two calls. DoSetOrder walks the map, and a
  // ShaderReady listener that calls SetMatValue for this type would find no renderers otherwise.
  m_dicCacheRenders[type] = std::move(renders);
  DoSetOrder();
  OwnActor().Event.ShaderReady(type);
}

void ShaderSelector::OnModelDestroy(ModelType type) {
  // The extraction hands the entry over and removes it in one step. A type that is not in the map
  // gives an empty node, and nothing happens.
  if (const auto part = m_dicCacheRenders.extract(type)) RevertOnDestroy(part.mapped());
}

void ShaderSelector::RefreshAllRender() {
  for (auto& [type, renders] : m_dicCacheRenders) RefreshRenderShader(renders);
}

void ShaderSelector::RefreshRenderShader(std::vector<ShaderRenderer>& renders) const {
  for (ShaderRenderer& render : renders) {
    render.SetShaderEnvType(GetShaderEnvType(m_situation));
    // The light is applied on every call, even if the shader stays the same, because
    // OnRefreshRender may have changed nothing but the light.
    if (m_envLight && render.IsValid()) m_envLight->ApplyRender(*render.GetRenderer());
  }
}

void ShaderSelector::DoSetOrder() const {
  if (m_situation.isShowModel) return;
  for (const auto& [type, renders] : m_dicCacheRenders) {
    for (const ShaderRenderer& render : renders) {
      if (render.IsValid()) render.GetRenderer()->sortingOrder = LevelHelper::GetOder(m_order);
    }
  }
}

}  // namespace TzGame
