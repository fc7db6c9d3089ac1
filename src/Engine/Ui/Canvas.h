// Only what lies below a canvas is drawn and takes taps: by the canvases' orders first, then in the tree's order.
#pragma once

#include <vector>

#include "Engine/Ui/Screen.h"
#include "Engine/Ui/UiRect.h"

namespace Engine {

class Canvas : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "Canvas";

  // The enabled ones that have no enabled canvas above them, oldest first.
  static std::vector<Canvas*> Roots();

  // Absolute. Below another canvas it counts only while the sorting is overridden.
  int SortingOrder() const { return m_sortingOrder; }
  void SetSortingOrder(int order) { m_sortingOrder = order; }
  bool OverridesSorting() const { return m_overridesSorting; }
  void SetOverridesSorting(bool overrides) { m_overridesSorting = overrides; }

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  bool IsRoot() const;

  int m_sortingOrder = 0;
  bool m_overridesSorting = false;
  float m_planeDistance = 100;
};

// Scales its rectangle so that the screen shows all of the design. On a screen that is wider it stays as wide as the
// design, in the middle; what ends at an edge of it is drawn, and takes taps, up to the screen's.
class CanvasScaler : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "CanvasScaler";

  // Follows a change of the screen's size.
  void Apply();

  void OnEnabled() override { Apply(); }
};

// Makes its rectangle taller by the screen's notch or, if that stretches, lets it begin below the notch.
class NotchPadding : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "NotchPadding";

  // Follows a change of the notch or of the screen's size.
  void Apply();

  void ListFields(Fields& fields) override;
  void OnEnabled() override { Apply(); }

 private:
  // What the rectangle has been given so far, in its own units.
  float m_applied = 0;
};

}  // namespace Engine
