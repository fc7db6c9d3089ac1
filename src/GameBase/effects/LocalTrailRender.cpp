/*
 * Adds a point whenever the followed object has moved far enough, and lets the oldest end creep
 * after it. With an anchor, points are local to this object, which is placed at the anchor each
 * frame; without one they are world positions. Changing the anchor empties the trail, since old
 * points would be in the wrong space.
 */
#include "GameBase/effects/LocalTrailRender.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

void LocalTrailRender::SetAnchorTransform(Transform* trans) {
  m_anchorTrans = trans;
  if (trans) m_anchorRotate = trans->Rotation();
  Reset();
}

void LocalTrailRender::ListFields(Fields& fields) {
  fields("objToFollow", objToFollow);
  fields("time", m_time);
  fields("distIncrement", distIncrement);
  fields("limitTrailLength", limitTrailLength);
  fields("maxPositions", maxPositions);
}

void LocalTrailRender::OnStart() {
  myLine = Object().GetOrAdd<Line>();
  Reset();
}

void LocalTrailRender::OnLateUpdate() {
  MoveToAnchor();
  if (!objToFollow) return;
  const Vector3 position = FollowedPosition();
  // Squares are compared to spare a root: 0.1 becomes 0.01.
  if ((position - m_lastPosition).SquaredLength() > distIncrement * distIncrement) AddPoint(position);
  ShortenTail();
}

void LocalTrailRender::Reset() {
  // An anchor set before the start is only remembered; OnStart then comes here again with a line.
  if (!myLine) return;
  // The space and the placement come first, because FollowedPosition depends on both.
  myLine->inWorldSpace = !m_anchorTrans;
  myLine->points.clear();
  MoveToAnchor();
  if (objToFollow) m_lastPosition = FollowedPosition();
}

void LocalTrailRender::MoveToAnchor() const {
  if (!m_anchorTrans) return;
  GetTransform().SetPosition(m_anchorTrans->Position());
  GetTransform().SetRotation(m_anchorRotate);
}

Vector3 LocalTrailRender::FollowedPosition() const {
  return myLine->inWorldSpace ? objToFollow->Position() : GetTransform().PointToLocal(objToFollow->Position());
}

void LocalTrailRender::AddPoint(Vector3 point) {
  std::vector<Vector3>& points = myLine->points;
  points.push_back(m_lastPosition = point);
  // With a limit of 10, an eleventh point gives a surplus of 1, and the oldest is erased. A
  // negative limit counts as 0.
  const ptrdiff_t surplus = std::ssize(points) - std::max(maxPositions, 0);
  if (limitTrailLength && surplus > 0) points.erase(points.begin(), points.begin() + surplus);
}

void LocalTrailRender::ShortenTail() {
  constexpr float kShortestTime = 0.00001f;
  std::vector<Vector3>& points = myLine->points;
  if (points.size() < 2) return;
  // Ten points 0.1 apart and 0.3 seconds give about 3.3 units a second. A time near zero stops the
  // tail instead of dividing by it.
  const float fadeSpeed = m_time > kShortestTime ? distIncrement * static_cast<float>(points.size()) / m_time : 0;
  const float step = fadeSpeed * Clock::Delta();
  const Vector3 way = points[1] - points[0];
  // At most one point goes per frame. Coinciding points are dropped even for a step of 0, so no
  // zero vector is normalized.
  if (way.Length() <= step) {
    points.erase(points.begin());
  } else {
    points[0] += way.Normalized() * step;
  }
}

}  // namespace TzGame
