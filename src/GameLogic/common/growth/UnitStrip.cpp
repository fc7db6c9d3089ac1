/*
 * Keeps a row of unit cells around one chosen id and works its arrows. Fill takes the list,
 * settles the choice, draws the cells and then sizes the view from their layout. A tap changes the
 * choice, redraws and reports the id through onSelect. Arrow taps move the scroll offset, and the
 * red points on the arrows are worked out from that same offset, after a Fill and whenever the
 * view scrolls.
 */
#include "GameLogic/common/growth/UnitStrip.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

constexpr int kUnitsWithoutArrows = 6;
constexpr int kUnitsPerPage = 5;

}  // namespace

void UnitCell::Fill(const UnitLook& unit, bool isSelected) {
  m_imgQuality.sprite(UICommonCfg::GetItemQualityImgName(unit.quality));
  m_imgIcon.sprite(unit.icon);
  m_imgIcon.grey(unit.isLocked);
  m_textLv.text(unit.corner);
  m_goLock.show(unit.isLocked);
  m_goFighting.show(unit.isFighting);
  if (!unit.fightingWord.empty()) m_goFighting.m_textTag.text(unit.fightingWord);
  m_goRed.show(unit.isRed);
  m_goSelect.show(isSelected);
}

void UnitStrip::OnCreate() {
  m_btnLeft.click([this] { TurnPage(-1); });
  m_btnRight.click([this] { TurnPage(+1); });
  m_scrollViewItem->onValueChanged += {this, [this](Vector2) { ShowArrowReds(); }};
}

void UnitStrip::Fill(std::vector<UnitLook> units) {
  m_units = std::move(units);
  // An id set by Choose is tested here too. Falling back to the first unit does not call onSelect,
  // so a caller that needs the choice reads Selected after Fill.
  if (FindIn(m_units, &UnitLook::id, m_selectedId) == nullptr) {
    m_selectedId = m_units.empty() ? 0 : m_units.front().id;
  }
  // Six units still stand without arrows; with a seventh the arrows appear and the view narrows to
  // five.
  const bool hasPages = std::ssize(m_units) > kUnitsWithoutArrows;
  m_btnLeft.show(hasPages);
  m_btnRight.show(hasPages);
  Redraw();
  // The cells have just changed, so the layout is rebuilt before its width is read below.
  Layout::Rebuild(*m_hlayItem.rect());
  // The view is centred, and as wide as what it shows.
  const float width = hasPages ? kUnitsPerPage * Pitch() + MarkMargin() : m_hlayItem.rect()->Width();
  m_scrollViewItem.rect()->SetExtent(Axis::Horizontal, width);
  if (!hasPages) m_scrollViewItem.toStart();
  ShowArrowReds();
}

void UnitStrip::Redraw() {
  m_cells.fill(*this, m_hlayItem, m_units, [this](UnitCell& cell, const UnitLook& unit) {
    cell.Fill(unit, unit.id == m_selectedId);
    // The id is copied into the handler, because the next Fill replaces the list that `unit`
    // refers to.
    cell.click([this, id = unit.id] {
      m_selectedId = id;
      Redraw();
      onSelect(id);
    });
  });
}

float UnitStrip::Pitch() const { return m_hlayItem->Stride(Axis::Horizontal); }

float UnitStrip::MarkMargin() const { return m_hlayItem->Gap().x / 2; }

int UnitStrip::FirstInSight() const {
  // Rounds to the nearest unit: at a pitch of 100, an offset of 140 gives 1 and 160 gives 2.
  return static_cast<int>(std::lround(m_scrollViewItem->Scrolled(Axis::Horizontal) / Pitch()));
}

void UnitStrip::TurnPage(int direction) {
  ScrollView& view = *m_scrollViewItem.get();
  view.StopMovement();
  // With unit 2 first, a turn right aims at unit 7, and a turn left at -3, which the clamp makes
  // 0.
  const float distance = static_cast<float>(FirstInSight() + direction * kUnitsPerPage) * Pitch() + MarkMargin();
  view.SetScrolled(Axis::Horizontal, std::clamp(distance, 0.f, view.ScrollRange(Axis::Horizontal)));
}

void UnitStrip::ShowArrowReds() {
  const int first = FirstInSight();
  bool isRedBefore = false;
  bool isRedBehind = false;
  for (int i = 0; i < std::ssize(m_units); ++i) {
    isRedBefore |= m_units[i].isRed && i < first;
    // With first at 2, units 2 to 6 are in sight; a red one at 1 marks the left arrow, one at 7
    // the right.
    isRedBehind |= m_units[i].isRed && i >= first + kUnitsPerPage;
  }
  m_goLeftRed.show(isRedBefore);
  m_goRightRed.show(isRedBehind);
}

}  // namespace TzGame
