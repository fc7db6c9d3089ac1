// Lets the line of its object run in an arch, in waves or wildly from one point to another.
#pragma once

#include "Engine/Effects/Line.h"
#include "GameBase/services/DScriptBehaviour.h"
#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

NAMED_ENUM(CurveType, int, Ctan, Sin, Cos, Tan);
NAMED_ENUM(LineType, int, TwoD, ThreeD);

class ComplexLineRenderController : public Component, public ILineRenderController {
 public:
  static constexpr std::string_view kTypeName = "ComplexLineRenderController";

  void SetPosition(Vector3 head, Vector3 tail) override;
  void BeginSetPoint() override { m_pointsGiven = 0; }
  // Only the first two count.
  void AddPoint(Vector3 pos) override;
  void EndSetPoint() override;

  void ListFields(Fields& fields) override;
  void OnStart() override;

  // Their sum is the number of points.
  float lineRenderInsideCount = 10;
  int LineRenderCOunt = 2;
  float scaleCircla = 1;  // the height of the curve
  float circlaNum = 1;    // more gives more waves
  CurveType typeCurve = CurveType::Ctan;
  LineType typeLine = LineType::TwoD;
  Vector3 StartPointOffset, EndPointOffset;

 private:
  float CurveAt(float phase) const;

  // Null until it has started.
  Ref<Line> m_lineRender;
  Vector3 m_startPoint, m_endPoint;
  int m_pointsGiven = 0;
};

}  // namespace TzGame
