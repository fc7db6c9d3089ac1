/*
 * Fills the cells that bag lists are made of. Equipment and materials are drawn by the shared item
 * cell, on top of which come a mark, a selection frame or a cost. Cells are recycled, so filling a
 * decompose cell also stops the spark left from its earlier item. That spark runs in two steps: an
 * effect on the cell, then, after a timer, a flight to a point in the world.
 */
#include "GameLogic/common/items/BagCells.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/pet/pets/PetItem.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/UIWindow.h"

namespace TzGame {
namespace {

constexpr float kSparkWaitSeconds = 0.25f;
constexpr float kSparkFlySeconds = 0.5f;

// The first match wins: a new piece that also fits an empty slot is marked New. The comparison
// with the worn piece is made last, when the slot check has failed.
BagEquipItem::Mark BagMarkOf(const GoodsInfo& item) {
  using enum BagEquipItem::Mark;
  if (!GoodsInfo::IsEquip(&item) || !CurrentRole()) return None;
  if (item.IsNewGoods()) return New;
  const PlayerEquipData& gear = CurrentRole()->EquipData();
  if (gear.CheckCanEquipByPos(item.EquipPos())) return FitsEmptySlot;
  return gear.CheckCanChangeEquippingEquip(&item) ? BeatsWorn : None;
}

}  // namespace

void BagEquipItem::Init(const GoodsInfo& item, ScrollView* scrollView) {
  m_itemEquip->RefreshData(item);
  m_itemEquip->SetScrollRect(scrollView);
  ShowMark(BagMarkOf(item));
}

void BagEquipItem::ShowMark(Mark mark) {
  m_goNew.show(mark == Mark::New);
  m_goCanEquip.show(mark == Mark::FitsEmptySlot);
  m_goChange.show(mark == Mark::BeatsWorn);
}

void DecomposeBagEquipItem::Init(const GoodsInfo& item, bool isSelected, ScrollView* scrollView) {
  m_itemPet->Init(nullptr);
  m_itemEquip->RefreshData(item);
  m_itemEquip->SetScrollRect(scrollView);
  m_goSelect.show(isSelected);
  DestroyIconEffect();
}

void DecomposeBagEquipItem::Init(const PetInfo& pet, bool isSelected) {
  m_itemEquip->Show(false);
  m_itemPet->Init(&pet);
  m_goSelect.show(isSelected);
  DestroyIconEffect();
}

void DecomposeBagEquipItem::ShowIconEffect(Vector3 targetPos) {
  DestroyIconEffect();
  m_iconEffect.Show(*this, m_tfEffectIcon, CommonEffectID::EffectDecomposeIcon);
  m_gameTimer = Scope().After(kSparkWaitSeconds, [this, targetPos] { FlyIconEffectTo(targetPos); }, TimeBase::Game);
}

// The timer goes first, so a flight still waiting cannot start for a cell that has been refilled,
// hidden or destroyed.
void DecomposeBagEquipItem::DestroyIconEffect() {
  GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
  m_iconEffect.Clear();
}

void DecomposeBagEquipItem::FlyIconEffectTo(Vector3 targetPos) {
  SceneObject* spark = m_iconEffect.Object();
  if (spark == nullptr) return;
  const Vector3 from = spark->GetTransform().Position();
  // Below its cell it would be cut off at the edge of the list.
  if (const UIWindow* window = OwnerWindow()) spark->SetParent(window->rootObject());
  // The position was read before the change of parent and is put back after it, so the flight
  // starts where the spark was seen.
  spark->GetTransform().SetPosition(from);
  // The share runs from 0 to 1, so at 0.5 the spark is halfway between its cell and the target.
  Tweens::Value(*spark, 0, 1, {.seconds = kSparkFlySeconds},
                [=](float share) { spark->GetTransform().SetPosition(from + (targetPos - from) * share); });
}

void WakeUpMaterialItem::Init(uint32_t itemId, const std::string& text) {
  m_itemEquip->RefreshDataByItemId(itemId, 0);
  m_itemEquip->SetTextNumState(false);
  m_textNum.text(text);
}

void WakeUpMaterialItem::Init(uint32_t itemId, bool isSelected, uint32_t needNum) {
  // Borrowed for the icon and for hiding the cell's own count; ShowCost then replaces the text.
  Init(itemId, std::string());
  m_goSelect.show(isSelected);
  ShowCost(m_textNum, ActorHelper::GetItemNum(itemId), needNum);
}

void BagPlaces::ShowBehind(size_t itemCount) {
  constexpr size_t kMostWithoutScrolling = 15;
  constexpr size_t kPlacesInSight = 35;  // on a tall screen
  // From 1 to 15 items the places are shown, at 5 columns up to three full rows. An empty bag and
  // one of 16 or more go without.
  const bool isShort = itemCount > 0 && itemCount <= kMostWithoutScrolling;
  m_gridPlaces.show(isShort);
  // The number of places does not depend on itemCount, because they lie behind the items and fill
  // the view.
  if (isShort) m_places.resize(*this, m_gridPlaces, kPlacesInSight);
}

}  // namespace TzGame
