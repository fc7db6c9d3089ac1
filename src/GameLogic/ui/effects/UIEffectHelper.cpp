/*
 * Creates effect objects from templates and destroys those it has made. The calls by id read the
 * config row, add a suffix to its path, use the same creation by path and then apply the row's
 * scale. Each instance carries a mark component, by which DestroyGoUiEffect recognizes it later.
 */
#include "GameLogic/ui/effects/UIEffectHelper.h"

#include "Engine/Ui/UiRect.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/ui/effects/CommonEffectConfigMgr.h"

namespace TzGame {
namespace {

// A mark on the instance, rather than a list here, so that nothing stays behind when it goes with its parent.
struct MadeByEffectHelper : Component {};

}  // namespace

SceneObject* UIEffectHelper::CreateUIEffectGo(const std::string& path, SceneObject* parent) {
  const LocalizationManager& localization = LocalizationManager::Instance();
  SceneObject* effect =
      DResources::AllocObject(localization.NeedTranslate() ? localization.GetResTransPath(path) : path, parent);
  if (effect == nullptr) return nullptr;
  effect->GetTransform().ResetLocal();
  // A rectangle hangs on its anchors, wherever its parent's pivot is.
  if (UiRect* rect = UiRect::Of(effect)) rect->SetAnchoredPosition({});
  effect->GetOrAdd<MadeByEffectHelper>();
  return effect;
}

SceneObject* UIEffectHelper::CreateUIEffectGoById(CommonEffectID effectId, SceneObject* parent) {
  return CreateConfigured(effectId, "", parent);
}

SceneObject* UIEffectHelper::CreateUIEffectGoByIdParam(CommonEffectID effectId, SceneObject* parent, uint32_t variant) {
  // With a configured path that ends in "Glow_", variant 3 loads "Glow_3".
  return CreateConfigured(effectId, std::to_string(variant), parent);
}

SceneObject* UIEffectHelper::CreateConfigured(CommonEffectID effectId, const std::string& pathSuffix,
                                              SceneObject* parent) {
  const ResDef::CommonEffectConfig* row = CommonEffectConfigMgr::Instance().GetCommonEffectConfig(effectId);
  SceneObject* effect = row ? CreateUIEffectGo(row->EffectPath + pathSuffix, parent) : nullptr;
  // Comes after CreateUIEffectGo, which resets the local transform.
  if (effect != nullptr) effect->GetTransform().SetLocalScale(Vector3::One() * row->Scale);
  return effect;
}

void UIEffectHelper::DestroyGoUiEffect(SceneObject* effect) {
  // Null and objects without the mark are left alone, so a caller can't destroy something here
  // that was made elsewhere.
  Component* mark = effect ? effect->Get<MadeByEffectHelper>() : nullptr;
  if (mark == nullptr) return;
  SceneObject::Destroy(mark);
  QorUtil::SafeDestroy(effect, QorUtil::Detach::Yes);
}

}  // namespace TzGame
