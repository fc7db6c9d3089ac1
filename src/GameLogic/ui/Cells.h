// A short list whose cells are all alive at once; for a long one see RecycledCells. Spare cells are hidden and kept.
//
//   Cells<MailItem> m_rows;
//   m_rows.fill(*this, m_tfMailRoot, mails, &MailItem::RefreshData);
//   m_rows.fill(*this, m_tfMailRoot, mails, [this](MailItem& row, const Mail& mail, int index) { ... });
#pragma once

#include <functional>
#include <iterator>

#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

// A function that fills a cell takes the cell, its value and, if it likes, its index.
template <class FillCell, class Cell, class Value>
void FillOneCell(const FillCell& fillCell, Cell& cell, const Value& value, [[maybe_unused]] int index) {
  if constexpr (std::is_invocable_v<const FillCell&, Cell&, const Value&, int>) {
    std::invoke(fillCell, cell, value, index);
  } else {
    std::invoke(fillCell, cell, value);
  }
}

// The part that does not depend on the cells' class.
class CellsBase {
 public:
  // The cells in use; fewer than asked for when their template is missing or their owner has closed.
  size_t size() const { return m_owner ? m_usedCount : 0; }
  bool empty() const { return size() == 0; }

 protected:
  using Factory = UIWindowWidget* (*)(UIWindowBase& owner, const SceneObject* original, SceneObject* parent);

  void Resize(UIWindowBase& owner, SceneObject* parent, SceneObject* original, size_t count, Factory create);

  std::vector<Ref<UIWindowWidget>> m_cells;

 private:
  Ref<UIWindowBase> m_owner;
  size_t m_usedCount = 0;
};

// Cells are instances of the template named like their class, or copies of `original`, which is hidden.
template <class Cell>
class Cells : public CellsBase {
 public:
  template <class Values, class FillCell>
  void fill(UIWindowBase& owner, SceneObject* parent, const Values& values, const FillCell& fillCell,
            SceneObject* original = nullptr) {
    resize(owner, parent, std::size(values), original);
    auto value = std::begin(values);
    for (size_t i = 0; i < size(); ++i, ++value) FillOneCell(fillCell, (*this)[i], *value, static_cast<int>(i));
  }

  void resize(UIWindowBase& owner, SceneObject* parent, size_t count, SceneObject* original = nullptr) {
    Resize(owner, parent, original, count, &Create);
  }

  Cell& operator[](size_t index) const { return static_cast<Cell&>(*m_cells.at(index)); }

  std::vector<Cell*> all() const {
    std::vector<Cell*> cells;
    for (size_t i = 0; i < size(); ++i) cells.push_back(&(*this)[i]);
    return cells;
  }

 private:
  static UIWindowWidget* Create(UIWindowBase& owner, const SceneObject* original, SceneObject* parent) {
    return owner.CreateCell<Cell>(original, parent);
  }
};

}  // namespace TzGame
