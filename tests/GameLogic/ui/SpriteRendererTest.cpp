#include "Engine/Render/SpriteRenderer.h"

#include <gtest/gtest.h>

#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/ui/TestWindows.h"
#include "GameLogic/ui/UISpriteHelper.h"

namespace TzGame {
namespace {

TEST(SpriteRenderers, TakeKnownSpritesOnlyAndAreColouredAlsoWhileHidden) {
  const TestWindows game("object TestMark\n  flag hide +SpriteRenderer sprite=dot\n");
  SceneObject& mark = *DResources::AllocObject("UI/TestMark", nullptr);
  SpriteRenderer& flag = *mark.GetBelow<SpriteRenderer>(Search::IncludeInactive);

  UISpriteHelper::SetSprite(&flag, "no_such_sprite");
  EXPECT_EQ(flag.sprite->name, "dot");
  UISpriteHelper::SetSprite(&flag, "tip");
  EXPECT_EQ(flag.sprite->name, "tip");
  DEngineUtil::SetSpriteRendererColor(mark, 0x12FF8040);
  EXPECT_EQ(flag.color.ToRgba(), 0xFF8040FFu);
}

}  // namespace
}  // namespace TzGame
