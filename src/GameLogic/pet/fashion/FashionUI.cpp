/*
 * Runs the wardrobe from two pieces of state, the chosen type and the cloth and weapon being tried
 * on. Taps and server answers change one of them and then call Fill, which redraws tabs, figure,
 * bond button and rows from that state and the role's data. A tap on a tab leads to Choose and one
 * on a row to TryOn. Trying on sends no request; wearing goes through the row's own button.
 */
#include "GameLogic/pet/fashion/FashionUI.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"

namespace TzGame {
namespace {

using enum ResDef::FashionType;

// The last type of the weapons and of whatever else a hand may hold one day.
constexpr int kLastHandType = 13;

// Clothes first, then weapons; a further type once the table has a costume of it.
std::vector<ResDef::FashionType> WardrobeTypes() {
  // Needs a current role, which Fill has checked by the time the tabs are built.
  std::vector<ResDef::FashionType> types = {ClothFashionType};
  for (int number = 1; number <= kLastHandType; ++number) {
    const auto type = static_cast<ResDef::FashionType>(number);
    // Types up to the last known weapon get a tab even without costumes. The later ones, up to
    // number 13, are looked up and skipped while empty.
    const bool isUsed =
        type <= WeaponFashionFlyCutterType || !CurrentRole()->FashionData().GetFashionInfosByFashionType(type).empty();
    if (isUsed) types.push_back(type);
  }
  return types;
}

}  // namespace

void FashionUI::OnCreate() {
  HideModelsBeneath(*this);
  ShowCurrencies();
  m_itemStand.m_itemModel->ShowBy(IFashionUI::ShowFashionUIModel);
  m_btnYuanFen.click([] { ICommUI::ShowFashionYuanFenUI(); });
  // A costume put on through its button shows on the figure too, even if it wasn't tried on
  // before.
  AddUIEvent(IFashionUI::WearFashionSuccessResult, [this](uint32_t fashionId) { TryOn(fashionId); });
  // Clears the cloth and the weapon together, whichever of them was taken off.
  AddUIEvent(IFashionUI::UnWearFashionSuccessResult, [this] {
    m_tried = {};
    Fill();
  });
  // Unlocked functions are among the triggers because Fill decides from them whether the bond
  // button shows.
  live([this] { Fill(); }, IFashionUI::UpdateFashionData, IFashionUI::UpdateFashionYuanFenData,
       IActorLogicEvent::OnMainPlayerEquipChange, IActorLogicEvent::OnMainPlayerGoldChange,
       IActorLogicEvent::OnMainPlayerDiamondChange, IFuncOpenLogic::OnFuncOpenDataChange);
}

// A type without a costume to show leaves the list as it is.
void FashionUI::Choose(FashionType type) {
  if (FashionItem::RowsOf(type).empty()) return;
  m_type = type;
  Fill();
  // Follows Fill, so that it acts on the new rows. A change of type starts at the top; TryOn and
  // data updates don't ask for this.
  m_scrollFashion->SetScrolled(Axis::Vertical, 0);
}

void FashionUI::TryOn(uint32_t fashionId) {
  // Whatever isn't cloth goes into the weapon's place. After cloth 101 and weapon 205 both are on;
  // cloth 102 then replaces 101 and leaves the weapon.
  const bool isCloth = FashionInfo(fashionId).FashionType() == ClothFashionType;
  (isCloth ? m_tried.m_clothId : m_tried.m_weaponID) = fashionId;
  Fill();
}

void FashionUI::Fill() {
  if (!CurrentRole()) return;
  FillTabs();
  m_itemStand.m_itemModel->ShowRole(m_tried);
  m_btnYuanFen.show(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_FASHION_YUANFEN));
  m_btnYuanFen.m_goRed.show(CurrentRole()->FashionData().BYuanFenShowRed());

  // Weapon types share one place, so a weapon tried under another tab matches no row here and none
  // is marked.
  const uint32_t triedId = m_type == ClothFashionType ? m_tried.m_clothId : m_tried.m_weaponID;
  m_chooseFashionItems.fill(*this, m_scrollFashion.content(), FashionItem::RowsOf(m_type),
                            [this, triedId](FashionItem& row, const FashionInfo* fashion) {
                              row.RefreshData(fashion);
                              row.RefreshChooseState(triedId);
                              row.click([this, id = fashion->FashionID()] { TryOn(id); });
                            });
}

void FashionUI::FillTabs() {
  const PlayerFashionData& fashions = CurrentRole()->FashionData();
  // In English the tabs have no caption, and the icon moves to the centre instead.
  const bool hasCaptions =
      LocalizationManager::Instance().CurrentLanguageType() != ResLanguageType::RES_LANGUAGE_TYPE_EN;
  m_fashionTaps.fill(*this, m_tfTabNode, WardrobeTypes(), [&](DockTab& tab, FashionType type) {
    tab.SetIcon(PlayerFashionData::GetFashionTapByFashionType(type));
    tab.UpdateTabName(hasCaptions ? fashions.GetFashionTypeNameByFashionType(type) : "", CaptionWidth::AsAuthored);
    if (!hasCaptions) tab.CentreIcon();
    tab.SetState(type == m_type);
    tab.SetRedNote(fashions.CheckCanActiveByFashionType(type) || fashions.CheckCanUpStarByFashionType(type));
    tab.click([this, type] { Choose(type); });
  });
}

}  // namespace TzGame
