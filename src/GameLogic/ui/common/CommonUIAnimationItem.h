// One entry of a window that slides to its place; see CommonUIAnimationMgr.
#pragma once

#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

// The last entry reports when it has arrived, any other a little before.
enum class EntryRank { NotLast, Last };

class CommonUIAnimationItem : public UIWindowWidget {
 public:
  // Moves it to `origin` at once. `report` is called once, with `number`.
  void SetValue(Vector3 origin, Vector3 end, EntryRank rank, const Delegate<void(int number)>& report, int number);
  virtual void StartAnimation();
  // Pops up from nothing, a little too far, and settles.
  void PlayScaleAnimation();

 private:
  static Routine Slide(Ref<CommonUIAnimationItem> entry);
  static Routine Pop(Ref<SceneObject> object);
  // Answers whether it has arrived.
  bool MoveOn(float shareOfRest);

  Vector3 m_origin;
  Vector3 m_end;
  EntryRank m_rank = EntryRank::NotLast;
  Delegate<void(int)> m_report;
  int m_number = 0;
  RoutineHandle m_slide;
};

}  // namespace TzGame
