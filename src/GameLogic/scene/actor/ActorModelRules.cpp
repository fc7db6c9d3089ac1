/*
 * Maps each model part to a constant row of rules, whose look function turns the actor's display
 * info into a ModelLook. The look functions keep nothing and read the config rows that the info
 * points to at the time of the call, so asking again after a change gives the new look. A missing
 * row ends as a look with an empty path. The body and the spirit also ask whether a battle is on,
 * so the same info can give different looks inside and outside one.
 */
#include "GameLogic/scene/actor/ActorModelRules.h"

#include <array>

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/scene/actor/ActorDisplayInfo.h"
#include "GameProto/ResDef/ActorEffectConfig.h"
#include "GameProto/ResDef/FaBaoBaseConfig.h"
#include "GameProto/ResDef/FashionKindEffectConfig.h"
#include "GameProto/ResDef/ModelConfig.h"
#include "GameProto/ResDef/WeaponClothModelConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

using Info = const ActorDisplayInfo&;

// Where a treasure floats, counted from the point above the head.
constexpr float kLeftTreasureX = 0.7f;
constexpr float kRightTreasureX = -0.75f;
constexpr float kDefaultTreasureY = -2;

ModelLook LookOf(const ResDef::ModelConfig* row, std::string_view dummy = {}) {
  return row ? ModelLook{row->ModelFile, row->ModelID, row->SelfEffectID, dummy} : ModelLook{};
}

ModelLook LookOf(const ResDef::WeaponClothModelConfig* row) {
  if (!row) return {};
  return {row->ModelData.ModelFile, row->ModelID, row->ModelData.EffectID, row->ModelData.DummyPoint};
}

ModelLook BodyLook(Info info) {
  ModelLook look = LookOf(info.BodyModelConfig);
  // A ModelScale of 0 counts as unset. Then, as outside a battle, the look keeps its default scale
  // of 1.
  const bool isScaled = info.BodyModelConfig && info.BodyModelConfig->ModelScale != 0;
  if (isScaled && BattleSys::Instance().IsInBattle()) look.scale = info.BodyModelConfig->ModelScale;
  return look;
}

ModelLook SuitLook(Info info) {
  return info.EffectCfg ? ModelLook{.path = info.EffectCfg->Path, .dummy = info.EffectCfg->Dummy} : ModelLook{};
}

// The point above the head stays where it is when the actor mounts, so his treasures rise by themselves.
ModelLook TreasureLook(Info info, const ResDef::ModelConfig* row, uint32_t faBaoId, float x) {
  if (!row) return {};
  const auto* base = Table<ResDef::FaBaoBaseConfig>().Find(faBaoId);
  // An EquipUIPosY of 0 counts as unset, just like a missing row, so the treasure then hangs 2
  // below the head point. With a mount whose CapsuleHeight is 1.5 that gives y = -2 + 1.5 = -0.5.
  const float onFoot = base && base->EquipUIPosY != 0 ? base->EquipUIPosY : kDefaultTreasureY;
  const float y = onFoot + (info.HorseModelConfig ? info.HorseModelConfig->CapsuleHeight : 0);
  return {row->ModelFile, row->ModelID, faBaoId, "DM_ACTOR_S_HEAD", {x, y, 0}, row->UIScale};
}

ModelLook SpiritLook(Info info) {
  const ResDef::FashionKindEffectConfig* row = info.ShadowEffectConfig;
  if (!row) return {};
  // Only the first entry of each list is read. The scale is shared by both cases.
  if (BattleSys::Instance().IsInBattle()) return {.path = row->Path[0], .dummy = row->Dummy[0], .scale = row->Scale};
  return {.path = row->UIPath[0], .dummy = row->UIDummy[0], .scale = row->Scale};
}

}  // namespace

const ModelRules& ModelRules::Of(ModelType type) {
  // The rows stand in the order of ModelType, from MainModelType on, so a new type needs its row
  // at the same position. HorseModelType comes three after MainModelType and so takes index 3, the
  // row that reads HorseModelConfig. Static storage lets each ActorModel keep a reference to its
  // row.
  static constexpr std::array<ModelRules, 9> kRules = {{
      {BodyLook, Place::Root, Effects::OnPart, Hiding::FashionOrGod},
      {[](Info info) { return LookOf(info.WeaponModelCfg); },  //
       Place::Dummy, Effects::OnPartInBattleElseOnRoot, Hiding::ByOwner},
      {[](Info info) { return LookOf(info.ClothModelCfg); }, Place::DummyOrBody, Effects::OnPart, Hiding::ByOwner},
      {[](Info info) { return LookOf(info.HorseModelConfig); }, Place::Root, Effects::OnPart, Hiding::ByOwner},
      {SuitLook, Place::Dummy, Effects::None, Hiding::Never},
      {[](Info info) { return LookOf(info.WingModelCfg, "DM_ACTOR_WING"); },  //
       Place::Dummy, Effects::OnPart, Hiding::ByOwner},
      {[](Info info) { return TreasureLook(info, info.FaBaoModelCfgLeft, info.GetFaBaoIDLeft(), kLeftTreasureX); },
       Place::Dummy, Effects::OfMagicTreasure, Hiding::MagicWeapon},
      {[](Info info) { return TreasureLook(info, info.FaBaoModelCfgRight, info.GetFaBaoIDRight(), kRightTreasureX); },
       Place::Dummy, Effects::OfMagicTreasure, Hiding::MagicWeapon},
      {SpiritLook, Place::Dummy, Effects::None, Hiding::Never},
  }};
  // The bounds check of at() catches types that are no part: NoneModelType wraps round to a huge
  // index, and MaxModelType gives 9, one past the end.
  return kRules.at(static_cast<size_t>(type) - static_cast<size_t>(ModelType::MainModelType));
}

}  // namespace TzGame
