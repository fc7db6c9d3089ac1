/*
 * Drives a list that builds rows on request while scrolling, jumping, changing its count and
 * meeting providers that misbehave. Start hands it a provider that first calls m_onRequest, where
 * a test can hook in, then returns null from m_rowsWithData on, which ends the list. With rows 90
 * high, a gap of 10 and padding of 5, row n starts at 5+100n before scrolling, in a view 500 high.
 */
#include "Engine/Ui/RecyclingList.h"

#include <climits>

#include "Engine/Ui/Inspection.h"
#include "QorProtoBase/GameError.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

class RecyclingListTest : public testing::Test {
 protected:
  void Start(int count) {
    m_list.InitListView(count, [this](RecyclingList& list, int index) -> ListItem* {
      m_onRequest(index);
      if (index >= m_rowsWithData) return nullptr;
      ListItem* item = list.NewListViewItem("Row");
      // Every third row, from row 0 on, is 30 high and the others 140, so positions cannot be
      // worked out from one common height.
      if (m_heightsDiffer) item->GetRect().SetExtent(Axis::Vertical, index % 3 == 0 ? 30 : 140);
      return item;
    });
    StepFrames(1);
  }

  std::string PlaceOfRow(int index) {
    const ListItem* item = m_list.GetShownItemByItemIndex(index);
    return item && item->Object().IsActive() ? PlaceOf(item->GetRect()) : "not shown";
  }

  // A positive distance moves towards later rows. The 90 frames let the list come to rest, also
  // when it was pulled past an end.
  void ScrollBy(float distance, int times) {
    for (int i = 0; i < times; ++i) {
      Drag(m_list.Object(), {0, distance});
      StepFrames(1);
    }
    StepFrames(90);
  }

  SceneObject& m_window = OpenTemplate(R"(
window W
  m_scroll tl 200x500 +RecyclingList
    Viewport fill clip
      Content top *x~ :v gap=10 pad=0,5
        Row *x90)");
  // Found through m_window, so it has to be declared after it.
  RecyclingList& m_list = ComponentAt<RecyclingList>(m_window, "m_scroll");
  int m_rowsWithData = INT_MAX;
  bool m_heightsDiffer = false;
  Delegate<void(int)> m_onRequest;
};

// 50 drags of 200 move the content by 10000, exactly 100 rows, so row 100 stands where row 0
// began.
TEST_F(RecyclingListTest, AnEndlessListKeepsOnlyAFewRows) {
  Start(INT_MAX);
  EXPECT_EQ(PlaceOfRow(1), "0,105 200x90");
  ScrollBy(200, 50);
  EXPECT_EQ(PlaceOfRow(100), "0,5 200x90");
  EXPECT_EQ(PlaceOfRow(1), "not shown");
  EXPECT_LT(m_list.GetScrollView().Content()->Object().Children().size(), 16u);
}

TEST_F(RecyclingListTest, EndsWhereTheProviderHasNoRow) {
  m_rowsWithData = 12;
  Start(INT_MAX);
  ScrollBy(200, 20);
  // The last row ends 5 above the bottom: 500-5-90 = 405. When row 12 gains data, the refresh adds
  // it below the view at 505 without scrolling.
  EXPECT_EQ(PlaceOfRow(11), "0,405 200x90");

  m_rowsWithData = 13;
  m_list.RefreshAllShownItem();
  EXPECT_EQ(PlaceOfRow(12), "0,505 200x90");
}

TEST_F(RecyclingListTest, ANewCountKeepsOrResetsThePosition) {
  Start(1000);
  m_list.MovePanelToItemIndex(500, 20);
  EXPECT_EQ(PlaceOfRow(500), "0,20 200x90");
  const int itemId = m_list.GetShownItemByItemIndex(500)->ItemId();
  m_list.SetListItemCount(900, /*resetPosition=*/false);
  EXPECT_EQ(PlaceOfRow(500), "0,20 200x90");
  // The same id shows that the row was kept, not built anew.
  EXPECT_EQ(m_list.GetShownItemByItemIndex(500)->ItemId(), itemId);

  // Row 500 no longer exists, so the view falls back to the end of the eight rows.
  m_list.SetListItemCount(8, /*resetPosition=*/false);
  EXPECT_EQ(PlaceOfRow(7), "0,405 200x90");
  m_list.SetListItemCount(0);
  EXPECT_TRUE(m_list.Object().GetAllBelow<ListItem>().empty());
  m_list.SetListItemCount(50);
  EXPECT_EQ(PlaceOfRow(0), "0,5 200x90");
}

TEST_F(RecyclingListTest, RowsOfDifferentHeightsMeetBothEndsAfterAJump) {
  m_heightsDiffer = true;
  Start(40);
  m_list.MovePanelToItemIndex(39);
  StepFrames(90);
  // Row 39 cannot come to the top because nothing follows it; it rests at 500-5-30 = 465.
  EXPECT_EQ(PlaceOfRow(39), "0,465 200x30");
  ScrollBy(-200, 40);
  EXPECT_EQ(PlaceOfRow(0), "0,5 200x30");
  EXPECT_EQ(PlaceOfRow(1), "0,45 200x140");
}

TEST_F(RecyclingListTest, AProviderMayFailOrCloseTheWindow) {
  const LogCapture log;
  m_onRequest = [](int index) {
    if (index == 2) throw GameError("no data");
  };
  Start(100);
  StepFrames(5);
  // Five more frames add no second problem, so the failed row is not asked for again in each
  // frame.
  EXPECT_EQ(log.Problems().size(), 1u);
  EXPECT_EQ(PlaceOfRow(1), "0,105 200x90");

  // With this limit the provider returns null right after destroying the window, before it would
  // touch the list again.
  m_rowsWithData = 1;
  m_onRequest = [this](int index) {
    if (index == 1) SceneObject::Destroy(&m_window);
  };
  m_list.RefreshAllShownItem();
  StepFrames(1);
  EXPECT_EQ(log.Problems().size(), 1u);
}

TEST_F(RecyclingListTest, AProviderMayShortenTheListOrDropTheItemItTook) {
  std::vector<int> asked;
  m_list.InitListView(100, [&asked](RecyclingList& list, int index) -> ListItem* {
    asked.push_back(index);
    if (asked.size() == 2) list.SetListItemCount(3);
    ListItem* item = list.NewListViewItem("Row");
    return index < 2 ? item : nullptr;
  });
  StepFrames(2);
  // Shortening the list during the second request makes it start over from row 0. The item taken
  // for row 2 is dropped since null was returned, which leaves two.
  EXPECT_THAT(asked, testing::ElementsAre(0, 1, 0, 1, 2));
  EXPECT_EQ(m_list.Object().GetAllBelow<ListItem>().size(), 2u);
}

}  // namespace
}  // namespace Engine
