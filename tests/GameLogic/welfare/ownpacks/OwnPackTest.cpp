// Packs that the player composes, by their rules alone and played against the stand-in server.
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/welfare/ownpacks/OwnPackFamily.h"
#include "GameProto/net/CustomBagMessages.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

net::CSNotifyDiamondDiyConfig TwoPacks() {
  const net::CSDiamondDiyDataEntry fixed = {
      .BagID = 1, .LimitBuyCnt = 2, .ItemBoxList = {{.ItemBoxID = 1, .BootyData = {{11}, {12}}}}};
  const net::CSDiamondDiyDataEntry open = {
      .BagID = 2,
      .CurrencyCnt = 30,
      .LimitBuyCnt = 1,
      .ItemBoxList = {{.ItemBoxID = 7, .ItemBoxType = 1, .BootyData = {{21}, {22}}}}};
  return {.BagData = {fixed, open, {.BagID = 1, .LimitBuyCnt = 9}}};
}

TEST(OwnPackRules, AConfigurationForgetsChoicesAndCountsUntilTheDataCome) {
  OwnPackData packs;
  packs.Update(net::CSDiamondDiyDataRes{.BuyBagData = {{.BagID = 2}}});
  EXPECT_FALSE(packs.IsOpen());

  packs.Update(TwoPacks());
  ASSERT_EQ(packs.Packs().size(), 2u);
  EXPECT_EQ(packs.Find(1)->limit, 2);
  EXPECT_EQ(packs.FindSlot(1, 1)->chosenId, 12u);
  EXPECT_TRUE(packs.Find(1)->IsComplete());
  EXPECT_FALSE(packs.Find(2)->IsComplete());

  const net::CSDiamondDiyDataRes data = {
      .BuyBagData = {{.BagID = 2, .OptBoxData = {{22, 7, 1}, {5, 99, 1}}, .BuyData = {{60}}}}};
  packs.Update(data);
  EXPECT_TRUE(packs.Find(2)->IsComplete() && packs.Find(2)->IsSoldOut());
  packs.Update(TwoPacks());
  EXPECT_FALSE(packs.Find(2)->IsComplete() || packs.Find(2)->IsSoldOut());

  net::CSDiamondDiyDataRes refused = data;
  refused.Result.Ret = 5;
  packs.Update(refused);
  EXPECT_FALSE(packs.Find(2)->IsSoldOut());
}

TEST(OwnPackRules, TheyCallUntilTheyWereSeenAndAsLongAsOneIsFree) {
  OwnPackData packs;
  packs.Update(TwoPacks());
  packs.MarkSeen();
  EXPECT_TRUE(packs.IsNeedRed());
  packs.Update(net::CSDiamondDiyDataRes{.BuyBagData = {{.BagID = 1, .BuyData = {{60}, {61}}}}});
  EXPECT_FALSE(packs.IsNeedRed());
}

class OwnPacks : public PlayedGame {
 protected:
  void SetUp() override {
    PlayedGame::SetUp();
    Gm("openfunc 331 337");
    Gm("startact 39");
    Wait(1.5);  // until he has been told of its packs
  }
};

TEST_F(OwnPacks, AreComposedAndBoughtForDiamonds) {
  Give("元宝×500");
  Tap("m_btnDiamondDiy");
  EXPECT_FALSE(IsShown("OwnPackRow[1]/m_btnBuy"));
  Tap("OwnPackRow[1]/m_btnSelect", "m_btnSure");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("格位空着")));
  Tap("PoolPrizeCell[2]", "PrizeSlotCell[1]", "PoolPrizeCell[0]", "m_btnSure");

  const uint32_t before = CurrentRole()->Diamond();
  Tap("OwnPackRow[1]/m_btnBuy");
  TapAt({20, 20});
  EXPECT_FALSE(IsShown("GetRewardUI")) << "once is enough";
  EXPECT_EQ(CurrentRole()->Diamond(), before - 98);
  EXPECT_EQ(TextOf("OwnPackRow[1]/m_textLimit"), "已购 1/5");
  Restart();
  const auto pack = [] { return DiamondPacks().Data().Packs()[1]; };
  EXPECT_EQ(pack().bought, 1);
  EXPECT_TRUE(pack().IsComplete());
  Skip(14 * 24 * 3600);
  Wait(2);
  EXPECT_EQ(pack().bought, 0);
  EXPECT_FALSE(pack().IsComplete());
}

TEST_F(OwnPacks, AreTakenForNothingAndSoldForMoney) {
  Tap("m_btnPersonalDiy", "OwnPackRow[0]/m_btnSelect", "PoolPrizeCell[1]", "m_btnSure", "OwnPackRow[0]/m_btnBuy");
  TapAt({20, 20});
  EXPECT_TRUE(MoneyPacks().Data().Packs()[0].IsSoldOut());
  EXPECT_FALSE(MoneyPacks().Data().IsNeedRed());

  Gm("charge 41202");
  EXPECT_EQ(MoneyPacks().Data().Packs()[1].bought, 0);
  Tap("OwnPackRow[1]/m_btnSelect", "PoolPrizeCell[0]", "PrizeSlotCell[1]", "PoolPrizeCell[0]", "m_btnSure");
  EXPECT_EQ(TextOf("OwnPackRow[1]/m_textPrice"), "6元");
  Gm("charge 41202");
  TapAt({20, 20});
  EXPECT_EQ(MoneyPacks().Data().Packs()[1].bought, 1);
}

// Else he would pay for other contents than he sees.
TEST_F(OwnPacks, ARefusedChoiceIsTakenBack) {
  const OwnPack& pack = DiamondPacks().Data().Packs()[1];
  const PickSlot& slot = pack.slots[0];
  ChoosePrize(DiamondPacks(), pack.id, slot.id, slot.pool[0].id);
  Wait(0.5);
  ASSERT_EQ(slot.chosenId, slot.pool[0].id);
  ChoosePrize(DiamondPacks(), pack.id, slot.id, 999);
  EXPECT_EQ(slot.chosenId, 999u);
  Wait(0.5);
  EXPECT_EQ(slot.chosenId, slot.pool[0].id);
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("没有这件奖励")));
}

TEST_F(OwnPacks, AreNeitherChosenNorBoughtAfterTheirEnd) {
  Tap("m_btnDiamondDiy");
  Gm("endact 39");
  Tap("OwnPackRow[1]/PackSlotCell[0]");
  EXPECT_THAT(TakeTips(), Contains("活动已结束"));
  EXPECT_FALSE(IsShown("OwnPackSelectUI"));
}

}  // namespace
}  // namespace TzGame
