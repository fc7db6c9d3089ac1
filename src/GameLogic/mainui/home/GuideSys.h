// The guide: a new role plays chapter 0 on the client alone before it sees the home screen.
#pragma once

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class GuideSys : public Singleton<GuideSys> {
 public:
  // False without a role.
  bool HavePassGuide() const;
  // The server has confirmed the end of the guide, and the home screen has not been seen since.
  bool JustFinishGuide() const { return m_justFinishGuide; }

  int GetGuideChapterId() const { return 0; }
  bool CheckIsGuideChapter(int chapterId) const { return chapterId == GetGuideChapterId(); }

  // Where the guide's event happens; 0 while it has none.
  int GetGuideEventMapId() const;

  void GotoGuideChapter();
  // Tells the server.
  void PassGuide();
  // Called after every battle.
  void GuideOverFirstOpenMainUI();

 private:
  bool m_justFinishGuide = false;
};

}  // namespace TzGame
