/*
 * Tests the full-screen window's tabs, help and close button, and how a template inserted in a
 * prefab creates its widget. The window tests bind pages first, then show the tabs, and run a
 * frame before they tap.
 */
#include "GameLogic/common/FullWindow.h"

#include "GameLogic/common/rewards/RewardItemEx.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/ui/WindowFixture.h"

namespace TzGame {
namespace {

// Starts at 3 so that page ids differ from tab positions: Skills is 4, yet its tab is the child at
// index 1.
enum class StablePage { Train = 3, Skills };

struct TrainPage : ChildPageBase {
  static constexpr std::string_view kClassName = "Pedestal";
};
struct SkillsPage : ChildPageBase {
  static constexpr std::string_view kClassName = "EmptyState";
};

using FullWindows = WindowFixture;

TEST_F(FullWindows, HaveHelpTabsAndAWayBack) {
  GameEvent::AddListener(IBattleUI::ShowRuleUI, [this](const std::string& rules) { calls.push_back(rules); });
  const Ref<FullWindow> window = UISys::Mgr().ShowWindow<FullWindow>();
  window->Pages().BindChildPage<TrainPage>(StablePage::Train, "培养", "mount_horse");
  window->Pages().BindChildPage<SkillsPage>(StablePage::Skills, "技能", "it_book");
  window->ShowTabs(StablePage::Train);
  window->ShowHelp("旧规");
  // The later help replaces the earlier, and one tap must then raise the rules once.
  window->ShowHelp("新规");
  RunFrame();

  SceneObject* secondTab = window->m_tfTabNode.object()->Children().at(1);
  TapOn(secondTab);
  EXPECT_EQ(window->Pages().CurrentChildId<StablePage>(), StablePage::Skills);
  EXPECT_TRUE(secondTab->Find("m_goSelect")->IsActive());
  EXPECT_EQ(SpriteOf(ImageHandle(secondTab->Find("m_imgIcon"))), "it_book");
  EXPECT_THAT(TextsBelow(window->m_tfTabNode), testing::ElementsAre("培养", "技能"));

  TapOn(window->m_btnRule);
  EXPECT_THAT(calls, testing::ElementsAre("新规"));
  // Showing the window again while it is open must not stack a second one: a single tap on close
  // ends it.
  UISys::Mgr().ShowWindow<FullWindow>();
  RunFrame();
  TapOn(window->m_btnClose);
  EXPECT_FALSE(window);
}

TEST_F(FullWindows, AnInsertedTemplateHasItsNodesAndOneWidget) {
  const ListRow_tpl& row = *Ground().CreateWidgetByType<ListRow_tpl>(Ground().rootObject());
  row.m_itemReward.show(false);
  // The arrow creates the widget on first use, and the node hidden just before must stay hidden.
  row.m_itemReward->ShowNum("x3");
  EXPECT_EQ(row.m_itemReward.m_textNum.text(), "x3");
  EXPECT_FALSE(row.m_itemReward.shown()) << "creating the widget must not show it";
  row.m_itemReward.show(true);
  EXPECT_TRUE(row.m_itemReward->Visible());
  // The node already holds its one widget, so asking for it as another type throws.
  EXPECT_THROW(row.m_itemReward.as<RewardItemEx>(), GameError);
}

}  // namespace
}  // namespace TzGame
