#include "GameLogic/common/growth/UnitStrip.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// Of the template: a cell with its gap, and the margin before the first.
constexpr float kUnitPitch = 112;
constexpr float kUnitMargin = 12;
// How far a cell's marks stick out of it. A turned page begins with those of its first cell.
constexpr float kMarkMargin = 6;
constexpr int kUnitsWithoutArrows = 6;
constexpr int kUnitsPerPage = 5;

// A cell counts from when half of it is in sight at the left.
int FirstUnitInSight(const ScrollView& view) {
  return static_cast<int>(std::lround(view.Scrolled(Axis::Horizontal) / kUnitPitch));
}

void ScrollToUnit(ScrollView& view, int index) {
  view.StopMovement();
  const float distance = static_cast<float>(index) * kUnitPitch + kMarkMargin;
  view.SetScrolled(Axis::Horizontal, std::clamp(distance, 0.f, view.ScrollRange(Axis::Horizontal)));
}

}  // namespace

void UnitCell::Fill(const UnitLook& unit, bool isSelected) {
  m_imgQuality.sprite(UICommonCfg::GetItemQualityImgName(unit.isLocked ? ResDef::ColorQuality{} : unit.quality));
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
  if (FindIn(m_units, &UnitLook::id, m_selectedId) == nullptr) {
    m_selectedId = m_units.empty() ? 0 : m_units.front().id;
  }
  const bool hasPages = std::ssize(m_units) > kUnitsWithoutArrows;
  m_btnLeft.show(hasPages);
  m_btnRight.show(hasPages);
  // The view is centred, and as wide as what it shows.
  const float width = hasPages ? kUnitsPerPage * kUnitPitch + kMarkMargin
                               : static_cast<float>(m_units.size()) * kUnitPitch + kUnitMargin;
  m_scrollViewItem.rect()->SetExtent(Axis::Horizontal, width);
  Redraw();
  Layout::Rebuild(*m_hlayItem.rect());
  if (!hasPages) m_scrollViewItem.toStart();
  ShowArrowReds();
}

void UnitStrip::Redraw() {
  m_cells.fill(*this, m_hlayItem, m_units, [this](UnitCell& cell, const UnitLook& unit) {
    cell.Fill(unit, unit.id == m_selectedId);
    cell.click([this, id = unit.id] {
      m_selectedId = id;
      Redraw();
      onSelect(id);
    });
  });
}

void UnitStrip::TurnPage(int direction) {
  ScrollView& view = *m_scrollViewItem.get();
  ScrollToUnit(view, FirstUnitInSight(view) + direction * kUnitsPerPage);
}

void UnitStrip::ShowArrowReds() {
  const int first = FirstUnitInSight(*m_scrollViewItem.get());
  bool isRedBefore = false;
  bool isRedBehind = false;
  for (int i = 0; i < std::ssize(m_units); ++i) {
    isRedBefore |= m_units[i].isRed && i < first;
    isRedBehind |= m_units[i].isRed && i >= first + kUnitsPerPage;
  }
  m_goLeftRed.show(isRedBefore);
  m_goRightRed.show(isRedBehind);
}

}  // namespace TzGame
