/*
 * Draws a chapter as its effect or, without one, as its icon, and shows a sky behind it only where
 * a matching sprite exists.
 */
#include "GameLogic/level/select/ChapterPicture.h"

#include "Engine/Render/SpriteLibrary.h"
#include "GameProto/ResDef/ChapterConfig.h"

namespace TzGame {

void ChapterPicture::ShowSky(const ImageHandle& sky, const ResDef::ChapterConfig* chapter) {
  const std::string sprite = chapter ? chapter->IconName + "_sky" : "";
  sky.show(Engine::SpriteLibrary::Instance().Find(sprite) != nullptr);
  if (sky.shown()) sky.sprite(sprite);
}

void ChapterPicture::SetChapter(const ResDef::ChapterConfig& chapter, Look look) {
  const bool isLocked = look == Look::Locked;
  m_effect.Show(*this, m_tfEffectRoot, isLocked ? CommonEffectID::None : static_cast<CommonEffectID>(chapter.EffectId));
  // The effect has to be set before this line, which shows the icon only if the slot holds no
  // object. A locked chapter asks for no effect and has its icon greyed.
  m_imgChapterIcon.show(m_effect.Object() == nullptr);
  m_imgChapterIcon.sprite(chapter.IconName);
  m_imgChapterIcon.grey(isLocked);
}

}  // namespace TzGame
