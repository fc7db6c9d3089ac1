// What the lists, marks and sums of costumes go by.
#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/PlayerData.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/net/CSBagData.h"
#include "GameProto/net/CSFashionData.h"
#include "GameProto/net/CSFashionYuanfenData.h"
#include "GameProto/net/CSGuideFuncOpenedRes.h"
#include "GameProto/net/ItemType.h"
#include "GameProto/texts/CommonTexts.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// Runs the costume rules on small tables of its own, so each row exists for a certain check. Own
// and Hold feed the client's data as server messages would, and the tests then ask the data for
// order, marks and sums.
class FashionRules : public HeadlessGame {
 protected:
  static constexpr uint32_t kSilk = 501;
  static constexpr uint32_t kThread = 502;

  // The tables are filled before the game starts and the role logs in, so that the costume data is
  // built from them.
  void SetUp() override {
    tables.PutJson<ResDef::GoodsConfig>(R"([{"ItemID": 501, "ActiveFashionID": 3}, {"ItemID": 502}, {"ItemID": 503}])");
    // The robe's pieces stand for the item that activates the fourth.
    tables.PutJson<ResDef::EquipConfig>(
        R"([{"ItemID": 601, "Type": 2}, {"ItemID": 602, "Type": 2, "FashionID": 503}])");
    // ConditionParam1 names an item and, for type 2, ConditionParam2 how many it takes: costume 3
    // wants two of 501 and costume 7 one. ShowType 1 keeps a costume out of the list until
    // something that activates it is held. Type 99 is the clothing list; row 9 alone has type 98.
    tables.PutJson<ResDef::FashionConfig>(R"([
        {"FashionID": 1, "FashionType": 99, "ActiveData": {"ActiveType": 2, "ConditionParam1": 502, "ConditionParam2": 9}},
        {"FashionID": 2, "FashionType": 99, "ActiveData": {"ActiveType": 4}},
        {"FashionID": 3, "FashionType": 99, "ActiveData": {"ActiveType": 2, "ConditionParam1": 501, "ConditionParam2": 2}},
        {"FashionID": 4, "FashionType": 99, "ActiveData": {"ActiveType": 3, "ConditionParam1": 503}, "ShowType": 1},
        {"FashionID": 5, "FashionType": 99, "ActiveData": {"ActiveType": 1, "ConditionParam1": 2, "ConditionParam2": 9}},
        {"FashionID": 6, "FashionType": 99, "ActiveData": {"ActiveType": 3, "ConditionParam1": 501}},
        {"FashionID": 7, "FashionType": 99, "ActiveData": {"ActiveType": 2, "ConditionParam1": 501, "ConditionParam2": 1},
         "ShowType": 1},
        {"FashionID": 8, "FashionType": 1, "ActiveData": {"ActiveType": 0}, "ShowType": 1},
        {"FashionID": 9, "FashionType": 98, "ActiveData": {"ActiveType": 3, "ConditionParam1": 502}}])");
    // Costume 1 can rise from star 1 to 2 for five of 501 or two of 502. Costume 3 has a single
    // row and is therefore at its top as soon as it is owned.
    tables.PutJson<ResDef::FashionUpQualityConfig>(R"([
        {"FashionID": 1, "FashionStar": 1, "ConsumeItemID": 501, "ConsumeItemNum": 5, "OtherConsumeItemID": 502,
         "OtherConsumeItemNum": 2, "ImpactData": [{"DataType": "MaxHp", "AddType": 1, "Value": 1000}]},
        {"FashionID": 1, "FashionStar": 2, "ImpactData": [{"DataType": "MaxHp", "AddType": 1, "Value": 2000}]},
        {"FashionID": 3, "FashionStar": 1, "ImpactData": [{"DataType": "MaxHp", "AddType": 1, "Value": 1000}]}])");
    // Bond 1 wants costume 1 at star 2, bond 2 wants it at star 1, and bond 3 wants costume 7. The
    // three impact types differ in whom they raise: the named costumes, every owned one or the
    // role itself.
    tables.PutJson<ResDef::FashionYuanfenConfig>(R"([
        {"YuanfenID": 1, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 1, "FashionLevel": 2}], "ImpactType": 2,
         "ImpactData": [{"DataType": "MaxHp", "AddType": 2, "Value": 0.5}]},
        {"YuanfenID": 2, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 1, "FashionLevel": 1}], "ImpactType": 3,
         "ImpactData": [{"DataType": "MaxHp", "AddType": 1, "Value": 100}]},
        {"YuanfenID": 3, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 7}], "ImpactType": 1,
         "ImpactData": [{"DataType": "MaxHp", "AddType": 1, "Value": 10}]}])");
    StartGame();
    Enter();
    LogIn();
  }

  void Own(const std::vector<net::CSFashionEntry>& costumes) {
    net::CSFashionData data;
    data.FashionList.assign(costumes);
    Role().FashionData().UpdateFashionData(data);
  }
  // Ids above 600 count as equipment, the others as goods. The item id also serves as the unique
  // id, so an item may appear only once in a call.
  void Hold(std::initializer_list<std::pair<uint32_t, uint32_t>> goods) {
    net::CSBagData bag;
    for (const auto& [itemId, count] : goods) {
      const auto type = itemId > 600 ? net::ItemType::ITEM_EQUIP : net::ItemType::ITEM_GOODS;
      bag.ItemData.push_back(
          {.ItemGID = itemId, .ItemID = itemId, .StackCnt = count, .ItemType = static_cast<uint8_t>(type)});
    }
    Role().UpdateBagItemData(bag);
  }
  // Dereferences the lookup, so the id must be one from the costume table.
  static const FashionInfo& Costume(uint32_t id) { return *Role().FashionData().GetFashionInfoByFashionId(id); }
  // Sorts a list of pointers to the clothing costumes and returns their ids. Costumes that are not
  // owned are in it as well.
  static std::vector<uint32_t> Sorted() {
    auto list = Role().FashionData().GetFashionInfosByFashionType(ResDef::FashionType::ClothFashionType);
    PlayerFashionData::SortFashionList(list);
    std::vector<uint32_t> ids;
    for (const FashionInfo* fashion : list) ids.push_back(fashion->FashionID());
    return ids;
  }
};

TEST_F(FashionRules, ThePlayerSeesFirstWhatHeCanWorkOn) {
  Own({{.FashionID = 2, .IsWear = 0, .StarLevel = 1},
       {.FashionID = 6, .StarLevel = 1},
       {.FashionID = 1, .StarLevel = 1}});
  EXPECT_THAT(Sorted(), ElementsAre(1, 2, 3, 5, 7, 6, 4));
  // Two silk pay for costume 3, which needs two, and for costume 7, which needs one, so both move
  // to the front. The two threads are the price of the next star of costume 1, which comes right
  // behind them.
  Hold({{kSilk, 2}, {kThread, 2}});
  EXPECT_THAT(Sorted(), ElementsAre(3, 7, 1, 2, 5, 6, 4));
  // A worn costume goes before everything else, even before those that can be activated. Costume 6
  // was next to last until now.
  Own({{.FashionID = 6, .IsWear = 1, .StarLevel = 1}});
  EXPECT_THAT(Sorted(), ElementsAre(6, 3, 7, 1, 2, 5, 4));
}

TEST_F(FashionRules, AHiddenCostumeIsListedOnceAPieceOfWhatActivatesItIsHeld) {
  Own({});
  Hold({{601, 1}});  // no costume of its own
  EXPECT_TRUE(Costume(1).IsListed());
  EXPECT_FALSE(Costume(4).IsListed() || Costume(7).IsListed() || Costume(8).IsListed());
  // Silk activates costume 7 directly. Item 602 carries FashionID 503, the item that costume 4
  // asks for, while 601 carries none and changed nothing.
  Hold({{kSilk, 1}, {602, 1}});
  EXPECT_TRUE(Costume(4).IsListed() && Costume(7).IsListed());
  EXPECT_TRUE(PlayerFashionData::CheckCanActiveByGood(Costume(7)));
  EXPECT_FALSE(PlayerFashionData::CheckCanActiveByGood(Costume(3))) << "it needs two";
  // No item activates costume 8, so nothing in the bag can bring it into the list.
  EXPECT_FALSE(Costume(8).IsListed());
}

TEST_F(FashionRules, TheMountCallsForACostumeThatAnItemActivates) {
  // Opens functions first, so the missing mark below is due to the empty bag and not to a closed
  // page.
  server->Push(net::CSGuideFuncOpenedRes{.FuncOpenedList = {208, 209}});
  Own({});
  EXPECT_FALSE(HorseSys::Instance().CheckPageRedPoint(WornGrowth::kCostumePage));
  // One thread is enough for costume 9 of the mount. Costume 1 names the same item but asks for
  // nine.
  Hold({{kThread, 1}});
  EXPECT_TRUE(HorseSys::Instance().CheckPageRedPoint(WornGrowth::kCostumePage));
}

TEST_F(FashionRules, EitherMaterialPaysTheNextStarByItsOwnCount) {
  Own({{.FashionID = 1, .StarLevel = 1}, {.FashionID = 3, .StarLevel = 1}});
  EXPECT_FALSE(Costume(1).CheckUpStarCost(ShowTip::Yes));
  EXPECT_THAT(TakeTips(), ElementsAre(Text(TextDefine::ID_TIPS_FASHION_NO_ITEM_UP_STAR)));
  // Two threads cover the price in the second material, without any silk.
  Hold({{kThread, 2}});
  EXPECT_TRUE(Costume(1).IsCanUpStar());
  // One of two threads and four of five silk: part payments in both materials do not add up.
  Hold({{kThread, 1}, {kSilk, 4}});
  EXPECT_FALSE(Costume(1).IsCanUpStar());
  Hold({{kSilk, 5}});
  EXPECT_TRUE(Costume(1).IsCanUpStar());
  // There is no row after star 2, which makes it the highest.
  Own({{.FashionID = 1, .StarLevel = 2}});
  EXPECT_TRUE(Costume(1).IsMaxStar());
}

// Silk leads to costume 3 by its ActiveFashionID. The answer is no while the costume is not owned
// and yes at star 1, its only star. Thread leads to no costume, so it stays on sale and adds no
// tip.
TEST_F(FashionRules, OnlyAnOwnedCostumeAtItsTopStarKeepsTheShopFromSellingItsGoods) {
  Own({});
  EXPECT_FALSE(Role().FashionData().IsMaxStarByItemId(kSilk, ShowTip::Yes));
  Own({{.FashionID = 3, .StarLevel = 1}});
  EXPECT_TRUE(Role().FashionData().IsMaxStarByItemId(kSilk, ShowTip::Yes));
  EXPECT_EQ(TakeTips().size(), 1u);
  EXPECT_FALSE(Role().FashionData().IsMaxStarByItemId(kThread, ShowTip::Yes));
}

TEST_F(FashionRules, ABondRaisesTheCostumesThatItNamesOrAllOrTheRole) {
  // Each call replaces the bonds of the one before, as the count of one at the end confirms, so a
  // result is the fight value of the given bond alone.
  const auto fightOf = [](std::vector<net::CSFashionYuanfenEntry> bonds) {
    net::CSFashionYuanfenData data;
    data.YuanfenList.assign(bonds);
    Role().FashionData().UpdateFashionYuanFen(data);
    return Role().FashionData().GetYuanFenFightVal();
  };
  Own({{.FashionID = 1, .StarLevel = 1}, {.FashionID = 3, .StarLevel = 1}});
  EXPECT_EQ(fightOf({}), 0u);
  // Bond 3 gives the role 10 MaxHp, and its value serves as the unit: half of 1000 is 500, or 50
  // units, and 100 for each of two costumes is 200, or 20 units. The tolerance of one unit absorbs
  // rounding.
  const uint32_t forTen = fightOf({{3, 1}});
  EXPECT_GT(forTen, 0u);
  EXPECT_NEAR(fightOf({{1, 1}}), 50 * forTen, forTen) << "half of one costume's 1000";
  EXPECT_NEAR(fightOf({{2, 1}}), 20 * forTen, forTen) << "100 for each of two";
  EXPECT_EQ(Role().FashionData().GetFashionYuanFenDicCnt(), 1u);
}

TEST_F(FashionRules, ABondIsReachableOnceItsCostumesHaveTheirStars) {
  // Costume 1 at star 1 meets bond 2 but not bond 1, which asks for star 2, and costume 7 of bond
  // 3 is missing. One reachable bond is enough for the common mark.
  Own({{.FashionID = 1, .StarLevel = 1}});
  EXPECT_FALSE(Role().FashionData().CheckYuanFenElemRed(1));
  EXPECT_TRUE(Role().FashionData().CheckYuanFenElemRed(2));
  EXPECT_FALSE(Role().FashionData().CheckYuanFenElemRed(3));
  EXPECT_TRUE(Role().FashionData().BYuanFenShowRed());
}

}  // namespace
}  // namespace TzGame
