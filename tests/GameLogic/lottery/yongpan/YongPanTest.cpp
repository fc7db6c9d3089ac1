// The layered draw, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/yongpan/YongPanDataMgr.h"
#include "GameLogic/lottery/yongpan/YongPanUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

// The target is the prize's place within its own layer, not in the whole list: layer 1 holds 11,
// 12 and 0, so 12 gives 1; layer 2 holds 21 and 22, so 22 gives 1 as well. A prize from another
// layer, an answer without awards and prize number 0 all give -1, the last although layer 1 has an
// entry 0.
TEST(YongPanRules, TheLightStopsOnThePrizeWithinItsLayer) {
  YongPanDataMgr& peak = YongPanDataMgr::Instance();
  peak.UpdateYongPanCfgs({.RewardCfgList = {{1, 11}, {2, 21}, {1, 12}, {1, 0}, {2, 22}}});
  struct Case {
    int32_t prize;
    size_t awards;
    uint32_t layer;
    int target;
  };
  for (const Case& draw : {Case{12, 1, 1, 1}, {22, 1, 2, 1}, {22, 1, 1, -1}, {12, 0, 1, -1}, {0, 1, 1, -1}}) {
    peak.UpdateBootyAward({.AwardNO = draw.prize, .BootyAwardList = SampleAwards(draw.awards)});
    EXPECT_EQ(peak.GetAwardTargetID(draw.layer), draw.target) << draw.prize << " on layer " << draw.layer;
  }
}

struct Climbing : PlayedVeteran {
  void SetUp() override {
    // The game must be running before the command can start the activity, and the button appears
    // only some time after it.
    PlayedVeteran::SetUp();
    Gm("startact 76");
    Await("m_btnYongPan");
  }
  static uint32_t Layer() { return YongPanDataMgr::Instance().YongPanData()->FloorCnt; }
};

TEST_F(Climbing, TenDrawsLeadUpwardsAndTheWindowFollowsWhenTheLightHasStopped) {
  Tap("m_btnYongPan", "m_itemPlayTen/m_itemButton");
  // The data moves up with the server's answer, well before the light stops.
  EXPECT_GT(Layer(), 3u);
  // The window still shows the layer where he began.
  EXPECT_FALSE(IsShown("m_itemLayer3/m_btnShowReward"));
  Tap("m_itemPlayOne/m_itemButton");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("尚在转动")));
  Await("GetRewardUI");
  TapAt({20, 20});
  // Only now, with the prizes seen, has the window caught up with the data.
  EXPECT_TRUE(IsShown("m_itemLayer3/m_btnShowReward"));
  const uint32_t layer = Layer();
  Restart();
  EXPECT_EQ(Layer(), layer);
}

// No check here waits for the light: closing the window, the window's own setting and the toggle
// must each bring the prizes at once.
TEST_F(Climbing, LeavingDuringATurnShowsThePrizesAndLaterDrawsGoOn) {
  Tap("m_btnYongPan", "m_itemPlayOne/m_itemButton", "YongPanUI/m_btnClose");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  Tap("m_btnYongPan");
  UISys::Mgr().GetWindow<YongPanUI>()->SetIsSkipAnim(true);
  Tap("m_itemPlayOne/m_itemButton");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  Tap("m_toggleJumpAnim", "m_itemPlayFive/m_itemButton");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  // Closes and reopens the window to see that the choice outlives it.
  Tap("YongPanUI/m_btnClose", "m_btnYongPan", "m_itemPlayOne/m_itemButton");
  EXPECT_TRUE(IsShown("GetRewardUI"));  // it still skips the turn
}

TEST_F(Climbing, APrizeOfNoShownLayerIsShownWithoutATurn) {
  Tap("m_btnYongPan");
  // The answer is put in place before the turn is started by hand, as the turn looks up its target
  // there. No layer has 9999, and 0.1 seconds are too short for a real turn.
  YongPanDataMgr::Instance().UpdateBootyAward({.AwardNO = 9999, .BootyAwardList = SampleAwards(1)});
  IWelfareUI::YongPanStartTurn();
  Wait(0.1);
  EXPECT_TRUE(IsShown("GetRewardUI"));
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("云雾忽起")));
}

}  // namespace
}  // namespace TzGame
