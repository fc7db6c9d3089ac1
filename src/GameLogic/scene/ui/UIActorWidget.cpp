/*
 * Puts together the look of a player or a monster and hands it to a UIActorModel under the
 * widget's UIModelRoot. For a player, what the caller names comes first, and the gaps are filled
 * from costumes, equipment, wings and treasures. OnCreate makes the actor before it registers with
 * UIActorCameraMgr, whose refresh asks for the model's transform. Methods that go to the actor
 * therefore need OnCreate to have run, while ChangeScale and ChangeLocalPos only test the root.
 */
#include "GameLogic/scene/ui/UIActorWidget.h"

#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/GoodsInfo.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/ui/UIActorCameraMgr.h"
#include "GameLogic/scene/ui/UIActorModel.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"

namespace TzGame {
namespace {

constexpr float kModelDepth = 300;

// 0 means not given: 5 and 7 give 5, while 0 and 7 give 7. A caller therefore cannot take a thing
// off by passing 0.
uint32_t FirstGiven(uint32_t wanted, uint32_t otherwise) { return wanted != 0 ? wanted : otherwise; }

uint32_t WornEquipId(const PlayerEquipData& equipment, ResDef::EquipPosDefine position) {
  const GoodsInfoPtr worn = equipment.GetEquippedEquipDataByPos(position);
  // An item that IsEquip rejects counts as nothing worn, and its id is not read.
  return GoodsInfo::IsEquip(worn.get()) ? worn->ItemID() : 0;
}

// Costumes hide the equipment.
ActorDisplaySource Dressed(ActorDisplaySource look, const PlayerEquipData& equipment,
                           const PlayerFashionData& costumes) {
  using enum ResDef::EquipPosDefine;
  const uint32_t weaponCostume = costumes.GetWearingWeaponFashion(costumes.GetCurWearWeaponFashionType());
  // The caller's weapon goes first, then the costume, then the equipment. With none named and item
  // 31 worn, costume 52 gives 52, and no costume gives 31.
  look.m_weaponID = FirstGiven(look.m_weaponID, FirstGiven(weaponCostume, WornEquipId(equipment, EquipWeapon)));
  look.m_clothId =
      FirstGiven(look.m_clothId, FirstGiven(costumes.GetWearingClothFashion(), WornEquipId(equipment, EquipCloth)));
  look.m_equipSuitStarLv = FirstGiven(look.m_equipSuitStarLv, equipment.GetEquipSuitStarLv());
  return look;
}

ActorDisplaySource LookOf(const PlayerData& role, const ActorDisplaySource& changes) {
  ActorDisplaySource look = Dressed(changes, role.EquipData(), role.FashionData());
  // The body is the role's own even if the changes name another. Fields that neither this nor
  // Dressed fills, such as m_horseID, pass through as the caller gave them.
  look.m_bodyType = role.BodyType();
  look.m_wingID = FirstGiven(look.m_wingID, WingDataMgr::Instance().WornFashionId());
  look.m_faBaoIDLeft = FirstGiven(look.m_faBaoIDLeft, role.FaBaoData().GetFightingFaBaoIDLeft());
  look.m_faBaoIDRight = FirstGiven(look.m_faBaoIDRight, role.FaBaoData().GetFightingFaBaoIDRight());
  return look;
}

}  // namespace

void UIActorWidget::OnCreate() {
  m_modelRootTrans = FindChildComponent<Transform>("UIModelRoot");
  const Vector3 place = m_modelRootTrans->LocalPosition();
  // Only the depth is replaced; x and y stay as the layout has them.
  m_modelRootTrans->SetLocalPosition({place.x, place.y, kModelDepth});
  m_modelRootTrans->SetLocalScale(m_modelRootTrans->LocalScale() * kDefaultScale);
  m_modelRootTrans->SetLocalRotation(Quaternion::Euler({0, -180, 0}));
  CheckSortingLayer(0);

  m_uiActor = std::make_shared<UIActorModel>(m_modelRootTrans->Object());
  // Both handlers are in place before a look can be set through the widget, so the first part is
  // sorted and reported like the later ones.
  m_uiActor->Event.ModelCreated += [this](ModelType) { ResetSortingLayer(); };
  m_uiActor->Event.ModelShow += Bind<&UIActorWidget::OnModelShow>(this);
  UIActorCameraMgr::Instance().RegUIActorModel(*this);
}

void UIActorWidget::OnUpdate() { m_uiActor->Display().Update(); }

void UIActorWidget::OnDestroy() {
  if (m_uiActor) m_uiActor->Destroy();
  // The manager refreshes within this call and chooses among the remaining widgets, or clears its
  // light and caster if this was the last.
  UIActorCameraMgr::Instance().UnRegUIActorModel(*this);
}

void UIActorWidget::OnModelShow(ModelType) {
  // The sorting is settled before the caller's action runs.
  ResetSortingLayer();
  m_showModelAction();
}

void UIActorWidget::UpdateMainPlayerModel(const ActorDisplaySource& changes) {
  // Without a current role the model keeps the look it has.
  if (const PlayerData* role = DataCenterSys::Instance().CurPlayerData()) UpdatePlayerModel(LookOf(*role, changes));
}

void UIActorWidget::UpdateMainPlayerModel(const OtherPlayerData* player, const ActorDisplaySource& changes) {
  if (!player) return;
  ActorDisplaySource look = Dressed(changes, player->EquipData(), player->FashionData());
  look.m_bodyType = player->BodyType;
  // Another player's wing and treasures come from his own record; WingDataMgr, which LookOf asks,
  // is used for the current role only.
  look.m_wingID = FirstGiven(look.m_wingID, player->WingFashionID);
  look.m_faBaoIDLeft = FirstGiven(look.m_faBaoIDLeft, player->FaBaoIDLeft);
  look.m_faBaoIDRight = FirstGiven(look.m_faBaoIDRight, player->FaBaoIDRight);
  UpdatePlayerModel(look);
}

void UIActorWidget::UpdatePlayerModel(const ActorDisplaySource& look) { m_uiActor->UpdateDisplayInfo(look); }

void UIActorWidget::UpdateMonsterModel(uint32_t modelID, bool showIdle1) {
  m_uiActor->UpdateDisplayInfo(modelID, showIdle1);
}

void UIActorWidget::SetPlayerModelDazuo(uint32_t clothID) {
  const PlayerData* role = DataCenterSys::Instance().CurPlayerData();
  // Weapon and mount are cleared in Meditate, after the merge. A weapon of 0 passed in the changes
  // would be filled again from the costume or the equipment.
  if (role) m_uiActor->Meditate(LookOf(*role, {.m_clothId = clothID}));
}

void UIActorWidget::SetModelSpiritID(uint32_t spiritID) { m_uiActor->Display().DisplayInfo().SetSpiritID(spiritID); }

void UIActorWidget::ChangeScale(float scale) {
  // Replaces the scale, where OnCreate multiplies the layout's: a root laid out at 0.5 starts at
  // 100, and ChangeScale(150) makes it 150.
  if (m_modelRootTrans) m_modelRootTrans->SetLocalScale(Vector3::One() * scale);
}

void UIActorWidget::ChangeLocalPos(Vector3 position) {
  if (m_modelRootTrans) m_modelRootTrans->SetLocalPosition(position);
}

void UIActorWidget::SetActive(bool isActive) {
  // The wish is not stored, so a call made while there is no model object has no later effect.
  if (GoModel()) GoModel()->SetActive(isActive);
}

void UIActorWidget::SetInterfaceShow(ModelType type, bool isShow) { m_uiActor->SetModelShow(type, isShow); }

SceneObject* UIActorWidget::GoModel() const { return m_uiActor->GoModel(); }

Transform* UIActorWidget::GoModelTrans() const { return m_uiActor->ModelTrans(); }

SceneObject* UIActorWidget::GetModelGo(ModelType type) const { return m_uiActor->Display().GetModelGo(type); }

}  // namespace TzGame
