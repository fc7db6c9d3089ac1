// Places the active children of a rectangle in a row, a column or a grid.
#pragma once

#include <vector>

#include "Engine/Ui/UiRect.h"

namespace Engine {

struct Padding {
  // The left and upper, and the right and lower one.
  Vector2 before;
  Vector2 after;
};

class LayoutGroup : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "LayoutGroup";

  Vector2 Gap() const { return m_gap; }
  void SetGap(Vector2 gap);
  const Padding& GetPadding() const { return m_padding; }
  void SetPadding(const Padding& padding);
  Alignment ChildAlignment() const { return m_alignment; }
  void SetChildAlignment(Alignment alignment);

  // From one child to the next, where all are equally large.
  float Stride(Axis axis) const { return LargestExtent(axis) + On(m_gap, axis); }
  virtual float PreferredExtent(Axis axis) const = 0;
  virtual void Arrange(Axis axis) = 0;

  void ListFields(Fields& fields) override;

 protected:
  // Valid until the next call on any group.
  const std::vector<UiRect*>& Members() const;
  float InnerExtent(Axis axis) const;
  float WithPadding(Axis axis, float extent) const { return extent + On(m_padding.before + m_padding.after, axis); }
  float GapsBetween(Axis axis, size_t count) const;
  // Where something of that extent begins when it is aligned inside the padding.
  float AlignedInset(Axis axis, float extent) const;
  // Members that stretch don't count.
  float LargestExtent(Axis axis) const;

 private:
  Vector2 m_gap;
  Padding m_padding;
  Alignment m_alignment = Alignment::UpperLeft;
};

// Children that stretch along the line share the room that the others leave; across it they fill the whole.
class LineLayout : public LayoutGroup {
 public:
  float PreferredExtent(Axis axis) const override;
  void Arrange(Axis axis) override;

 protected:
  explicit LineLayout(Axis direction) : m_direction(direction) {}

 private:
  float FixedLength() const;
  void ArrangeAlong();

  Axis m_direction;
};

class RowLayout : public LineLayout {
 public:
  static constexpr std::string_view kTypeName = "RowLayout";
  RowLayout() : LineLayout(Axis::Horizontal) {}
};

class ColumnLayout : public LineLayout {
 public:
  static constexpr std::string_view kTypeName = "ColumnLayout";
  ColumnLayout() : LineLayout(Axis::Vertical) {}
};

// Fills row after row with cells as large as the largest child.
class GridLayout : public LayoutGroup {
 public:
  static constexpr std::string_view kTypeName = "GridLayout";

  // 0 takes as many as fit.
  int Columns() const { return m_columns; }
  void SetColumns(int columns);

  float PreferredExtent(Axis axis) const override { return WithPadding(axis, BlockExtent(axis)); }
  void Arrange(Axis axis) override;
  void ListFields(Fields& fields) override;

 private:
  size_t ColumnCount() const;
  float BlockExtent(Axis axis) const;

  int m_columns = 0;
};

}  // namespace Engine
