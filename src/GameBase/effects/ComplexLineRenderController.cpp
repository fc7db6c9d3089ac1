/*
 * Computes a row of points between a start and an end and hands them to the line of the same
 * object. The two ends are collected first, with their offsets added, and EndSetPoint builds the
 * whole row from them. Ends given before the start are kept, and the row is built once the line
 * exists.
 */
#include "GameBase/effects/ComplexLineRenderController.h"

#include "Engine/Math/Random.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

void ComplexLineRenderController::SetPosition(Vector3 head, Vector3 tail) {
  BeginSetPoint();
  AddPoint(head);
  AddPoint(tail);
  EndSetPoint();
}

void ComplexLineRenderController::AddPoint(Vector3 pos) {
  // The offset is added here, so a later change to it counts only for points given afterwards.
  if (m_pointsGiven == 0) m_startPoint = pos + StartPointOffset;
  if (m_pointsGiven == 1) m_endPoint = pos + EndPointOffset;
  m_pointsGiven = std::min(m_pointsGiven + 1, 2);
}

void ComplexLineRenderController::EndSetPoint() {
  if (!m_lineRender) return;
  constexpr float kShortestDistance = 0.001f;
  constexpr float kScatter = 10;
  std::vector<Vector3>& points = m_lineRender->points;
  points.clear();
  const float count = lineRenderInsideCount + static_cast<float>(LineRenderCOunt);
  // A single point would make the spacing below divide by zero. The line has already been emptied,
  // so nothing is drawn.
  if (count < 2) return;

  const Vector3 way = m_endPoint - m_startPoint;
  const Vector3 direction = way.Normalized();
  // Coinciding ends would otherwise divide by zero below.
  const float distance = std::max(way.Length(), kShortestDistance);
  for (int i = 0; i < static_cast<int>(count); ++i) {
    // The default 10 + 2 points lie distance / 11 apart, the first at 0 and the last at the full
    // distance.
    const float along = distance / (count - 1) * static_cast<float>(i);
    if (typeLine == LineType::ThreeD) {
      // Only z advances toward the end; x and y scatter around the start by up to 10 each.
      const Vector3 offset{Random::Range(-kScatter, kScatter), Random::Range(-kScatter, kScatter), direction.z * along};
      points.push_back(m_startPoint + offset);
      continue;
    }
    // The phase runs from -circlaNum to circlaNum. With Ctan and 1, the curve is 0 at both ends
    // and scaleCircla high midway; the second term adds the slope between the ends.
    const float height = CurveAt(circlaNum * (2 * along / distance - 1)) * scaleCircla + way.y * along / distance;
    const float lean = -way.y * height / distance;
    const Vector3 offset{direction.x * (along + lean), height + direction.y * lean, direction.z * (along + lean)};
    points.push_back(m_startPoint + offset);
  }
}

void ComplexLineRenderController::ListFields(Fields& fields) {
  fields("lineRenderInsideCount", lineRenderInsideCount);
  fields("LineRenderCOunt", LineRenderCOunt);
  fields("scaleCircla", scaleCircla);
  fields("circlaNum", circlaNum);
  fields("typeCurve", typeCurve);
  fields("typeLine", typeLine);
  fields("StartPointOffset", StartPointOffset);
  fields("EndPointOffset", EndPointOffset);
}

void ComplexLineRenderController::OnStart() {
  m_lineRender = Object().GetOrAdd<Line>();
  EndSetPoint();
}

// Sin, Cos and Tan are zero at whole phases, Ctan at odd ones, so such a circlaNum leaves the ends
// without added height. Tan grows without bound near half phases.
float ComplexLineRenderController::CurveAt(float phase) const {
  constexpr float kPi = std::numbers::pi_v<float>;
  switch (typeCurve) {
    case CurveType::Ctan: return std::cos(phase * kPi / 2);
    case CurveType::Cos: return std::cos((phase + 0.5f) * kPi);
    case CurveType::Tan: return std::tan(phase * kPi);
    default: return std::sin(phase * kPi);
  }
}

}  // namespace TzGame
