/*
 * Shows the entries that are open to the role as a scrolling row, with an arrow at each side when
 * they do not all fit. Fill chooses the entries and sizes the view, and FillArrows then works out
 * what lies out of sight on either side. Positions are counted in buttons and not in pixels;
 * Scrolled and TurnPage convert through EntryWidth. Scrolling redraws only the arrows, while a
 * change of data runs the whole Fill.
 */
#include "GameLogic/equip/gear/EquipEntryRow.h"

#include <cmath>

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/events/ISoulLogic.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/events/ITianGongUI.h"
#include "GameLogic/events/IWingUI.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {
namespace {

constexpr int kEntriesInSight = 7;

}  // namespace

void EquipFuncBtnItem::Init(const EquipEntry* entry) {
  m_imgIcon.sprite(entry->sprite);
  m_textName.text(entry->Name());
  // English has no room for it.
  m_textName.show(LocalizationManager::Instance().CurrentLanguageType() != ResLanguageType::RES_LANGUAGE_TYPE_EN);
  // The tests are run once here, so the red point is only as fresh as the last Fill.
  m_goRed.show(entry->isRed(*CurrentRole()));
  click(entry->open);
}

void EquipEntryRow::OnCreate() {
  m_btnLeft.click([this] { TurnPage(-1); });
  m_btnRight.click([this] { TurnPage(+1); });
  m_scrollViewBtns->onValueChanged += {this, [this](Vector2) { FillArrows(); }};
  // Fill hangs on the events of the systems that the table's tests read. An entry that reads a new
  // system needs that system's event in this list, or its red point goes stale.
  live([this] { Fill(); }, IFuncOpenLogic::OnFuncOpenDataChange, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerLevelChange, IActorLogicEvent::OnMainPlayerCurrencyChange,
       IBianShenUI::UpdateBianShenData, IFaBaoUI::UpdateFaBaoData, IFashionUI::UpdateFashionData,
       IHeroStateUI::HeroStateUIUpdate, IHorseLogic::OnHorseDataChange, IJingMaiUI::RefreshJingMaiData,
       ILingGenUI::UpdateLingGenData, ILingGenUI::UpdataLingQi, ILingQiUI::LingQiDataChange,
       ILingQiUI::LingZhuBagDataChange, ILongHunUI::PlayerLongHunDataChange, ILongHunUI::OnLongHunSkillDataChange,
       ILongHunUI::OnLongHunTaskDataChange, IPetUI::UpdatePetData, ISoulLogic::OnSoulDataChange,
       ISpiritUI::SpiritDataChange, ISummonUI::SummonDataChange, ISummonUI::UpdateSummonStoveData,
       ITianFuUI::UpdateTianFuData, ITianGongUI::TianGongDataChange, IWingUI::OnWingDataChange,
       IWuXingLingUI::OnWuXingLingDataChange);
}

void EquipEntryRow::Fill() {
  if (!CurrentRole()) return;
  m_shown.clear();
  for (const EquipEntry& entry : EquipEntry::All()) {
    if (entry.IsShown(*CurrentRole())) m_shown.push_back(&entry);
  }
  m_goSoon.show(m_shown.empty());
  m_funcBtns.fill(*this, m_hlayEntries, m_shown, &EquipFuncBtnItem::Init);

  // A short row stands in the middle, and leaves drags to the home screen's pages.
  const auto inSight = static_cast<float>(std::ssize(m_shown) - HiddenCount());
  // The view is made as wide as the buttons in sight: 18 entries hide 11 and give a width of 7,
  // while 5 entries hide none and give 5.
  m_scrollViewBtns.rect()->SetExtent(Axis::Horizontal, inSight * EntryWidth());
  m_scrollViewBtns->SetScrolls(Axis::Horizontal, HiddenCount() > 0);
  m_btnLeft.show(HiddenCount() > 0);
  m_btnRight.show(HiddenCount() > 0);
  FillArrows();
}

void EquipEntryRow::FillArrows() {
  // With nothing hidden Fill has already put both arrows away, so there is nothing to draw.
  if (!CurrentRole() || HiddenCount() == 0) return;
  const float scrolled = Scrolled();
  bool isLeftRed = false;
  bool isRightRed = false;
  for (int place = 0; place < std::ssize(m_shown); ++place) {
    if (!m_shown[static_cast<size_t>(place)]->LightsArrow(*CurrentRole())) continue;
    // A button cut by the edge counts as in sight. Scrolled by 2.5, places 0 and 1 light the left
    // arrow and places from 10 on the right one, while 2 to 9 light neither.
    isLeftRed |= place < static_cast<int>(std::floor(scrolled));
    isRightRed |= place >= static_cast<int>(std::ceil(scrolled)) + kEntriesInSight;
  }
  m_imgLeftRed.show(isLeftRed);
  m_imgRightRed.show(isRightRed);
  m_imgLeft.grey(scrolled <= 0);
  m_imgRight.grey(scrolled >= static_cast<float>(HiddenCount()));
}

void EquipEntryRow::TurnPage(int pages) {
  // Rounds to the nearest button first, then moves by seven and stays within the row. With 11
  // hidden, paging right goes from 0 to 7 and then to 11, and paging left from there goes to 4 and
  // then to 0.
  const int first = std::clamp(static_cast<int>(std::lround(Scrolled())) + pages * kEntriesInSight, 0, HiddenCount());
  // Stops a running glide, which could otherwise carry the row on from the place set next.
  m_scrollViewBtns->StopMovement();
  m_scrollViewBtns->SetScrolled(Axis::Horizontal, static_cast<float>(first) * EntryWidth());
  FillArrows();
}

float EquipEntryRow::EntryWidth() const { return m_hlayEntries->Stride(Axis::Horizontal); }

float EquipEntryRow::Scrolled() const {
  // The offset is rounded before the division so that a tiny drift does not count. With buttons
  // 100 wide, 700.3 would give 7.003, and its ceiling of 8 would leave place 14 out of the right
  // arrow's red point.
  return std::round(m_scrollViewBtns->Scrolled(Axis::Horizontal)) / EntryWidth();
}

int EquipEntryRow::HiddenCount() const { return std::max(static_cast<int>(m_shown.size()) - kEntriesInSight, 0); }

}  // namespace TzGame
