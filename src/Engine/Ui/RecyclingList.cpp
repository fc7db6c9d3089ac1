#include "Engine/Ui/RecyclingList.h"

#include <algorithm>

#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Layout.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Numbers.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {
namespace {

// Rows are made so far outside the viewport, and kept until they are that far.
constexpr float kMakeDistance = 200;
constexpr float kKeepDistance = 300;
// Bounds the content of an endless list, and the work for rows without any extent.
constexpr int kMostRowsAhead = 10000;
constexpr size_t kMostShownRows = 512;

}  // namespace

void RecyclingList::InitListView(int itemCount, const RowProvider& provider) {
  ScrollView& view = GetScrollView();
  m_axis = view.Scrolls(Axis::Vertical) || !view.Scrolls(Axis::Horizontal) ? Axis::Vertical : Axis::Horizontal;
  UiRect& content = *view.Content();
  if (LayoutGroup* group = Layout::GroupOf(content)) {
    m_gap = On(group->Gap(), m_axis);
    m_padding = group->GetPadding();
    group->SetEnabled(false);
  }
  content.SetFollowsContent(m_axis, false);
  content.SetPivotWithoutMoving(m_axis == Axis::Vertical ? Vector2{content.Pivot().x, 1}
                                                         : Vector2{0, content.Pivot().y});
  view.SetScrolled(m_axis, 0);
  m_provider = provider;
  m_count = m_end = std::max(itemCount, 0);
  m_restart = Anchor{0, EstimatedStart(0)};
}

void RecyclingList::SetListItemCount(int itemCount, bool resetPosition) {
  m_count = std::max(itemCount, 0);
  if (resetPosition) {
    MovePanelToItemIndex(0, EstimatedStart(0));
  } else {
    RefreshAllShownItem();
  }
}

void RecyclingList::RefreshAllShownItem() {
  if (m_restart) return Restart(*m_restart);
  Restart(m_rows.empty() ? EstimatedFirstVisible() : Anchor{m_rows.front().index, m_rows.front().start});
}

void RecyclingList::MovePanelToItemIndex(int index, float offset) {
  index = std::clamp(index, 0, std::max(m_count - 1, 0));
  GetScrollView().StopMovement();
  GetScrollView().SetScrolled(m_axis, EstimatedStart(index) - offset);
  Restart({index, EstimatedStart(index)});
}

ListItem* RecyclingList::GetShownItemByItemIndex(int index) const {
  if (m_rows.empty() || index < m_rows.front().index || index > m_rows.back().index) return nullptr;
  return m_rows[static_cast<size_t>(index - m_rows.front().index)].item;
}

ScrollView& RecyclingList::GetScrollView() const {
  ScrollView* view = Object().Get<ScrollView>();
  if (!view || !view->Content()) throw GameError(Object().Path() + " is no scroll view with viewport and content");
  return *view;
}

ListItem* RecyclingList::NewListViewItem(SceneObject* rowTemplate) {
  if (!UiRect::Of(rowTemplate)) return nullptr;
  std::vector<Ref<ListItem>>& free = m_freeItemsByTemplate[rowTemplate->InstanceId()];
  std::erase_if(free, [](const Ref<ListItem>& item) { return !item; });
  if (free.empty()) {
    if (rowTemplate->IsActiveInHierarchy()) rowTemplate->SetActive(false);
    ListItem& item = rowTemplate->Copy(&GetScrollView().Content()->Object()).GetOrAdd<ListItem>();
    item.m_templateId = rowTemplate->InstanceId();
    free.emplace_back(item);
  }
  ListItem* item = free.back();
  free.pop_back();
  if (m_filling) m_lentItems.emplace_back(item);
  item->Object().SetActive(true);
  return item;
}

ListItem* RecyclingList::NewListViewItem(std::string_view templateName) {
  SceneObject* below = Object().FindBelow(templateName);
  if (below && !below->Get<ListItem>()) return NewListViewItem(below);
  return NewListViewItem(TemplateLibrary::Instance().Find("UI/" + std::string(templateName)));
}

float RecyclingList::EstimatedStart(int index) const {
  return On(m_padding.before, m_axis) + static_cast<float>(index) * m_stride;
}

RecyclingList::Anchor RecyclingList::EstimatedFirstVisible() const {
  const int index = std::max(0, Saturate<int>((ViewStart() - EstimatedStart(0)) / m_stride));
  return {index, EstimatedStart(index)};
}

void RecyclingList::Restart(Anchor anchor) {
  m_restart = anchor;
  Fill();
}

// A provider may use the list, or close its window; what it asks for is then done in the next frame, or never.
void RecyclingList::Fill() {
  if (m_filling || !m_provider || !IsActiveAndEnabled()) return;
  m_filling = true;
  const ScopeExit done([this] { m_filling = false; });
  Layout::Update();
  FillViewport();
  for (ListItem* unused : std::exchange(m_lentItems, {})) Recycle(unused);
  for (const auto& [templateId, items] : m_freeItemsByTemplate) {
    for (const Ref<ListItem>& item : items) {
      if (item) item->Object().SetActive(false);
    }
  }
}

void RecyclingList::FillViewport() {
  const bool isRestart = m_restart.has_value();
  if (isRestart) {
    m_end = m_count;
  } else if (!m_rows.empty()) {
    const bool leftBehind = m_rows.back().End() < ViewStart() - kKeepDistance && m_rows.back().index + 1 < m_end;
    const bool farAhead = m_rows.front().start > ViewEnd() + kKeepDistance && m_rows.front().index > 0;
    if (leftBehind || farAhead) m_restart = EstimatedFirstVisible();
  }
  if (m_restart) Seed();
  Grow();
  if (IsDestroyed()) return;
  Settle();

  // A list that has become shorter stands at its end at once instead of gliding there.
  ScrollView& view = GetScrollView();
  const float allowed = std::clamp(ViewStart(), 0.0f, view.ScrollRange(m_axis));
  if (!isRestart || view.IsDragged() || allowed == ViewStart()) return;
  view.SetScrolled(m_axis, allowed);
  Grow();
  if (!IsDestroyed()) Settle();
}

// Gives back all rows, last first so that each is taken again for its old place, and asks for the anchor's.
void RecyclingList::Seed() {
  const Anchor anchor = *std::exchange(m_restart, std::nullopt);
  for (; !m_rows.empty(); m_rows.pop_back()) Recycle(m_rows.back().item);
  while (m_end > 0 && m_rows.empty() && !IsDestroyed() && !m_restart) {
    const int index = std::min(anchor.index, m_end - 1);
    if (std::optional<Row> row = Request(index)) {
      row->start = anchor.start - static_cast<float>(anchor.index - index) * m_stride;
      m_rows.push_back(*row);
    }
  }
}

void RecyclingList::Grow() {
  // Once the provider has changed the count, the old one no longer says which rows there are.
  const auto mayGrow = [this] {
    return !IsDestroyed() && !m_restart && !m_rows.empty() && m_rows.size() < kMostShownRows;
  };
  if (IsDestroyed()) return;
  for (; m_rows.size() > 1 && m_rows.front().End() < ViewStart() - kKeepDistance; m_rows.pop_front()) {
    Recycle(m_rows.front().item);
  }
  for (; m_rows.size() > 1 && m_rows.back().start > ViewEnd() + kKeepDistance; m_rows.pop_back())
    Recycle(m_rows.back().item);

  while (mayGrow() && m_rows.back().index + 1 < m_end && m_rows.back().End() < ViewEnd() + kMakeDistance) {
    std::optional<Row> row = Request(m_rows.back().index + 1);
    if (!row) break;
    row->start = m_rows.back().End() + m_gap;
    m_rows.push_back(*row);
  }
  while (mayGrow() && m_rows.front().index > 0 && m_rows.front().start > ViewStart() - kMakeDistance) {
    std::optional<Row> row = Request(m_rows.front().index - 1);
    if (!row) return;
    row->start = m_rows.front().start - m_gap - row->extent;
    m_rows.push_front(*row);
  }
}

// Stacks the rows at their present sizes. The places of rows that were never seen are estimates, so the whole is moved,
// together with the view, to where the first shown row should begin.
void RecyclingList::Settle() {
  ScrollView& view = GetScrollView();
  if (m_rows.empty()) return view.Content()->SetExtent(m_axis, 0);
  const float firstStart = EstimatedStart(m_rows.front().index);
  if (firstStart != m_rows.front().start) view.SetScrolled(m_axis, ViewStart() + firstStart - m_rows.front().start);
  float start = firstStart;
  for (Row& row : m_rows) {
    if (row.item) row.extent = On(row.item->GetRect().Size(), m_axis);
    row.start = start;
    start = row.End() + m_gap;
    if (row.item) row.item->GetRect().PlaceInParent(m_axis, row.start, row.extent);
  }
  const auto rowsAhead = static_cast<float>(std::clamp(m_end - 1 - m_rows.back().index, 0, kMostRowsAhead));
  view.Content()->SetExtent(m_axis, m_rows.back().End() + rowsAhead * m_stride + On(m_padding.after, m_axis));
}

std::optional<RecyclingList::Row> RecyclingList::Request(int index) {
  // The end stands before this row until it has come, so that a provider that throws is not asked in every frame.
  const int end = std::exchange(m_end, index);
  const Ref<ListItem> item = m_provider(*this, index);
  if (!item || IsDestroyed()) return std::nullopt;
  m_end = end;
  std::erase(m_lentItems, item);
  item->m_index = index;
  Layout::Rebuild(item->GetRect());
  const float extent = On(item->GetRect().Size(), m_axis);
  m_stride = std::max(1.0f, extent + m_gap);
  return Row{item, index, 0, extent};
}

void RecyclingList::Recycle(ListItem* item) {
  if (!item) return;
  item->m_index = -1;
  m_freeItemsByTemplate[item->m_templateId].emplace_back(item);
}

}  // namespace Engine
