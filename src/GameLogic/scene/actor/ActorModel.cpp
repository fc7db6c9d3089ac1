/*
 * Loads the object of one actor part, puts it in its place and gives it its effects. A dirty mark
 * leads to CheckDirty, which compares resource paths and starts an asynchronous load; OnLoaded
 * then swaps the objects, and Show attaches and activates the new one. ModelRules says where a
 * part hangs and how its effects behave. Most of the care goes to the body: other parts hang on
 * it, so they must be taken off before it is destroyed and attached again by a later Show.
 */
#include "GameLogic/scene/actor/ActorModel.h"

#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameLayer.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/config/ModelConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/actor/RiderSeat.h"
#include "GameLogic/scene/actor/SuitEffectReplay.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "GameLogic/scene/render/ShaderSelector.h"
#include "GameProto/ResDef/ActorEffectConfig.h"
#include "GameProto/ResDef/ModelSpecialDisplayConfig.h"
#include "GameProto/ResDef/SpiritBaseConfig.h"
#include "GameProto/ResDef/SpiritDisplayConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

using enum ModelType;

bool IsInBattle() { return BattleSys::Instance().IsInBattle(); }
bool IsForbidden(SettingTypeEnum setting) { return EffectForbiddenSys::Instance().IsTypeForbidden(setting); }

const ResDef::SpiritDisplayConfig* FindSpiritRim(uint32_t modelId, uint32_t spiritId) {
  // A row for this very pair of model and spirit wins over the spirit's own colour: with ColorID 3
  // in the pair's row and 1 in the spirit's, row 3 is used. With neither row there is no rim.
  const auto* special = Table<ResDef::ModelSpecialDisplayConfig>().Find(modelId, spiritId);
  const auto* spirit = Table<ResDef::SpiritBaseConfig>().Find(spiritId);
  if (!special && !spirit) return nullptr;
  return Table<ResDef::SpiritDisplayConfig>().Find(special ? special->ColorID : spirit->ColorID);
}

}  // namespace

ActorModel::ActorModel(ActorDisplayCmpt& display, ModelType type)
    : m_display(display), m_modelType(type), m_rules(ModelRules::Of(type)) {}

ActorModel::~ActorModel() = default;

GameActor& ActorModel::Owner() const { return m_display.OwnActor(); }

void ActorModel::CheckDirty() {
  // The mark is cleared before the work, so one that is set meanwhile survives for the next call.
  if (!std::exchange(IsDirty, false)) return;
  const std::string path(m_rules.look(m_display.DisplayInfo()).path);
  if (path.empty()) return DestroyModel();
  // This holds for a path still loading and for one that has failed, since OnLoaded keeps the path
  // in both outcomes. A broken path is thus not tried again at each mark.
  if (path == m_curResPath) return;

  // The old object stays until the new one arrives, so the part doesn't vanish during the load.
  // The new one arrives inactive and is switched on by Show, once it is in place.
  m_curResPath = path;
  m_isLoading = true;
  m_loadModelOper.Begin();
  DResources::AllocObjectAsync(
      path, [this, path](SceneObject* object) { OnLoaded(object, path); }, Owner().GoModel(), &m_loadModelOper,
      Activation::Inactive);
}

void ActorModel::OnLoaded(SceneObject* object, const std::string& path) {
  // This also clears m_curResPath, which is why the path is set again right after it.
  DestroyModel();
  m_curResPath = path;
  if (!object) return DLogger::Error("load template [{0}] failed", path);

  m_go = object;
  QorUtil::SetLayer(object, Owner().GoModel()->Layer());
  // A reused object may still have the scale of its last place.
  object->GetTransform().SetLocalScale(Vector3::One());
  m_display.ModelCreate(m_modelType);
  RefreshShaderParam();
}

void ActorModel::DestroyModel() {
  // A load under way is dropped too, so that it can't bring back a part that has just been
  // removed.
  m_loadModelOper.Cancel();
  m_isLoading = false;
  m_curResPath.clear();
  if (!m_go) return;
  m_display.BeforeModelDestroy(m_modelType);
  QorUtil::SafeDestroy(std::exchange(m_go, nullptr), QorUtil::Detach::Yes);
  // The next object comes without this controller, so ChooseAnimator must not take the path as
  // already set.
  m_currAnimPath.clear();
  m_display.ModelDestroy(m_modelType);
}

// Effects may hang on any part's points, so they all go; the next Show makes them again.
void ActorModel::OnBeforeModelDestroy(ModelType type) {
  DestroyEffects();
  m_replay.reset();
  m_seat.reset();

  // Only the loss of the body matters from here on, and only to a part that hangs on it.
  if (type != MainModelType || !m_go || m_rules.place == ModelRules::Place::Root) return;
  if (m_modelType == EffectModelType) return DestroyModel();
  // Parked inactive under the actor's root, so the object isn't destroyed along with the body.
  m_go->SetActive(false);
  m_go->SetParent(Owner().GoModel());
}

void ActorModel::Hide() {
  m_seat.reset();
  if (m_go) m_go->SetActive(false);
}

void ActorModel::Show() {
  if (!m_go) return;
  if (m_modelType == ShadowPlayerEffectType && IsForbidden(SettingTypeEnum::SpiritForbidden)) return;
  if (m_modelType == MainModelType) ChooseAnimator();

  const ModelLook look = m_rules.look(m_display.DisplayInfo());
  // Without a body the part is switched on but neither attached nor given effects.
  const bool hasBody = m_display.GetModelGo(MainModelType) != nullptr;
  // In its place first, so that its trails begin there.
  const bool isAttached = hasBody && Attach(look);
  m_go->SetActive(true);
  if (hasBody) CreateEffects(look);
  if (isAttached && m_modelType == HorseModelType) m_seat = std::make_unique<RiderSeat>(Owner());
  if (isAttached && m_modelType == EffectModelType) {
    if (!IsInBattle() && GameLayer::UIEffectLayer() >= 0) QorUtil::SetLayer(m_go, GameLayer::UIEffectLayer());
    const ResDef::ActorEffectConfig& row = *m_display.DisplayInfo().EffectCfg;
    // The old replay must end before the new one starts on the same object; assignment alone would
    // build the new one first. A gap of 2 and a play time of 3 give it a period of 5.
    m_replay.reset();
    m_replay = std::make_unique<SuitEffectReplay>(*m_go, row.EffectGapTime + row.EffectPlayTime);
  }
  Owner().Event.ModelShow(m_modelType);
}

bool ActorModel::Attach(const ModelLook& look) {
  // With no dummy named, the part goes straight under the body and keeps its own position and
  // scale; offset and scale of the look aren't applied.
  if (m_rules.place == ModelRules::Place::DummyOrBody && look.dummy.empty()) {
    m_go->SetParent(m_display.GetModelGo(MainModelType));
    return true;
  }
  Transform& transform = m_go->GetTransform();
  if (m_rules.place != ModelRules::Place::Root) {
    const Transform* dummy = m_display.ActorDummy().GetDummyPoint(look.dummy);
    // The body lacks this point: the part stays where it is, and Show then makes no seat or replay
    // for it.
    if (!dummy) return false;
    m_go->SetParent(&dummy->Object());
    // Set after the new parent, as local values are relative to it.
    transform.SetLocalPosition(look.offset);
    transform.SetLocalRotation({});
  }
  transform.SetLocalScale(Vector3::One() * look.scale);
  return true;
}

void ActorModel::ChooseAnimator() {
  const std::string path = m_display.DisplayInfo().GetAnimatorPath();
  // Weapon and mount can change the path while the body object stays, so this is checked at each
  // Show. An empty path leaves the controller alone.
  if (path.empty() || path == m_currAnimPath) return;
  m_currAnimPath = path;
  ModelConfigMgr::SetGoAnimator(*m_go, path);
}

void ActorModel::CreateEffects(const ModelLook& look) {
  // Show can run repeatedly on one object, and without this the effects would pile up.
  DestroyEffects();
  if (look.effectId == 0 || AreEffectsHidden()) return;
  if (m_rules.effects == ModelRules::Effects::OfMagicTreasure) {
    m_goEffList = ActorHelper::CreateFaBaoEffect(m_go, look.effectId);
    return;
  }
  const bool isOnRoot = m_rules.effects == ModelRules::Effects::OnPartInBattleElseOnRoot && !IsInBattle();
  m_goEffList = ActorHelper::CreateFashionKindEffectByEffID(isOnRoot ? *Owner().GoModel() : *m_go, look.effectId);
}

void ActorModel::DestroyEffects() {
  for (SceneObject* effect : std::exchange(m_goEffList, {})) QorUtil::SafeDestroy(effect, QorUtil::Detach::Yes);
}

bool ActorModel::AreEffectsHidden() const {
  using enum SettingTypeEnum;
  // The settings count in battle only; elsewhere effects are shown regardless.
  if (!IsInBattle()) return false;
  switch (m_rules.hiding) {
    case ModelRules::Hiding::Never: return false;
    case ModelRules::Hiding::FashionOrGod: return IsForbidden(FashionForbidden) || IsForbidden(GodForbidden);
    case ModelRules::Hiding::MagicWeapon: return IsForbidden(MagicWeaponForbidden);
    case ModelRules::Hiding::ByOwner: break;
  }
  // Effects that go by their owner follow the spirit setting on a shadow player and the fashion
  // setting on a player; on other actors they stay.
  if (Owner().GetActorType() == ActorType::eShadowPlayer) return IsForbidden(SpiritForbidden);
  return Owner().GetActorType() == ActorType::eGamePlayer && IsForbidden(FashionForbidden);
}

void ActorModel::OnVisibleChg(bool visible) {
  if (m_go && (m_modelType == EffectModelType || m_modelType == WingModelType)) m_go->SetActive(visible);
  if (m_modelType != EffectModelType) IsDirty = true;
}

void ActorModel::SetVisibleByType(bool visible) const {
  // Compares by order in ModelType, so a type placed after FaBaoModelTypeLeft is switched along
  // with it.
  if (m_go && m_modelType >= FaBaoModelTypeLeft) m_go->SetActive(visible);
}

void ActorModel::RefreshShaderParam() const {
  ShaderSelector* selector = Owner().GetCmpt<ShaderSelector>();
  const ActorDisplayInfo& info = m_display.DisplayInfo();
  if (!selector || info.SpiritID() == 0) return;
  const ResDef::SpiritDisplayConfig* rim = FindSpiritRim(m_rules.look(info).modelId, info.SpiritID());
  if (!rim) return;

  // Brings a byte into the range 0 to 1: 51 becomes 0.2 and 255 becomes 1.
  const auto share = [](uint8_t channel) { return static_cast<float>(channel) / 255; };
  const Vector3 color{share(rim->RimColor.ColorR), share(rim->RimColor.ColorG), share(rim->RimColor.ColorB)};
  selector->SetMatValue(m_modelType, ShaderParamDefine::RayRimColor, color);
  selector->SetMatValue(m_modelType, ShaderParamDefine::RayRimRange, rim->RimRange);
  selector->SetMatValue(m_modelType, ShaderParamDefine::RayRimScale, rim->RimScale);
  selector->SetMatValue(m_modelType, ShaderParamDefine::RayAlpha, rim->Alpha);
}

}  // namespace TzGame
