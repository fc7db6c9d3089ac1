/*
 * Shows any number of values with only as many rows as the list asks for. Fill stores the owner,
 * count and filler; its first call goes on to Start, which reads the grid layout and starts the
 * list, and later calls only change the row count. The list then calls ProvideRow for each row it
 * needs, which creates cells for a new item and refills those of a reused one.
 */
#include "GameLogic/ui/RecycledCells.h"

#include <algorithm>

#include "Engine/Ui/RecyclingList.h"
#include "GameBase/services/DResources.h"

namespace TzGame {

void RecycledCellsBase::Fill(UIWindowBase& owner, const ScrollHandle& view, size_t count, const Filler& fillCell) {
  if (!view) return;
  m_owner = owner;
  m_count = count;
  m_fillCell = fillCell;
  if (!m_list) return Start(view);
  constexpr bool kResetPosition = false;
  m_list->SetListItemCount(RowCount(), kResetPosition);
}

void RecycledCellsBase::Start(const ScrollHandle& view) {
  if (const GridLayout* grid = view.content() ? view.content()->Get<GridLayout>() : nullptr) {
    m_columns = static_cast<size_t>(std::max(grid->Columns(), 1));
    m_columnGap = grid->Gap().x;
    UiRect& row = UiRect::Create("row", view.object());
    // Anchors and pivot at the top left make every offset in CreateCellsOf count rightwards from
    // the left edge and downwards from the top.
    row.SetAnchors({0, 1}, {0, 1});
    row.SetPivot({0, 1});
    row.SetAnchoredPosition({grid->GetPadding().before.x, 0});
    m_gridRow = row.Object();
    m_gridRow->SetActive(false);
  }
  m_list = view.object()->GetOrAdd<RecyclingList>();
  m_list->InitListView(RowCount(), Bind<&RecycledCellsBase::ProvideRow>(this));
}

void RecycledCellsBase::scrollTo(size_t index) {
  // The list counts rows, not values: with 5 columns, index 12 is in row 2.
  if (m_list) m_list->MovePanelToItemIndex(static_cast<int>(index / m_columns));
}

void RecycledCellsBase::toStart() {
  if (m_list) m_list->SetListItemCount(RowCount());
}

void RecycledCellsBase::refresh() {
  if (m_list) m_list->RefreshAllShownItem();
}

ListItem* RecycledCellsBase::ProvideRow(RecyclingList& list, int rowIndex) {
  if (!m_owner) return nullptr;
  ListItem* item = m_gridRow ? list.NewListViewItem(m_gridRow.Get()) : list.NewListViewItem(m_cellTemplate);
  if (item == nullptr) return nullptr;
  // The list hands out the same items again for other rows, so cells are created once per item id
  // and only refilled afterwards.
  if (!m_cellsOfItem.Contains(item->ItemId())) m_cellsOfItem.Add(item->ItemId(), CreateCellsOf(item->Object()));

  size_t index = static_cast<size_t>(rowIndex) * m_columns;
  for (const Ref<UIWindowWidget>& cell : m_cellsOfItem.At(item->ItemId())) {
    // The last row may be partly empty: 12 values in 5 columns make 3 rows, and the last shows
    // indexes 10 and 11 and hides its other three cells.
    if (cell) cell->Show(index < m_count);
    if (cell && index < m_count) m_fillCell(*cell, static_cast<int>(index));
    ++index;
  }
  return item;
}

std::vector<Ref<UIWindowWidget>> RecycledCellsBase::CreateCellsOf(SceneObject& row) {
  if (!m_gridRow) return {m_create(*m_owner, &row)};

  std::vector<Ref<UIWindowWidget>> cells;
  float left = 0;
  for (size_t column = 0; column < m_columns; ++column) {
    UiRect* rect = UiRect::Of(DResources::AllocObject(UIResourcePath(m_cellTemplate), &row));
    if (rect == nullptr) break;
    const Vector2 size = rect->Size();
    rect->SetAnchors({0, 1}, {0, 1});
    // Offsets the pivot so that the cell's top left corner lands at `left`: a 100 by 80 cell with
    // a centred pivot goes to (left + 50, -40).
    rect->SetAnchoredPosition({left + size.x * rect->Pivot().x, size.y * (rect->Pivot().y - 1)});
    UiRect::Of(&row)->SetSize({left + size.x, size.y});
    left += size.x + m_columnGap;
    cells.emplace_back(m_create(*m_owner, &rect->Object()));
  }
  return cells;
}

}  // namespace TzGame
