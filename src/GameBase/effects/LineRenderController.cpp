/*
 * Collects points in a list of its own and copies them to the line in EndSetPoint. When both
 * transforms are set, their positions replace the list in each late update.
 */
#include "GameBase/effects/LineRenderController.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

void LineRenderController::SetPosition(Vector3 head, Vector3 tail) {
  m_listPoint = {head, tail};
  EndSetPoint();
}

void LineRenderController::EndSetPoint() {
  if (m_lineRender) m_lineRender->points = m_listPoint;
}

void LineRenderController::ListFields(Fields& fields) {
  fields("Head", Head);
  fields("Tail", Tail);
}

void LineRenderController::OnStart() {
  m_lineRender = Object().Get<Line>();
  EndSetPoint();
}

void LineRenderController::OnLateUpdate() {
  if (Head && Tail) SetPosition(Head->Position(), Tail->Position());
}

void LineRenderController::OnReturnedToPool(const SceneObject&) {
  // An empty list is passed on, so the next use doesn't begin with old points.
  BeginSetPoint();
  EndSetPoint();
}

}  // namespace TzGame
