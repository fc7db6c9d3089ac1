// The wardrobe, played by taps against the stand-in server.
#include "Engine/Model/Model.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/pet/fashion/FashionNetMgr.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/PetFationModelConfig.h"
#include "GameProto/net/CSBagData.h"
#include "GameProto/net/CSFashionData.h"
#include "GameProto/net/CSFashionYuanfenData.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGrowth.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/pet/Fashions.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Unscoped with a fixed uint32_t beneath, so that an enumerator can be handed to Own() without a
// cast.
enum Costume : uint32_t { kCloud = 23001, kSnow = 23005, kChampion = 23006, kBambooSword = 23101, kFlameSword = 23103 };

// Helpers shared by both starts: the newcomer has to win a costume first, while the veteran comes
// in already dressed. The base depends on kBegin, so inherited names need this-> in Shows.
template <Begin kBegin>
class Wardrobe : public PlayedFrom<kBegin> {
 protected:
  // Dereferences the lookup unchecked, so the id must be known to the fashion data. A costume that
  // is not active yet is found too: the tests read IsActive() as false from it.
  static const FashionInfo& Own(uint32_t id) { return *CurrentRole()->FashionData().GetFashionInfoByFashionId(id); }
  // The models below a node, by the names of their files.
  bool Shows(std::string_view node, std::string_view model) {
    // Matches by prefix, so whatever follows the model's name does not matter. Inactive objects do
    // not count, hence a model that is merely hidden is reported as not shown.
    return std::ranges::any_of(this->Node(node).template GetAllBelow<Model>(), [&](const Model* part) {
      return part->Object().IsActive() && part->Object().Name().starts_with(model);
    });
  }
};

class NewWardrobe : public Wardrobe<Begin::Newcomer> {
 protected:
  void SetUp() override {
    Wardrobe::SetUp();
    // The restart stands between opening the functions and the tap, so that the role logs in with
    // them open before the equipment is looked at.
    Play("gm openfunc 2 202 225 232; restart; m_btnEquip");
  }
};
using FullWardrobe = Wardrobe<Begin::Veteran>;

TEST_F(NewWardrobe, ACostumeIsWonWornAndRaisedAndShowsInHisStagesAfterARestart) {
  const int64_t before = PowerOf(*this);
  // Two pieces pay for exactly two steps: the activation and the second star. The third attempt
  // below therefore ends in 材料不足, and the costume still has 2 stars after the restart.
  Give("流云锦×2");
  Tap("衣柜");
  EXPECT_FALSE(IsShown("桃夭")) << "nobody has heard of it";
  Tap("m_btnActive");
  EXPECT_EQ(TextOf("m_textActiveName"), "流云衫");
  // A tap in the corner, away from the buttons, puts the activation's card away so that m_btnWear
  // can be reached.
  TapAt({20, 20});
  // A second baseline, so that the star has to add power of its own and cannot pass on the
  // activation's gain.
  const int64_t activated = PowerOf(*this);
  EXPECT_GT(activated, before);
  Tap("m_btnWear");
  EXPECT_TRUE(IsShown("m_btnUnWear"));
  Tap("FashionItem/m_btnUpStar", "UpStarUI/m_btnUpStar");
  EXPECT_GT(PowerOf(*this), activated);
  Tap("UpStarUI/m_btnUpStar");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("材料不足")));

  Act([](StandIn::Player& player) { StandIn::GrantFashion(player, kBambooSword); });
  Tap("UpStarUI/m_btnClose", "剑", "m_btnWear");

  Restart();
  EXPECT_EQ(Own(kCloud).FashionStar(), 2u);
  StagePlay::StartChapter(*this, 1);
  const auto isDressed = [](ModelType part, std::string_view model) {
    // No model yet counts as not dressed, so the Await below can go on asking while the hero is
    // still being put together.
    const SceneObject* shown = ActorManager::Instance().CtrlActor()->Display().GetModelGo(part);
    return shown != nullptr && shown->Name().starts_with(model);
  };
  Await("the hero in his costumes", [&] {
    return isDressed(ModelType::MainModelType, "HeroMaleCloud") && isDressed(ModelType::WeaponModelType, "SwordBamboo");
  });
  StagePlay::WinStage(*this);
}

TEST_F(FullWardrobe, ClothesAndAWeaponAreTriedOnTogetherUntilSomethingIsTakenOff) {
  Tap("m_btnEquip", "衣柜");
  EXPECT_TRUE(Shows("FashionUI", "HeroMaleCloud") && Shows("FashionUI", "SwordFrost")) << "what he wears";
  // The preview keeps a choice for clothes and one for the weapon: tapping 赤霄 leaves 青鸾羽衣 on.
  // Taking something off ends the trying on as a whole, so that the clothes fall back to
  // HeroMaleCloud as well as the weapon to SwordFrost.
  Tap("青鸾羽衣", "剑", "赤霄");
  EXPECT_TRUE(Shows("FashionUI", "HeroMalePhoenix") && Shows("FashionUI", "SwordFlame"));
  Tap("弩", "余烬");
  EXPECT_TRUE(Shows("FashionUI", "CrossbowEmber"));
  Tap("m_btnUnWear");
  EXPECT_TRUE(Shows("FashionUI", "HeroMaleCloud") && Shows("FashionUI", "SwordFrost"));
  Tap("m_btnClose");
  EXPECT_TRUE(Shows("EquipPage", "SwordFrost")) << "the crossbow's costume waits for a crossbow";
}

TEST_F(FullWardrobe, AFeeIsPaidAndWithoutTheMoneyNothingIsSent) {
  const auto diamonds = [] { return CurrentRole()->Diamond(); };
  // One diamond below the price of 1680. The refused tap must leave both the balance and the
  // costume as they were; with 1680 the same tap must spend down to exactly 0.
  Act([](StandIn::Player& player) { player.SetBalance(ResDef::CurrencyType::CURRENCY_DIAMOND, 1679); });
  Tap("m_btnEquip", "衣柜", "剑", "m_btnExchange");
  EXPECT_EQ(diamonds(), 1679u);
  EXPECT_FALSE(Own(kFlameSword).IsActive());
  Act([](StandIn::Player& player) { player.SetBalance(ResDef::CurrencyType::CURRENCY_DIAMOND, 1680); });
  while (TopWindow() != "FashionUI") UISys::Mgr().GetCurTopWindow()->Close();
  // Needs the wardrobe on top again: the short balance may have brought up another window, and
  // this tap is meant for the wardrobe's own button.
  Tap("m_btnExchange");
  EXPECT_EQ(diamonds(), 0u);
  EXPECT_TRUE(Own(kFlameSword).IsActive());
}

TEST_F(FullWardrobe, WhoBuysTheMissingGoldHasNotYetBoughtTheCostume) {
  Act([](StandIn::Player& player) { player.SetBalance(ResDef::CurrencyType::CURRENCY_GOLD, 10'000); });
  Give("雪狐裘");
  // Indices count from 0, so this is the second m_btnExchange. Confirming buys 40'000 gold on top
  // of the 10'000; had the costume been paid for in the same go, the 50'000 would not still be
  // there.
  Tap("m_btnEquip", "衣柜", "踏雪裘", "m_btnExchange[1]", "m_btnComfirm");
  EXPECT_EQ(CurrentRole()->Gold(), 50'000u);
  EXPECT_FALSE(Own(kSnow).IsActive());
}

TEST_F(FullWardrobe, AnAwardIsTakenOffWhenItsTimeIsOverAndAddsNothingAnyMore) {
  Act([](StandIn::Player& player) { StandIn::GrantFashion(player, kChampion); });
  Tap("m_btnEquip", "衣柜");
  EXPECT_THAT(TextOf("m_textPvpAwardDesc"), HasSubstr("7天"));
  // Sent through the net manager without choosing the award in the window. The answer arrives
  // later, so the test awaits the worn state instead of reading it at once.
  FashionNetMgr::Instance().WearFashionReq(kChampion);
  Await("the award", [] { return Own(kChampion).IsWearing(); });
  const int64_t power = PowerOf(*this);
  // Seven days in seconds, 604'800, which is the whole term that the window has just announced.
  Skip(7 * 24 * 3600);
  Await("its end", [] { return !Own(kChampion).IsWearing(); });
  EXPECT_LT(PowerOf(*this), power);
  EXPECT_FALSE(IsShown("m_textPvpAwardDesc"));
  EXPECT_TRUE(IsShown("FashionItem/m_btnWear")) << "the server refuses it";
  FashionNetMgr::Instance().WearFashionReq(kChampion);
  // A refusal changes no state that could be awaited, so the answer is simply given time to arrive
  // before the tips are read.
  Wait(1);
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("到期")));
}

TEST_F(FullWardrobe, ABondIsRaisedOnceItsCostumesHaveTheirStars) {
  const int64_t before = PowerOf(*this);
  Tap("m_btnEquip", "衣柜", "m_btnYuanFen");
  EXPECT_EQ(TextOf("m_textYuanFenCnt"), "2");
  Tap("m_btnActive");
  EXPECT_GT(PowerOf(*this), before);
  EXPECT_FALSE(IsShown("FashionYuanFenUIItem/m_btnActive"));
  Restart();
  // Read after the restart, so the level comes from what the server kept and not from what the
  // client remembered of the tap.
  EXPECT_EQ(CurrentRole()->FashionData().GetFashionYuanFenLv(23402), 2u);
}

struct PetCostumes : FullWardrobe {
  PetCostumes() {
    // Put in by the constructor because gtest calls SetUp only afterwards, so the row is there
    // before the game is played. The two heights differ on purpose of the check: 10 and 30 cannot
    // be mistaken for one another.
    tables.Put<ResDef::PetFationModelConfig>(
        {{.PetFationID = 22101, .PetModelID = 22101, .PetUIPosY = 10, .PetTipUIPosY = 30}});
  }
  TestTables tables;
};

TEST_F(PetCostumes, SayWhatTheyGiveAndStandAtTheHeightOfTheirTips) {
  IFashionUI::ShowFashionItemTipsUI(22101, 1);
  EXPECT_EQ(TextOf("m_goBasePro/EquipProTipItem"), "攻击+9");
  EXPECT_EQ(TextOf("m_itemExtra"), "继承角色攻击+0.6%");
  // The 30 of PetTipUIPosY; a 10 here would mean that the height for the other window was taken.
  EXPECT_EQ(Node("m_tfFeet").Get<UiRect>()->AnchoredPosition().y, 30);
}

// A hidden costume is one that nobody has heard of before he owns it, or holds what activates it.
TEST_F(HeadlessGame, ABondIsListedOnceOneOfItsCostumesIs) {
  // Costume 1 is open to all, 2 is hidden without anything that activates it, and 3 is hidden
  // until one item 2003 is held.
  tables.PutJson<ResDef::FashionConfig>(R"([{"FashionID": 1}, {"FashionID": 2, "ShowType": 1},
      {"FashionID": 3, "ShowType": 1, "ActiveData": {"ActiveType": 2, "ConditionParam1": 2003, "ConditionParam2": 1}}
    ])");
  // A bond is listed if a costume of its next level is. At first only 8 qualifies, through costume
  // 1; 9 waits for costume 3, and 7 asks only for the hidden 2 until its second level asks for 1.
  tables.PutJson<ResDef::FashionYuanfenConfig>(R"([
      {"YuanfenID": 9, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 3}, {"FashionID": 2}]},
      {"YuanfenID": 8, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 2}, {"FashionID": 1}]},
      {"YuanfenID": 7, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 2}]},
      {"YuanfenID": 7, "YuanfenLevel": 2, "UpNeedDemand": [{"FashionID": 1}]}
    ])");
  StartGame();
  const auto listed = [] { return ItemConfigMgr::Instance().GetYuanFenIDList(); };
  // Before the login there is no list at all, which callers can tell from an empty one.
  EXPECT_EQ(listed(), std::nullopt);
  LogIn();
  Role().FashionData().UpdateFashionData({});
  EXPECT_THAT(*listed(), ElementsAre(8));
  Role().UpdateBagItemData({.ItemData = {{1, 2003, 1, 1}}});
  // Bond 9 comes before 8 although it was listed later: the order is the table's.
  EXPECT_THAT(*listed(), ElementsAre(9, 8));
  Role().FashionData().UpdateFashionYuanFen({.YuanfenList = {{7, 1}}});
  EXPECT_THAT(*listed(), ElementsAre(9, 8, 7)) << "the next level counts";
}

TEST_F(FullWardrobe, ASkinIsTriedOnAtTheForgeAndWornOnThePiece) {
  Tap("m_btnEquip", "EquipPageEquipItem", "m_btnForge", "幻化", "金乌·兵刃");
  EXPECT_EQ(SpriteOf("m_itemChosen/m_imgFahionRange"), "frame_sun");
  // Leaving the 幻化 page gives up what was tried on, so the piece shows the frame of its worn skin
  // again.
  Tap("淬炼");
  EXPECT_EQ(SpriteOf("m_itemChosen/m_imgFahionRange"), "frame_wave") << "what he wears";
  Tap("幻化", "m_btnUnWear");
  EXPECT_FALSE(IsShown("m_itemChosen/m_imgFahionRange"));
}

}  // namespace
}  // namespace TzGame
