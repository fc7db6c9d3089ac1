// Lets the line of its object run through given points, or between two transforms.
#pragma once

#include "Engine/Effects/Line.h"
#include "Engine/Scene/Reusable.h"
#include "GameBase/services/DScriptBehaviour.h"

namespace TzGame {

class LineRenderController : public Component, public ILineRenderController, public Reusable {
 public:
  static constexpr std::string_view kTypeName = "LineRenderController";

  void SetPosition(Vector3 head, Vector3 tail) override;
  // The line itself goes on showing its former points until EndSetPoint.
  void BeginSetPoint() override { m_listPoint.clear(); }
  void AddPoint(Vector3 pos) override { m_listPoint.push_back(pos); }
  void EndSetPoint() override;

  void ListFields(Fields& fields) override;
  void OnStart() override;
  void OnLateUpdate() override;
  void OnReturnedToPool(const SceneObject&) override;

  // With only one of them set, points given by hand stay in force.
  Ref<Transform> Head, Tail;

 private:
  // Null before OnStart, and afterwards too if the object has no line, as none is added.
  Ref<Line> m_lineRender;
  // Holds points given before the start.
  std::vector<Vector3> m_listPoint;
};

}  // namespace TzGame
