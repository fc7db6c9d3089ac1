// The effects that fashions and magic treasures put on a model.
#include "BattleCore/combat/display/AvatarDefine.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/GameLayer.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/config/ModelConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"
#include "GameProto/ResDef/FaBaoBaseConfig.h"
#include "GameProto/ResDef/FaBaoEffectConfig.h"
#include "GameProto/ResDef/FashionKindEffectConfig.h"

namespace TzGame::ActorHelper {
namespace {

using Engine::SceneObject;

// Other objects of the model that happen to bear the name are no place for an effect.
SceneObject* FindDummyPoint(const SceneObject& model, const std::string& name) {
  // A name that AvatarDefine does not know gives null without a search, which CreateEffect takes
  // to mean the model's origin.
  const BattleCore::DummyPoint point = BattleCore::AvatarDefine::GetDummyPointByName(name);
  return point != BattleCore::DummyPoint::DM_NONE ? model.FindBelow(name) : nullptr;
}

// Path i goes to dummy point i; empty paths are the unused places of a row.
Effects CreateEffects(SceneObject& model, std::span<const std::string> paths, std::span<const std::string> dummyPoints,
                      float scale) {
  Effects effects;
  // Needs at least as many dummy points as paths. Skipped places still count, so path 1 keeps
  // point 1 when path 0 is empty.
  for (size_t i = 0; i < paths.size(); ++i) {
    if (paths[i].empty()) continue;
    // An effect that could not be made is dropped, so the result may be shorter than the row.
    if (SceneObject* effect = CreateEffect(model, paths[i], scale, dummyPoints[i])) effects.push_back(effect);
  }
  return effects;
}

}  // namespace

Effects CreateFashionKindEffectByEffID(SceneObject& model, uint32_t effectId) {
  const ResDef::FashionKindEffectConfig* config = ModelConfigMgr::Instance().GetFashionKindEffectCfg(effectId);
  if (config == nullptr) return {};
  // Battle and windows have their own paths and dummy points, but share one scale.
  if (BattleSys::Instance().IsInBattle()) return CreateEffects(model, config->Path, config->Dummy, config->Scale);
  return CreateEffects(model, config->UIPath, config->UIDummy, config->Scale);
}

Effects CreateFaBaoEffect(SceneObject* faBao, uint32_t faBaoId) {
  // Two lookups: the treasure's base row names the effect row through EffectID.
  const ResDef::FaBaoBaseConfig* base = FaBaoConfigMgr::Instance().GetFaBaoBaseConfig(faBaoId);
  if (base == nullptr || faBao == nullptr) return {};
  const ResDef::FaBaoEffectConfig* config = ModelConfigMgr::Instance().GetFabaoEffectCfg(base->EffectID);
  return config != nullptr ? CreateEffects(*faBao, config->Path, config->Dummy, config->Scale) : Effects();
}

SceneObject* CreateEffect(SceneObject& model, const std::string& path, float scale, const std::string& dummyPoint) {
  // Looked up before the effect joins the model, so that an object inside the effect cannot be
  // found by the same name.
  SceneObject* point = FindDummyPoint(model, dummyPoint);
  SceneObject* effect = DResources::AllocObject(path, &model);
  if (effect == nullptr) return nullptr;

  effect->SetActive(true);
  // Outside battle the effect moves to the UI effect layer, unless that is negative and so not
  // set.
  const bool keepsModelLayer = BattleSys::Instance().IsInBattle() || GameLayer::UIEffectLayer() < 0;
  QorUtil::SetLayer(effect, keepsModelLayer ? model.Layer() : GameLayer::UIEffectLayer());
  if (point != nullptr) effect->SetParent(point);
  // Local values are relative to the parent, so the reset waits until the parent is final. The
  // scale follows, as a later reset would undo it.
  effect->GetTransform().ResetLocal();
  effect->GetTransform().SetLocalScale(Engine::Vector3::One() * scale);
  return effect;
}

}  // namespace TzGame::ActorHelper
