// A value within a range, shown by "Fill" and "Handle", each within its parent. Without a handle it is a progress bar.
#pragma once

#include "Engine/Ui/Control.h"

namespace Engine {

class Slider : public Control {
 public:
  static constexpr std::string_view kTypeName = "Slider";

  float Value() const { return m_value; }
  // Clamped to the range.
  void SetValue(float value);
  float MinValue() const { return m_minValue; }
  float MaxValue() const { return m_maxValue; }
  void SetRange(float min, float max);
  // From 0 to 1.
  float Share() const;
  // The value grows to the right or upwards.
  Axis Direction() const { return m_direction; }

  bool Wants(PointerAction action) const override;
  void ListFields(Fields& fields) override;
  void OnCreated() override { ShowValue(); }

  // Only on a real change, by the player or by code.
  Multicast<void(float value)> onValueChanged;

 protected:
  void ShowValue();

  // The handle's length as a share of its way; 0 leaves the handle the size that it was given.
  float m_handleShare = 0;

 private:
  void Operate(PointerAction action, const PointerEvent& event) override;
  void Span(UiRect& part, float from, float to) const;

  float m_value = 0;
  float m_minValue = 0;
  float m_maxValue = 1;
  bool m_wholeNumbers = false;
  Axis m_direction = Axis::Horizontal;
  Ref<UiRect> m_fill;
  Ref<UiRect> m_handle;
};

// A slider whose handle is as long as the visible share of something; a scroll view keeps one below it in step.
class Scrollbar : public Slider {
 public:
  static constexpr std::string_view kTypeName = "Scrollbar";

  Scrollbar() { m_handleShare = kShortestHandle; }

  void SetVisibleShare(float share);

 private:
  static constexpr float kShortestHandle = 0.1f;
};

}  // namespace Engine
