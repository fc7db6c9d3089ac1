/*
 * Checks prices made of an item, a currency or both: how they are read from config rows, when they
 * count as met, and what happens on a shortfall. The fixture logs in a role with 3 fodder and 100
 * gold, so the tests can sit exactly on that limit.
 */
#include "GameLogic/role/Cost.h"

#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/LadderPriceConfig.h"
#include "GameProto/ResDef/LongHunLvUpConfig.h"
#include "GameProto/net/CSBagData.h"
#include "GameProto/net/CSNotifyDuoBaoActPlayerData.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using Currency = ResDef::CurrencyType;

class Costs : public HeadlessGame {
 protected:
  static constexpr uint32_t kFodder = 77;

  void SetUp() override {
    tables.Put<ResDef::GoodsConfig>({{.ItemID = kFodder, .Name = "草料"}});
    StartGame();
    LogIn({.Gold = 100});
    Role().UpdateBagItemData({.ItemData = {{.ItemGID = 1, .ItemID = kFodder, .StackCnt = 3, .ItemType = 1}}});
  }
};

TEST_F(Costs, AreReadFromARowUnderTheNamesThatItHas) {
  EXPECT_EQ(Cost::Of(ResDef::LongHunLvUpConfig{.NeedItemID = 7, .NeedItemCnt = 2, .MoneyType = 2, .MoneyNum = 50}),
            (Cost{7, 2, Currency::CURRENCY_GOLD, 50}));
  EXPECT_EQ(Cost::Of(ResDef::LadderPriceConfig{.CurrencyType = 3, .CurrencyNum = 9}).Times(2),
            Cost::Money(Currency::CURRENCY_DIAMOND, 18));
  // Twice 2^31 is 2^32, which is 0 in 32 bits, and a price of 0 would be met by anybody.
  EXPECT_FALSE(Cost::Money(Currency::CURRENCY_GOLD, 1u << 31).Times(2).IsMet()) << "it must not wrap to nothing";
}

TEST_F(Costs, ExactlyEnoughIsSpentAndOneMoreIsNot) {
  int requests = 0;
  int goldOffers = 0;
  GameEvent::AddListener(IShopUI::ShowNotEnoughConfirmUI, [&] { ++goldOffers; });
  const auto spend = [&](uint32_t fodder, uint32_t gold) {
    Cost{kFodder, fodder, Currency::CURRENCY_GOLD, gold}.Spend([&] { ++requests; });
  };
  EXPECT_TRUE(ActorHelper::CheckItemEnough(kFodder, 3));
  spend(3, 100);
  // Both parts fall short here, but the missing item ends the attempt first. The single gold offer
  // counted below comes from the next call.
  spend(4, 101);
  EXPECT_THAT(TakeTips(), testing::IsEmpty()) << "nobody sells it";
  spend(3, 101);
  EXPECT_EQ(requests, 1);
  EXPECT_EQ(goldOffers, 1);
}

TEST_F(Costs, APurchaseOutlivesTheWindowThatAskedForIt) {
  bool bought = false;
  auto held = std::make_unique<Delegate<void()>>([&bought] { bought = true; });
  // The close callback destroys the delegate before the purchase runs, so the function has to keep
  // its own copy of what it was handed.
  PlayerData::ShowConfirmUICostDiamond(Currency::CURRENCY_GOLD, 1, *held, [&held] { held.reset(); });
  EXPECT_TRUE(bought);
}

TEST_F(Costs, TheSnatchPushBringsBothTicketsAndPoints) {
  server->Push(net::CSNotifyDuoBaoActPlayerData{.DuoBaoPoint = 90, .DuoBaoTicket = 4});
  EXPECT_EQ(CurrentRole()->GetMoney(Currency::CURRENCY_DUOBAO_TICKET), 4u);
  EXPECT_EQ(CurrentRole()->GetMoney(Currency::CURRENCY_DUOBAO_POINT), 90u);
}

}  // namespace
}  // namespace TzGame
