/*
 * Computes how large a row, a column or a grid wants to be and places its members, one axis per
 * call. PreferredExtent adds up or compares the members' sizes, and Arrange gives each member an
 * inset and an extent. Both draw on Members, whose single list is shared by all groups. The
 * setters move nothing themselves but mark the layout as due, so places change with the next pass.
 */
#include "Engine/Ui/LayoutGroup.h"

#include <algorithm>

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Layout.h"
#include "QorProtoBase/Numbers.h"

namespace Engine {

void LayoutGroup::SetGap(Vector2 gap) {
  m_gap = gap;
  Layout::Invalidate(GetRect());
}

void LayoutGroup::SetPadding(const Padding& padding) {
  m_padding = padding;
  Layout::Invalidate(GetRect());
}

void LayoutGroup::SetChildAlignment(Alignment alignment) {
  m_alignment = alignment;
  Layout::Invalidate(GetRect());
}

void LayoutGroup::ListFields(Fields& fields) {
  fields("gap", m_gap);
  fields("padding", m_padding);
  fields("alignment", m_alignment);
}

const std::vector<UiRect*>& LayoutGroup::Members() const {
  // Refilled by each call, also by those inside LargestExtent and FixedLength. A loop over it must
  // not call anything that fills it again.
  static std::vector<UiRect*> members;
  members.clear();
  for (const SceneObject* child : Object().Children()) {
    UiRect* rect = UiRect::Of(child);
    if (rect && child->IsActive() && !rect->IgnoresLayout()) members.push_back(rect);
  }
  return members;
}

float LayoutGroup::InnerExtent(Axis axis) const { return On(GetRect().Size(), axis) - WithPadding(axis, 0); }

float LayoutGroup::GapsBetween(Axis axis, size_t count) const {
  // The test also guards the subtraction: count is unsigned, and 0 - 1 would wrap to a huge
  // number. Three members with a gap of 10 give 20.
  return count > 1 ? On(m_gap, axis) * static_cast<float>(count - 1) : 0;
}

float LayoutGroup::AlignedInset(Axis axis, float extent) const {
  // With 10 of padding, 100 of inner room, an extent of 40 and a share of 0.5, it begins at 10 +
  // 60 * 0.5 = 40. Something larger than the room gets a negative remainder and sticks out.
  return On(m_padding.before, axis) + (InnerExtent(axis) - extent) * On(LeadingShare(m_alignment), axis);
}

float LayoutGroup::LargestExtent(Axis axis) const {
  float largest = 0;
  for (const UiRect* member : Members()) {
    if (!member->Stretches(axis)) largest = std::max(largest, On(member->Size(), axis));
  }
  return largest;
}

float LineLayout::PreferredExtent(Axis axis) const {
  return WithPadding(axis, axis == m_direction ? FixedLength() : LargestExtent(axis));
}

void LineLayout::Arrange(Axis axis) {
  if (axis == m_direction) return ArrangeAlong();
  for (UiRect* member : Members()) {
    const float extent = member->Stretches(axis) ? InnerExtent(axis) : On(member->Size(), axis);
    member->PlaceInParent(axis, AlignedInset(axis, extent), extent);
  }
}

float LineLayout::FixedLength() const {
  const std::vector<UiRect*>& members = Members();
  float length = GapsBetween(m_direction, members.size());
  for (const UiRect* member : members) {
    if (!member->Stretches(m_direction)) length += On(member->Size(), m_direction);
  }
  return length;
}

void LineLayout::ArrangeAlong() {
  const float fixedLength = FixedLength();
  const std::vector<UiRect*>& members = Members();
  const auto stretches = [this](const UiRect* member) { return member->Stretches(m_direction); };
  const auto stretching = static_cast<float>(std::count_if(members.begin(), members.end(), stretches));
  // Two fixed members of 50, two that stretch and gaps of 10 have a fixed length of 130. In 300
  // that leaves 170, so 85 for each stretching one. If the line is overfull, they get 0.
  const float spare = stretching > 0 ? std::max(0.0f, InnerExtent(m_direction) - fixedLength) : 0;
  float inset = AlignedInset(m_direction, fixedLength + spare);
  for (UiRect* member : members) {
    const float extent = stretches(member) ? spare / stretching : On(member->Size(), m_direction);
    member->PlaceInParent(m_direction, inset, extent);
    inset += extent + On(Gap(), m_direction);
  }
}

void GridLayout::SetColumns(int columns) {
  m_columns = columns;
  Layout::Invalidate(GetRect());
}

void GridLayout::Arrange(Axis axis) {
  const size_t columns = ColumnCount();
  const float cell = LargestExtent(axis);
  const float start = AlignedInset(axis, BlockExtent(axis));
  // Fetched after the extents are known, because computing them refills the shared list.
  const std::vector<UiRect*>& members = Members();
  for (size_t i = 0; i < members.size(); ++i) {
    // With 3 columns, the member at index 4 goes to column 1 of row 1, both counted from 0.
    const auto step = static_cast<float>(axis == Axis::Horizontal ? i % columns : i / columns);
    const float extent = members[i]->Stretches(axis) ? cell : On(members[i]->Size(), axis);
    members[i]->PlaceInParent(axis, start + step * (cell + On(Gap(), axis)), extent);
  }
}

void GridLayout::ListFields(Fields& fields) {
  LayoutGroup::ListFields(fields);
  fields("columns", m_columns);
}

size_t GridLayout::ColumnCount() const {
  if (m_columns > 0) return static_cast<size_t>(m_columns);
  // Half a unit of grace, so that rounding does not cost a column that fits exactly.
  const float room = InnerExtent(Axis::Horizontal) + Gap().x + 0.5f;
  // One gap was added to the room because n columns have only n - 1 gaps: 320 of room, cells of
  // 100 and gaps of 10 give 330.5 / 110, so 3. The result is at least 1, since callers divide by
  // it.
  return static_cast<size_t>(std::max(1, Saturate<int>(room / (LargestExtent(Axis::Horizontal) + Gap().x))));
}

float GridLayout::BlockExtent(Axis axis) const {
  const size_t columns = ColumnCount();
  const size_t members = Members().size();
  // Rows are rounded up: 7 members in 3 columns make 3 rows. Columns left empty don't count, so a
  // short single row is aligned by what it holds.
  const size_t count = axis == Axis::Horizontal ? std::min(columns, members) : (members + columns - 1) / columns;
  return static_cast<float>(count) * LargestExtent(axis) + GapsBetween(axis, count);
}

}  // namespace Engine
