// The fortune cat, played by taps against the stand-in server.

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiActDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSNotifyZhaoCaiActRecords.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

class ZhaoCai : public PlayedGame {
 protected:
  // The level is raised before the restart and the activity started after it, so that nothing
  // covers the button when a test begins to tap.
  void SetUp() override {
    PlayedGame::SetUp();
    Gm("setlevel 5");
    Restart();  // which spares him the cards of new functions
    Gm("startact 21");
    Await("m_btnZhaoCai");
  }
  static const ZhaoCaiActDataMgr& Data() { return ZhaoCaiActDataMgr::Instance(); }
};

TEST_F(ZhaoCai, TakesMoneyFromThoseWhoHaveRechargedAndGivesMoreBack) {
  // The diamonds are there from the start, so what sends him to another window is the missing
  // recharge and not an empty purse.
  Give("元宝×500");
  Tap("m_btnZhaoCai", "m_btnBuy");
  EXPECT_NE(TopWindow(), "ZhaoCaiUI") << "first he has to recharge";
  EXPECT_FALSE(Data().isNeedRedPoint());
  Restart();

  Gm("charge 12002");
  TapAt({375, 1250});
  EXPECT_TRUE(Data().isNeedRedPoint());
  // Read after the charge has paid out, so a rise can only come from the cat: it gave back more
  // than it took.
  const uint32_t before = CurrentRole()->Diamond();
  Tap("m_btnZhaoCai", "m_btnBuy");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_GT(CurrentRole()->Diamond(), before);
  EXPECT_EQ(Data().CurActRecordList()[0].RoleName, CurrentRole()->roleName());
  Restart();
  EXPECT_EQ(Data().CurActData()->DangWeiFinished, 1);
}

TEST_F(ZhaoCai, ShowsItsWinsAndItsEnd) {
  Tap("m_btnZhaoCai");
  EXPECT_EQ(CountOf("ZhaoCaiRecordRow"), 3);
  net::CSNotifyZhaoCaiActRecords records;
  // A pushed list replaces the shown one: three rows become one, not four.
  records.RecordList.push_back({"苏小满", ResDef::CurrencyType::CURRENCY_DIAMOND, 3, 1.5f});
  ZhaoCaiActDataMgr::Instance().HandleZhaoCaiActRecord(records);
  // The handler stores the records, and this event has the open window draw them. The data below
  // follows the same two steps.
  IWelfareUI::RefreshZhaoCaiRecord();
  // A copy of the current data, so that the finished flag is the only thing that changes.
  net::CSNotifyZhaoCaiActData data = *Data().CurActData();
  data.IsAllDangWeiFinished = 1;
  ZhaoCaiActDataMgr::Instance().HandleZhaoCaiData(data);
  IWelfareUI::RefreshZhaoCaiMaoData();
  Wait(0.1);
  EXPECT_EQ(CountOf("ZhaoCaiRecordRow"), 1);
  EXPECT_TRUE(IsShown("m_goOver"));
  EXPECT_FALSE(IsShown("m_btnBuy"));

  // Nothing of it outlives the role's logout.
  ZhaoCaiActDataMgr::Instance().OnRoleLogout();
  EXPECT_TRUE(Data().CurActData() == nullptr && Data().CurActRecordList().empty());
  // The red point is asked for while the data is null, and has to answer no.
  EXPECT_FALSE(Data().isNeedRedPoint());
}

TEST_F(ZhaoCai, NamesTheOddsOfEachTier) {
  Tap("m_btnZhaoCai", "m_btnChance");
  EXPECT_EQ(TextOf("ZhaoCaiChanceRow[0]/m_textValue"), "40%");
  Tap("m_ddTier", "300");
  EXPECT_EQ(TextOf("ZhaoCaiChanceRow[0]/m_textValue"), "45%");
}

}  // namespace
}  // namespace TzGame
