// The best heroes of a chapter, as cards that lean side by side.
#pragma once

#include "UI/companion/QunYingLuUI.ui.h"

namespace TzGame {

class ChapterHeroes : public ChapterHeroes_tpl {
 public:
  void Fill(uint32_t chapterId);
};

}  // namespace TzGame
