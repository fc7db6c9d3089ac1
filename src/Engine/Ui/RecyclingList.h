// Shows a list of any length in the scroll view beside it, keeping only the rows in and near the viewport.
#pragma once

#include <deque>
#include <map>
#include <vector>

#include "Engine/Ui/LayoutGroup.h"
#include "Engine/Ui/ScrollView.h"

namespace Engine {

// Sits on the root of each row that a list has made.
class ListItem : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "ListItem";

  // Stays with the object, whatever it shows.
  int ItemId() const { return Object().InstanceId(); }

 private:
  friend class RecyclingList;

  int m_index = -1;
  int m_templateId = 0;
};

// Rows may differ in size and template. Gap and padding come from a layout group on the content, which is switched off.
class RecyclingList : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "RecyclingList";
  // Takes an item with NewListViewItem, fills it and returns it; null ends the list before that index.
  using RowProvider = Delegate<ListItem*(RecyclingList& list, int index)>;

  // The first rows are asked for late in the frame. Any count is fine: nothing is kept per row.
  void InitListView(int itemCount, const RowProvider& provider);
  // These three ask for the rows at once while the list is active, else when it next is.
  void SetListItemCount(int itemCount, bool resetPosition = true);
  void RefreshAllShownItem();
  // Scrolls until the row begins `offset` after the viewport does, as far as the list's end allows.
  void MovePanelToItemIndex(int index, float offset = 0);

  ListItem* GetShownItemByItemIndex(int index) const;
  // Throws GameError without a scroll view that has content.
  ScrollView& GetScrollView() const;

  // A free item of that template, or a new copy. A name is that of an object below the list, or of a cell.
  ListItem* NewListViewItem(SceneObject* rowTemplate);
  ListItem* NewListViewItem(std::string_view templateName);

  void OnEndOfFrame() override { Fill(); }

 private:
  struct Row {
    float End() const { return start + extent; }

    Ref<ListItem> item;
    int index = 0;
    // From the content's upper or left edge.
    float start = 0;
    float extent = 0;
  };
  struct Anchor {
    int index = 0;
    float start = 0;
  };

  float ViewStart() const { return GetScrollView().Scrolled(m_axis); }
  float ViewEnd() const { return ViewStart() + On(GetScrollView().Viewport()->Size(), m_axis); }
  float EstimatedStart(int index) const;
  Anchor EstimatedFirstVisible() const;

  void Restart(Anchor anchor);
  void Fill();
  void FillViewport();
  void Seed();
  void Grow();
  void Settle();
  std::optional<Row> Request(int index);
  void Recycle(ListItem* item);

  RowProvider m_provider;
  int m_count = 0;
  // The count, or the first index for which the provider had no row.
  int m_end = 0;
  Axis m_axis = Axis::Vertical;
  float m_gap = 0;
  Padding m_padding;
  // From one row to the next, as the rows seen last had it.
  float m_stride = 1;

  std::deque<Row> m_rows;
  std::map<int, std::vector<Ref<ListItem>>> m_freeItemsByTemplate;
  // What the provider has taken and not yet returned as a row.
  std::vector<Ref<ListItem>> m_lentItems;
  // Set while all rows are to be asked for anew, beginning here.
  std::optional<Anchor> m_restart;
  bool m_filling = false;
};

}  // namespace Engine
