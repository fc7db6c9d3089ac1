/*
 * Keeps a value within its range and shows it through the anchors of two parts. Code and pointer
 * both end in SetValue, which clamps, stores, redraws and then tells the listeners. Operate
 * reverses the placement that ShowValue gives the handle.
 */
#include "Engine/Ui/Slider.h"

#include <algorithm>
#include <cmath>

#include "Engine/Scene/Fields.h"

namespace Engine {

void Slider::SetValue(float value) {
  if (m_wholeNumbers) value = std::round(value);
  // A reversed range gives the minimum, where std::clamp would be undefined. Rounding comes before
  // this, so a fractional bound can still be the result.
  value = value > m_minValue ? std::min(value, std::max(m_minValue, m_maxValue)) : m_minValue;
  const bool changed = std::exchange(m_value, value) != value;
  // Needed even for an unchanged value, because SetRange may have changed its share of the range.
  ShowValue();
  if (changed) onValueChanged(value);
}

void Slider::SetRange(float min, float max) {
  m_minValue = min;
  m_maxValue = max;
  SetValue(m_value);
}

float Slider::Share() const { return m_maxValue > m_minValue ? (m_value - m_minValue) / (m_maxValue - m_minValue) : 0; }

bool Slider::Wants(PointerAction action) const {
  return m_handle && (action == PointerAction::Down || action == PointerAction::Drag);
}

void Slider::ListFields(Fields& fields) {
  Control::ListFields(fields);
  fields("value", m_value);
  fields("minValue", m_minValue);
  fields("maxValue", m_maxValue);
  fields("wholeNumbers", m_wholeNumbers);
  fields("direction", m_direction);
  fields("fill", m_fill);
  fields("handle", m_handle);
}

void Slider::ShowValue() {
  FindPart(m_fill, "Fill");
  FindPart(m_handle, "Handle");
  if (m_fill) Span(*m_fill, 0, Share());
  const float handleStart = Share() * (1 - m_handleShare);
  if (m_handle) Span(*m_handle, handleStart, handleStart + m_handleShare);
}

void Slider::Operate(PointerAction, const PointerEvent& event) {
  const UiRect* track = m_handle ? UiRect::Of(m_handle->Object().Parent()) : nullptr;
  if (!track) return;
  const float length = On(track->Size(), m_direction);
  const float along = On(track->ScreenToLocal(event.position) - track->Area().Min(), m_direction);
  // The handle takes up part of the track. With length 200 and share 0.1 the way is 180, so a
  // press at 100 gives (100 - 10) / 180 = 0.5. Presses beyond either end are clamped by SetValue.
  const float way = length * (1 - m_handleShare);
  if (way > 0) SetValue(std::lerp(m_minValue, m_maxValue, (along - length * m_handleShare / 2) / way));
}

void Slider::Span(UiRect& part, float from, float to) const {
  Vector2 min = part.AnchorMin();
  Vector2 max = part.AnchorMax();
  On(min, m_direction) = from;
  On(max, m_direction) = to;
  part.SetAnchors(min, max);
}

void Scrollbar::SetVisibleShare(float share) {
  m_handleShare = std::clamp(share, kShortestHandle, 1.0f);
  ShowValue();
}

}  // namespace Engine
