// A short list of cells that are all alive at once. Cells that are not needed are hidden and used again later.
//
//   QorUITemplateList<BagCell> m_cells;
//   m_cells.Init(*this, m_tfContent, m_itemCell);
//   m_cells.fill(items, [](BagCell& cell, const Item& item) { cell.SetItem(item); });
#pragma once

#include <iterator>

#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

enum class ListOrder { Forward, Reverse };

template <class Cell>
class QorUITemplateList {
 public:
  QorUITemplateList() = default;
  QorUITemplateList(UIWindowBase& owner, SceneObject* parent, SceneObject* original = nullptr) {
    Init(owner, parent, original);
  }

  // Cells are copies of `original`, which is hidden, or else instances of the template named like their class.
  void Init(UIWindowBase& owner, SceneObject* parent, SceneObject* original = nullptr) {
    m_owner = owner;
    m_parent = parent;
    m_original = original;
    if (original != nullptr) original->SetActive(false);
  }

  // The cells in use; fewer than asked for when their template is missing or their owner has closed.
  size_t size() const { return m_owner ? m_validCount : 0; }
  Cell& operator[](size_t index) const { return *m_cells.at(index); }

  void AdjustNum(size_t count) {
    if (!m_owner) return;
    while (m_cells.size() < count) {
      Cell* cell = m_owner->template CreateCell<Cell>(m_original, m_parent);
      if (cell == nullptr) break;
      m_cells.emplace_back(cell);
    }
    const size_t wanted = std::min(count, m_cells.size());
    while (m_validCount < wanted) m_cells[m_validCount++]->Show(true);
    while (m_validCount > wanted) m_cells[--m_validCount]->Show(false);
  }

  // For cells that have Refresh(value); `values` holds at least `count`.
  template <class Values>
  void AdjustNum(size_t count, const Values& values, ListOrder order = ListOrder::Forward) {
    AdjustNum(count);
    for (size_t i = 0; i < size(); ++i) (*this)[i].Refresh(values[order == ListOrder::Reverse ? count - 1 - i : i]);
  }

  // One cell a value.
  template <class Values, class FillCell>
  void fill(const Values& values, FillCell fillCell) {
    AdjustNum(std::size(values));
    auto value = std::begin(values);
    for (size_t i = 0; i < size(); ++i, ++value) fillCell((*this)[i], *value);
  }

 private:
  Ref<UIWindowBase> m_owner;
  Ref<SceneObject> m_parent;
  Ref<SceneObject> m_original;
  std::vector<Ref<Cell>> m_cells;
  size_t m_validCount = 0;
};

}  // namespace TzGame
