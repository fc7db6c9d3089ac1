// A trail drawn with the line of its object. With an anchor it moves along with that, as a blade's that circles a hero.
#pragma once

#include "Engine/Effects/Line.h"
#include "Engine/Scene/Reusable.h"
#include "GameBase/services/DScriptBehaviour.h"

namespace TzGame {

class LocalTrailRender : public Component, public ILocalTrailRender, public Reusable {
 public:
  static constexpr std::string_view kTypeName = "LocalTrailRender";

  // The trail keeps the rotation that the anchor has now. Null lays it into the world.
  void SetAnchorTransform(Transform* trans) override;

  void ListFields(Fields& fields) override;
  void OnStart() override;
  void OnLateUpdate() override;
  void OnDisabled() override { Reset(); }
  void OnReturnedToPool(const SceneObject&) override { SetAnchorTransform(nullptr); }

  Ref<Transform> objToFollow;
  float m_time = 0.3f;         // the seconds in which the tail would pass all points
  float distIncrement = 0.1f;  // between two points
  bool limitTrailLength = true;
  int maxPositions = 10;

 private:
  void Reset();
  void MoveToAnchor() const;
  Vector3 FollowedPosition() const;
  void AddPoint(Vector3 point);
  void ShortenTail();

  // Its points run from the oldest to the newest.
  Ref<Line> myLine;
  Ref<Transform> m_anchorTrans;
  Quaternion m_anchorRotate;
  Vector3 m_lastPosition;
};

}  // namespace TzGame
