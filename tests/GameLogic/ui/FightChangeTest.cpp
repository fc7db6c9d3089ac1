/*
 * Checks the texts, the growth and the closing time of the window that shows a rise in fight
 * value.
 */
#include "GameLogic/ui/tips/FightChangeUI.h"
#include "WindowFixture.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

using FightChange = WindowFixture;

TEST_F(FightChange, CountsUpAndClosesTwoSecondsAfterTheFirstRise) {
  const Ref<FightChangeUI> window = UISys::Mgr().ShowWindow<FightChangeUI>();
  window->ShowFight(1200.7f, 1500.2f);
  // The difference is taken before the fractions go: 299.5 shows as +299, where whole numbers
  // would give +300.
  EXPECT_THAT(TextsBelow(window->m_textCur.object()), ElementsAre("1200", "+299"));
  RunFor(0.5);
  window->ShowFight(1500, 1600);
  RunFor(1.1);
  EXPECT_THAT(TextsBelow(window->m_textCur.object()), ElementsAre("1600"));
  EXPECT_GT(window->m_goNode->GetTransform().LocalScale().x, 1.1f);
  RunFor(0.45);
  EXPECT_FALSE(window);
}

}  // namespace
}  // namespace TzGame
