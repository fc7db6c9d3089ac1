// The state of the home screen.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class GuideSys : public Singleton<GuideSys> {
 public:
  bool HavePassGuide() const;
  // Until there is a guide, it leads straight to the main interface.
  void GotoGuideChapter();
  void PassGuide() {}
  bool CheckIsGuideChapter(int chapterId) const { return chapterId == 0; }
  bool JustFinishGuide() const { return false; }
  void GuideOverFirstOpenMainUI() {}
};

}  // namespace TzGame
