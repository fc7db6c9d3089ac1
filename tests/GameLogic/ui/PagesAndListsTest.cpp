#include <gmock/gmock.h>

#include "Engine/Ui/Image.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Pointer.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "GameLogic/ui/TestWindows.h"
#include "GameLogic/ui/UICenterOnChild.h"
#include "GameLogic/ui/UIRecycleListWidget.h"
#include "GameLogic/ui/UIScrollScale.h"
#include "GameLogic/ui/UISpriteHelper.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

constexpr std::string_view kTemplates = R"(
window TestHost
  tabs top 0 *x70 :h
  pages tl 300,600 10x10
  face tr 0,100 50x50 #ffffff circle
  list tl 0,100 300x400 :scroll
    Viewport fill clip
      Content top 0 *x~ :v
  grid tr 0,200 320x300 :scroll
    Viewport fill clip
      Content top 0 *x~ :grid cols=3 gap=10,20 pad=4,0
  carousel bc 0,100 300x200 :scroll +ScrollView horizontal=true vertical=false
    Viewport fill clip
      Content tl 0,0 ~x200 :h
        first 300x200 #ffffff
        second 300x200 #ffffff
        third 300x200 #ffffff
page TestPageA fill
page TestPageB fill
cell TestTab 200x70
  SelectNode fill
  NoSelectNode fill
cell TestRow 300x100 #ffffff
cell TestCell 90x80
)";

struct TestHost : UIWindow {
  static constexpr std::string_view kClassName = "TestHost";
};
struct TestPageA : ChildPageBase {
  static constexpr std::string_view kClassName = "TestPageA";
  void OnPageShowed(int oldId, int newId) override { shownBy.emplace_back(oldId, newId); }
  std::vector<std::pair<int, int>> shownBy;
};
struct TestPageB : ChildPageBase {
  static constexpr std::string_view kClassName = "TestPageB";
};
struct TestTab : SwitchTabItem {
  static constexpr std::string_view kClassName = "TestTab";
};
struct TestRow : UILoopItemWidget {
  static constexpr std::string_view kClassName = "TestRow";
  void Refresh(int newValue) { value = newValue; }
  int value = 0;
};
struct TestCell : UIWindowWidget {
  static constexpr std::string_view kClassName = "TestCell";
};

class PagesAndLists : public testing::Test {
 protected:
  TestWindows game{kTemplates};
  TestHost& host = *UISys::Mgr().ShowWindow<TestHost>();
};

TEST_F(PagesAndLists, TabsCreateTheirPagesOnFirstChoiceUnlessAGuardRefuses) {
  SwitchPageMgr pages(host.FindChild("tabs"), host.FindChild("pages"), host);
  pages.BindChildPage<TestPageA>(0, "甲");
  pages.BindChildPage<TestPageB>(1, "乙");
  pages.BindChildPage<TestPageA>(2, "丙");
  std::vector<std::pair<int, int>> switches;
  pages.AddSwitchAction([&](int oldId, int newId) { switches.emplace_back(oldId, newId); });
  pages.SetShareParam(1, 42);
  bool locked = true;
  pages.CreatTab<TestTab>(0, nullptr, CaptionWidth::FitText, [&](int id) { return locked && id == 1; });
  const auto tap = [&](size_t tab) { EXPECT_EQ(Tap(*host.FindChild("tabs")->Children().at(tab)), ""); };
  const TestPageA& a = *pages.GetChildPage<TestPageA>();
  const TestPageB& b = *pages.GetChildPage<TestPageB>();

  tap(1);
  EXPECT_FALSE(b.IsCreated());
  locked = false;
  tap(1);
  EXPECT_TRUE(b.Visible() && !a.Visible());
  EXPECT_EQ(*b.ShareData2<int>(), 42);
  EXPECT_EQ(b.transform()->CenterOnScreen(), UiRect::Of(host.FindChild("pages"))->CenterOnScreen());
  tap(2);
  tap(2);
  EXPECT_THROW(pages.SwichPage(7), GameError);
  EXPECT_TRUE(a.Visible() && !b.Visible());
  EXPECT_THAT(a.shownBy, ElementsAre(std::pair(-100, 0), std::pair(1, 2)));
  EXPECT_THAT(switches, ElementsAre(std::pair(-100, 0), std::pair(0, 1), std::pair(1, 2), std::pair(2, 2)));
}

TEST_F(PagesAndLists, ALongListKeepsFewRowsAndEachTellsItsLatestIndex) {
  auto& list = *host.CreateWidget<UIRecycleListWidget<TestRow>>("list");
  std::vector<int> tapped;
  list.fill(1000, [&](TestRow& row, int index) {
    row.BindClickEvent([&](UILoopItemWidget& item) { tapped.push_back(item.EventParam1<int>()); }, index);
  });
  for (const int index : {0, 500, 990}) {
    list.LoopRectView->MovePanelToItemIndex(index);
    Frame::Step(1);
    Frame::Step();
    EXPECT_EQ(Tap(list.LoopRectView->GetShownItemByItemIndex(index)->Object()), "");
  }
  EXPECT_THAT(tapped, ElementsAre(0, 500, 990));
  EXPECT_LT(list.GetItemCount(), 10u);
}

TEST_F(PagesAndLists, ALongPressIsNoClick) {
  TestRow& row = *host.CreateWidgetByType<TestRow>("pages");
  std::string story;
  row.BindClickEventEx([&](UILoopItemWidget&) { story += "click "; });
  row.BindPressEventEx([&](UILoopItemWidget&, bool pressed) { story += pressed ? "held " : "released "; }, 0.5f);
  for (const double seconds : {0.1, 1.0}) {
    Pointer::Press(0, row.transform()->CenterOnScreen());
    TestWindows::Play(seconds);
    Pointer::Release(0, row.transform()->CenterOnScreen());
  }
  EXPECT_EQ(story, "released click held released ");
}

TEST_F(PagesAndLists, AShortListHidesWhatItDoesNotNeedAndACellAnswersOnlyItsLatestFill) {
  SceneObject* parent = host.FindChild("tabs");
  Cells<TestRow> rows;
  rows.fill(host, parent, std::vector{1, 2, 3, 4, 5}, &TestRow::Refresh);
  std::vector<int> tapped;
  for (const std::vector<int>& values : {std::vector{6}, std::vector{7, 8}}) {
    rows.fill(host, parent, values,
              [&](TestRow& row, int value) { row.click([&, value] { tapped.push_back(value); }); });
  }
  EXPECT_EQ(parent->Children().size(), 5u);
  EXPECT_EQ(std::ranges::count_if(parent->Children(), &SceneObject::IsActive), 2);
  Frame::Step();
  EXPECT_EQ(Tap(*rows[0].rootObject()), "");
  EXPECT_THAT(tapped, ElementsAre(7));
}

TEST_F(PagesAndLists, AGridRecyclesWholeRowsEndsWithAShortOneAndStaysWhereItIsScrolled) {
  const ScrollHandle view(host.FindChild("grid"));
  RecycledCells<TestCell> grid;
  std::map<int, TestCell*> cellOf;
  const auto fillWith = [&](int count) {
    cellOf.clear();
    grid.fill(host, view, std::vector<char>(count), [&](TestCell& cell, char, int index) { cellOf[index] = &cell; });
    Frame::Step();
  };
  fillWith(1000);
  EXPECT_LT(cellOf.size(), 30u);
  const Vector2 first = cellOf.at(0)->transform()->CenterOnScreen();
  EXPECT_EQ(first.x, view.rect()->CenterOnScreen().x - 160 + 4 + 45);
  EXPECT_EQ(cellOf.at(2)->transform()->CenterOnScreen().x - first.x, 2 * (90 + 10));
  EXPECT_EQ(std::abs(cellOf.at(3)->transform()->CenterOnScreen().y - first.y), 80 + 20);

  grid.scrollTo(999);
  fillWith(1000);
  EXPECT_FALSE(cellOf.contains(0));
  EXPECT_EQ(std::ranges::count_if(cellOf.at(999)->rootObject()->Parent()->Children(), &SceneObject::IsActive), 1);

  fillWith(2);
  EXPECT_TRUE(cellOf.contains(0) && cellOf.contains(1) && cellOf.size() == 2);
}

TEST_F(PagesAndLists, ACarouselTurnsAPageOnlyAfterALongDrag) {
  ScrollView& view = *host.FindChildComponent<ScrollView>("carousel");
  UICenterOnChild carousel;
  carousel.Init(view, 100);
  std::vector<int> chosen;
  carousel.SetCallback([&](int index) { chosen.push_back(index); });
  Frame::Add(Frame::Phase::Animation, Bind<&UICenterOnChild::Update>(&carousel));
  carousel.CenterOnChild(1, UICenterOnChild::Arrive::AtOnce);

  for (const auto& [drag, page] : {std::pair(60.0f, 1), {150.0f, 0}, {150.0f, 0}, {-150.0f, 1}}) {
    Drag(view.Object(), {drag, 0});
    TestWindows::Play(1.5);
    EXPECT_NEAR(view.Content()->AnchoredPosition().x, -300 * page, 1) << drag;
  }
  EXPECT_THAT(chosen, ElementsAre(1, 0, 1));

  std::vector<float> scales;
  UIScrollScale scaling;
  scaling.SetCallback([&](SceneObject&, float scale) { scales.push_back(std::round(scale * 100)); });
  scaling.Init(&view, 1, 0.6f, 600);
  EXPECT_THAT(scales, ElementsAre(80, 100, 80));
}

TEST_F(PagesAndLists, ARoundPictureStaysRoundWhenItTurnsGrey) {
  Image* face = host.FindChildComponent<Image>("face");
  UISpriteHelper::SetGray(face, true);
  Frame::Step();
  EXPECT_TRUE(face->Look().grey && face->Look().circle);
}

}  // namespace
}  // namespace TzGame
