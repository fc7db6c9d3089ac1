// A list or grid of any length of which only the cells in view are alive. The content of the scroll view says how they
// stand: `:v gap=16` or `:h` for a list, `:grid cols=5 gap=15,14` for five cells a row.
//
//   RecycledCells<BagItem> m_bag;
//   m_bag.fill(*this, m_scrollBag, goods, [this](BagItem& cell, const GoodsInfo& item) { ... });
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameLogic/ui/Cells.h"
#include "QorProtoBase/OrderedMap.h"

namespace Engine {
class ListItem;
class RecyclingList;
}  // namespace Engine

namespace TzGame {

// The part that does not depend on the cells' class.
class RecycledCellsBase : public RefTarget {
 public:
  size_t size() const { return m_count; }
  // Puts the row of that value at the start of the view, as far as the list's end allows.
  void scrollTo(size_t index);
  void toStart();
  // Fills the cells in view again from the values that it holds, as after a new selection.
  void refresh();

 protected:
  using Factory = UIWindowWidget* (*)(UIWindowBase& owner, SceneObject* root);
  using Filler = Delegate<void(UIWindowWidget& cell, int index)>;

  RecycledCellsBase(std::string_view cellTemplate, Factory create) : m_cellTemplate(cellTemplate), m_create(create) {}
  void Fill(UIWindowBase& owner, const ScrollHandle& view, size_t count, const Filler& fillCell);

 private:
  void Start(const ScrollHandle& view);
  int RowCount() const { return static_cast<int>((m_count + m_columns - 1) / m_columns); }
  ListItem* ProvideRow(RecyclingList& list, int rowIndex);
  std::vector<Ref<UIWindowWidget>> CreateCellsOf(SceneObject& row);

  std::string_view m_cellTemplate;
  Factory m_create;
  Ref<UIWindowBase> m_owner;
  Ref<RecyclingList> m_list;
  Filler m_fillCell;
  size_t m_count = 0;

  // In a list each row is its cell, and there is no row template.
  Ref<SceneObject> m_gridRow;
  size_t m_columns = 1;
  float m_columnGap = 0;
  OrderedMap<int, std::vector<Ref<UIWindowWidget>>> m_cellsOfItem;
};

// Cells are instances of the template named like their class. One shows many values in turn, so filling sets all of it.
template <class Cell>
class RecycledCells : public RecycledCellsBase {
 public:
  RecycledCells() : RecycledCellsBase(Cell::kClassName, &Create) {}

  // Keeps its own copy of the values and of the function, and the place to which the player has scrolled.
  template <class Values, class FillCell>
  void fill(UIWindowBase& owner, const ScrollHandle& view, const Values& values, FillCell fillCell) {
    using Value = std::remove_cvref_t<decltype(*std::begin(values))>;
    Fill(owner, view, std::size(values),
         [kept = std::vector<Value>(std::begin(values), std::end(values)), fillCell](UIWindowWidget& cell, int index) {
           FillOneCell(fillCell, static_cast<Cell&>(cell), kept[static_cast<size_t>(index)], index);
         });
  }

 private:
  static UIWindowWidget* Create(UIWindowBase& owner, SceneObject* root) { return owner.CreateWidget<Cell>(root); }
};

}  // namespace TzGame
