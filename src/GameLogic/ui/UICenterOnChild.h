// Makes a scroll view settle with one child of its content in the middle, as a carousel of pages does.
#pragma once

#include "Engine/Ui/ScrollView.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

// From the viewport's centre to the centre of a child of the content, in the viewport's space.
Vector2 OffsetFromViewportCenter(const ScrollView& view, const SceneObject& child);

class UICenterOnChild : public RefTarget {
 public:
  enum class Arrive { Gliding, AtOnce };

  // A drag further than `checkThreshold` turns one page; with 0 the nearest child wins.
  void Init(ScrollView& view, float checkThreshold);
  // Told when a child is chosen.
  void SetCallback(const Delegate<void(int index)>& callback) { m_callback = callback; }
  // Told while the content moves, by hand or by itself.
  void SetOnDragCallBack(const Delegate<void(int index)>& callback) { m_onDragCallback = callback; }
  void SetElasticity(float seconds) { m_elasticity = seconds; }

  void CenterOnChild(int index, Arrive arrive);
  // After others have come beside the one that is in view, which now has this index. Nobody is told.
  void StayOnChild(int index);
  // Its owner calls it every frame.
  void Update();
  // Accepted, but without effect.
  void SetCanNotMoveId(int /*id*/) {}
  void RemoveCanNotMoveId(int /*id*/) {}

 private:
  int ChildCount() const;
  Vector2 OffsetOfChild(int index) const;
  int NearestChild() const;
  void OnStartDrag(const PointerEvent&);
  void OnDrag(const PointerEvent&);
  void OnEndDrag(const PointerEvent&);

  Ref<ScrollView> m_view;
  Ref<UiRect> m_content;
  Delegate<void(int)> m_callback;
  Delegate<void(int)> m_onDragCallback;
  float m_elasticity = 0.1f;
  float m_checkThreshold = 0;
  float m_dragStartX = 0;
  int m_target = 0;
  bool m_isMoving = false;
  Vector2 m_velocity;
};

}  // namespace TzGame
