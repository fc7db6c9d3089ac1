/*
 * Notes the object's position at the end of each frame and draws the noted points as a ribbon.
 * m_points and m_times run side by side, newest first, and must keep the same length.
 */
#include "Engine/Effects/Trail.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"

namespace Engine {

void Trail::Clear() {
  m_points.clear();
  m_times.clear();
}

void Trail::Draw(EffectLayers& layers) const { DrawRibbon(layers, m_points, width * widthFactor); }

void Trail::ListFields(Fields& fields) {
  EffectRenderer::ListFields(fields);
  fields("width", width);
  fields("seconds", seconds);
  fields("widthFactor", widthFactor);
}

// After the late updates, in which what it follows may still move.
void Trail::OnEndOfFrame() {
  const double now = Clock::Now();
  // While game time stands still only the head moves; new points would never grow old and would
  // pile up.
  if (m_times.empty() || m_times.front() != now) {
    m_points.emplace(m_points.begin());
    m_times.insert(m_times.begin(), now);
  }
  m_points.front() = GetTransform().Position();
  std::erase_if(m_times, [&](double time) { return now - time > seconds; });
  // The outdated times lie at the tail, so cutting the points to the same count drops their
  // partners.
  m_points.resize(m_times.size());
}

}  // namespace Engine
