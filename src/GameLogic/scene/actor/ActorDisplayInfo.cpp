/*
 * Resolves the ids of a look into config rows and marks a part dirty when its id differs from the
 * stored one. The public setters fill m_source first, because the body, cloth, weapon type and
 * animator path are worked out from it. The private setters then pass their id through Change, and
 * look up the row again only if Change returns true. Row pointers and stored ids therefore move
 * together, and setting the same look twice marks nothing the second time.
 */
#include "GameLogic/scene/actor/ActorDisplayInfo.h"

#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/config/ModelConfigMgr.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/render/ShaderSelector.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/EquipStarLvSuitConfig.h"
#include "GameProto/ResDef/FaBaoBaseConfig.h"
#include "GameProto/ResDef/FashionConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/HorseFashionExConfig.h"
#include "GameProto/ResDef/ModelConfig.h"
#include "GameProto/ResDef/SpiritBaseConfig.h"
#include "GameProto/ResDef/WeaponClothModelConfig.h"
#include "GameProto/ResDef/WeaponConfig.h"
#include "GameProto/ResDef/WingFashionExConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

using ResDef::FuncIdDef;
using ResDef::RoleBodyType;
using enum ModelType;

ModelConfigMgr& Models() { return ModelConfigMgr::Instance(); }
uint32_t IdParam(FuncIdDef param) { return static_cast<uint32_t>(IntParam(param)); }

// The id 0 names nothing; any other miss is reported.
template <class Row>
const Row* RowOf(uint32_t id) {
  return id != 0 ? Table<Row>().Get(id) : nullptr;
}

template <class Row>
uint32_t ModelIdOf(uint32_t id) {
  const Row* row = RowOf<Row>(id);
  return row ? row->ModelID : 0;
}

uint32_t EquipModelId(uint32_t equipId) {
  const ResDef::EquipConfig* equip = ItemConfigMgr::Instance().GetEquipCfg(equipId);
  return equip ? equip->EquipModelID : 0;
}

// The cloth's id may also be that of a fashion itself.
bool ReplacesBody(uint32_t clothId) {
  // An equipment row with FashionID 7 leads to fashion 7; without a row, or with FashionID 0, the
  // given id itself is looked up as a fashion. A miss means ordinary cloth, so the answer is
  // false.
  const ResDef::EquipConfig* equip = ItemConfigMgr::Instance().GetEquipCfg(clothId);
  const uint32_t fashionId = equip && equip->FashionID != 0 ? static_cast<uint32_t>(equip->FashionID) : clothId;
  const auto* fashion = Table<ResDef::FashionConfig>().Find(fashionId);
  return fashion && fashion->WithModel != 0;
}

}  // namespace

void ActorDisplayInfo::SetPlayerDisplay(const ActorDisplaySource& source) {
  m_source = source;
  ResolveBodyAndCloth();
  SetWeapon(source.m_weaponID);
  SetHorse(source.m_horseID);
  SetWing(source.m_wingID);
  SetSuitEffect(source.m_equipSuitStarLv);
  SetFaBao(source.m_faBaoIDLeft, source.m_faBaoIDRight);
}

void ActorDisplayInfo::SetMonsterDisplay(uint32_t modelID) {
  // Clearing the source sets the body type to ROLE_BODY_NONE, so GetAnimatorPath returns an empty
  // path and a player's controller is not put on this body.
  m_source = {};
  SetBody(modelID);
  SetWeapon(0);
  SetCloth(0);
}

void ActorDisplayInfo::SetBianShenDisplay(uint32_t modelID) {
  SetMonsterDisplay(modelID);
  SetHorse(0);
  SetFaBao(0, 0);
  SetWing(0);
}

void ActorDisplayInfo::SetSpiritID(uint32_t spiritID) {
  if (!Change(m_spiritID, spiritID, ShadowPlayerEffectType)) return;
  // While a shadow player is being created there is no selector yet; GameShadowPlayer::OnEnterMap
  // passes the flag on later. The new id is already stored here, as the parts read it back through
  // SpiritID when they refresh.
  ShaderSelector* selector = m_ownCmpt.OwnActor().GetCmpt<ShaderSelector>();
  if (selector && spiritID != 0) selector->SetXRayShader(true);
  m_ownCmpt.RefreshShaderParam();
  const auto* spirit = RowOf<ResDef::SpiritBaseConfig>(spiritID);
  ShadowEffectConfig = spirit && spirit->EffectID != 0 ? Models().GetFashionKindEffectCfg(spirit->EffectID) : nullptr;
}

float ActorDisplayInfo::GetModelCfgHigh() const { return BodyModelConfig ? BodyModelConfig->CapsuleHeight : 0; }

const ResDef::WeaponConfig* ActorDisplayInfo::WeaponCfg() const {
  // Goes by the equipment id in the source and not by m_weaponResId, since the weapon type stands
  // in the equipment row and can't be had from a model id.
  const ResDef::EquipConfig* equip = ItemConfigMgr::Instance().GetEquipCfg(m_source.m_weaponID);
  return equip ? RowOf<ResDef::WeaponConfig>(equip->WeaponType) : nullptr;
}

std::string ActorDisplayInfo::GetAnimatorPath() const {
  const ResDef::WeaponConfig* weapon = m_source.m_bodyType != RoleBodyType::ROLE_BODY_NONE ? WeaponCfg() : nullptr;
  if (!weapon) return {};
  const bool isMale = m_source.m_bodyType == RoleBodyType::ROLE_BODY_MALE;
  const std::string& base = isMale ? weapon->MaleAnimPath : weapon->FemaleAnimPath;
  // A base path "a/b" with the mount name "c" gives "a/b_c". An empty base stays empty even with a
  // mount, so no path is made of the suffix alone.
  return base.empty() || HorseAnimName.empty() ? base : base + "_" + HorseAnimName;
}

void ActorDisplayInfo::ResolveBodyAndCloth() {
  const RoleBodyType bodyType = m_source.m_bodyType;
  const uint32_t clothId = EquipModelId(m_source.m_clothId);
  if (ReplacesBody(m_source.m_clothId)) {
    // Such a fashion is a whole body, so its model goes into the body slot and the cloth slot is
    // emptied. If the costume has no row, the body stays as it was.
    const auto* costume = Models().GetWeaponModelConfig(Models().GetPlayerModelId(bodyType, clothId));
    if (costume) SetBody(costume->ModelID);
    return SetCloth(0);
  }
  const bool isFemale = bodyType == RoleBodyType::ROLE_BODY_FEMALE;
  SetBody(IdParam(isFemale ? FuncIdDef::FemaleDefaultBodyID : FuncIdDef::MaleDefaultBodyID));
  // Cloth without an equipment model falls back to the default cloth, so a role whose body isn't
  // replaced asks for some cloth.
  SetCloth(clothId != 0 ? clothId : IdParam(FuncIdDef::DefaultClothID));
}

void ActorDisplayInfo::SetBody(uint32_t modelId) {
  if (Change(m_bodyResId, modelId, MainModelType)) BodyModelConfig = Models().GetModelConfig(modelId);
}

void ActorDisplayInfo::SetCloth(uint32_t clothId) {
  // The model depends on body type as well as cloth, so m_source must be current. Change compares
  // the resulting model id, and the same cloth on another body type can count as new.
  const uint32_t modelId = clothId != 0 ? Models().GetPlayerModelId(m_source.m_bodyType, clothId) : 0;
  if (Change(m_clothResId, modelId, ClothModelType)) ClothModelCfg = Models().GetWeaponModelConfig(modelId);
}

void ActorDisplayInfo::SetWeapon(uint32_t equipId) {
  const uint32_t modelId = EquipModelId(equipId);
  if (Change(m_weaponResId, modelId, WeaponModelType)) WeaponModelCfg = Models().GetWeaponModelConfig(modelId);
}

void ActorDisplayInfo::SetHorse(uint32_t fashionId) {
  const auto* fashion = RowOf<ResDef::HorseFashionExConfig>(fashionId);
  if (!Change(m_horseResId, fashion ? fashion->ModelID : 0, HorseModelType)) return;
  HorseModelConfig = Models().GetModelConfig(m_horseResId);
  // Without a mount or its model the name is emptied, which brings GetAnimatorPath back to the
  // path for walking.
  HorseAnimName = fashion && HorseModelConfig ? fashion->PlayerAnimName : "";
}

void ActorDisplayInfo::SetWing(uint32_t fashionId) {
  // Unlike the mount, the wing is compared by fashion id. Two fashions that share a model still
  // mark the part, but ActorModel::CheckDirty loads nothing if the path is the same.
  if (!Change(m_wingResID, fashionId, WingModelType)) return;
  WingModelCfg = Models().GetModelConfig(ModelIdOf<ResDef::WingFashionExConfig>(fashionId));
}

// A star level between two suits keeps the effect of the last.
void ActorDisplayInfo::SetSuitEffect(uint32_t starLv) {
  const auto* suit = Table<ResDef::EquipStarLvSuitConfig>().Find(starLv);
  // A missing row changes nothing, while a row with EffectID 0 takes the effect away.
  if (!suit || !Change(m_effectID, suit->EffectID, EffectModelType)) return;
  EffectCfg = m_effectID != 0 ? Models().GetActorEffectCfg(m_effectID) : nullptr;
}

void ActorDisplayInfo::SetFaBao(uint32_t leftId, uint32_t rightId) {
  if (Change(m_faBaoResIDLeft, leftId, FaBaoModelTypeLeft)) {
    FaBaoModelCfgLeft = Models().GetModelConfig(ModelIdOf<ResDef::FaBaoBaseConfig>(leftId));
  }
  if (Change(m_faBaoResIDRight, rightId, FaBaoModelTypeRight)) {
    FaBaoModelCfgRight = Models().GetModelConfig(ModelIdOf<ResDef::FaBaoBaseConfig>(rightId));
  }
}

bool ActorDisplayInfo::Change(uint32_t& stored, uint32_t id, ModelType type) {
  // The members start at 0, so setting 0 on a new actor marks nothing. The mark is made before the
  // caller has fetched the new row, so the look has to be read later, as CheckDirty does.
  if (stored == id) return false;
  stored = id;
  m_ownCmpt.SetModelDirty(type);
  return true;
}

}  // namespace TzGame
