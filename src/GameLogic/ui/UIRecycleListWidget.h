// A long list with rows of several kinds; for one kind RecycledCells is shorter. It is created on the object that has
// the RecyclingList.
//
//   m_list = CreateWidget<UIRecycleListWidget<RankRow>>(m_scrollRanks);
//   m_list->fill(m_ranks.size(), [this](RankRow& row, int index) { row.SetRank(m_ranks[index]); });
#pragma once

#include "GameLogic/ui/UILoopItemWidget.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

template <class Row>
class UIRecycleListWidget : public UIWindowWidget {
 public:
  // A free row or a new one, for the list's row provider to fill; null when there is no such template.
  Row* CreateItem() { return CreateItem(Row::kClassName); }
  Row* CreateItem(std::string_view templateName) { return RowOn(LoopRectView->NewListViewItem(templateName)); }
  Row* CreateItem(SceneObject* rowTemplate) { return RowOn(LoopRectView->NewListViewItem(rowTemplate)); }

  // For a list with one kind of row: shows `count` of them from the start, and asks for each as it comes into view.
  void fill(size_t count, const Delegate<void(Row&, int index)>& fillRow) {
    const auto provide = [this, fillRow](RecyclingList&, int index) -> ListItem* {
      Row* row = CreateItem();
      if (row == nullptr) return nullptr;
      row->UpdateItem(index);
      fillRow(*row, index);
      return row->LoopItem;
    };
    LoopRectView->InitListView(static_cast<int>(count), {this, provide});
  }

  // All rows made so far, in order of creation.
  std::vector<Row*> GetItemList() const {
    std::vector<Row*> rows;
    for (const auto& [itemId, row] : m_itemCache) {
      if (row) rows.push_back(row);
    }
    return rows;
  }
  size_t GetItemCount() const { return GetItemList().size(); }

  Ref<RecyclingList> LoopRectView;

 protected:
  void BindMemberProperty() override { LoopRectView = m_root->GetOrAdd<RecyclingList>(); }

 private:
  Row* RowOn(ListItem* item) {
    if (item == nullptr) return nullptr;
    Ref<Row>& row = m_itemCache[item->ItemId()];
    if (!row) row = CreateWidget<Row>(&item->Object());
    if (row) row->LoopItem = item;
    return row;
  }

  OrderedMap<int, Ref<Row>> m_itemCache;
};

}  // namespace TzGame
