/*
 * Stores a least and a most extent per axis beside a rectangle, and asks for a new layout when Set
 * writes them.
 */
#include "Engine/Ui/ContentLimits.h"

#include <algorithm>

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Layout.h"

namespace Engine {

void ContentLimits::Set(UiRect& rect, Axis axis, float least, float most) {
  auto& limits = rect.Object().GetOrAdd<ContentLimits>();
  On(limits.m_least, axis) = least;
  On(limits.m_most, axis) = most;
  Layout::Invalidate(rect);
}

float ContentLimits::Limit(Axis axis, float extent) const {
  // The upper limit is applied last, so it wins if least is larger than most.
  return std::min(std::max(extent, On(m_least, axis)), On(m_most, axis));
}

void ContentLimits::ListFields(Fields& fields) {
  fields("least", m_least);
  fields("most", m_most);
}

}  // namespace Engine
