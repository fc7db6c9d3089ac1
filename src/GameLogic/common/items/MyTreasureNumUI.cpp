/*
 * Shows the drawn numbers in a recycled list, marks the one equal to the prize number, and sizes
 * the panel before the list is filled.
 */
#include "GameLogic/common/items/MyTreasureNumUI.h"

#include <algorithm>

namespace TzGame {
namespace {

constexpr size_t kNumbersPerRow = 3;
constexpr float kRowHeight = 104;
constexpr float kMargins = 16;
constexpr float kMostRows = 4.5f;  // half a row shows that there are more

}  // namespace

void FitPanelToNumbers(const Engine::ObjectHandle& panel, const Engine::ScrollHandle& list, size_t numbers) {
  const float frame = panel.rect()->Height() - list.rect()->Height();
  // Rounds up to whole rows: 7 numbers take 3, so the list gets 16 + 3 * 104 = 328. No numbers
  // still take one row, and 20 numbers, which need 7, stop at 4.5.
  const auto rows = static_cast<float>((numbers + kNumbersPerRow - 1) / kNumbersPerRow);
  panel.rect()->SetExtent(Axis::Vertical, frame + kMargins + kRowHeight * std::clamp(rows, 1.f, kMostRows));
}

void MyTreasureNumUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void MyTreasureNumUI::Init(const net::CsDuoBaoPlayerRecordEntry& entry) {
  FitPanelToNumbers(m_rectPanel, m_scrollNumbers, entry.RandNumList.size());
  m_treasureNumItems.fill(
      *this, m_scrollNumbers, entry.RandNumList,
      [prize = int64_t{entry.AwardNum}](TreasureNumItem& cell, int number) { cell.Init(number, number == prize); });
}

}  // namespace TzGame
