// A chapter's picture, or the effect that takes its place while the chapter is open.
#pragma once

#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/level/ChapterPicture.ui.h"

namespace ResDef {
struct ChapterConfig;
}

namespace TzGame {

class ChapterPicture : public ChapterPicture_tpl {
 public:
  enum class Look { Open, Locked };

  // The sky that the chapter's picture is painted for: the sprite of its name and "_sky". By day there is none.
  static void ShowSky(const ImageHandle& sky, const ResDef::ChapterConfig* chapter);

  void SetChapter(const ResDef::ChapterConfig& chapter, Look look);
  void SetEffectPlaying(bool isPlaying) { m_tfEffectRoot.show(isPlaying); }

 private:
  EffectSlot m_effect;
};

}  // namespace TzGame
