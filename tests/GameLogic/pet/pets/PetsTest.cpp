// Pets by taps: called, fielded, raised, fed, promoted and decomposed, and fighting in a stage.
#include <gmock/gmock.h>

#include "BattleCore/combat/actors/PetEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/pets/PetConfigMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/PetPromotionConfig.h"
#include "GameProto/net/CSActorAttrData.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Bag.h"
#include "standin/services/pet/Pets.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum ResDef::ColorQuality;
using enum net::PET_FIGHT_SLOT;
using enum net::PrefixType;

// Counts up from 22001, so kTurtle is 22002 and kDragon 22006. A kind put in between would shift
// the ids of those after it.
enum Kind : uint32_t { kFox = 22001, kTurtle, kRabbit, kTiger, kPhoenix, kDragon };

// Asks for the current role at each call, so the tests can use it on both sides of a Restart().
PlayerPetData& PetsOfRole() { return CurrentRole()->PetData(); }

// A role of level 20 with everything open and no pet.
class PetKeeper : public PlayedGame {
 protected:
  void SetUp() override {
    PlayedGame::SetUp();
    // The level and the functions are set before the restart, so that the role logs in with both.
    Play("gm setlevel 20; gm openfunc; restart");
  }

  // Gives its unique id.
  uint32_t TakeIn(Kind kind, const std::function<void(net::CSPetEntry&)>& change = {}) {
    uint32_t gid = 0;
    Act([&](StandIn::Player& player) {
      net::CSPetEntry& pet = StandIn::Pets::TakeIn(player, kind, /*quality=*/1, /*isVaried=*/false);
      // Set before the caller's change runs, which may therefore still replace it.
      pet.GrowUpVal = 1;
      if (change) change(pet);
      gid = pet.PetGID;
      // Told last, so the client first hears of the pet with the change already made and never
      // sees the plain one.
      StandIn::Pets::Tell(player, pet);
    });
    return gid;
  }
  void Field(uint32_t gid) {
    Act([gid](StandIn::Player& player) {
      // Writes the first slot on the server's side without any check, so the gid must be that of a
      // pet already taken in. The whole list is told afterwards, since the slot belongs to the
      // list and not to a pet.
      player.Kept<StandIn::Pets::List>().FirstFightPetGID = gid;
      StandIn::Pets::TellAll(player);
    });
  }
  // The 灵宠 entry is shown only to a role that has a pet, so call TakeIn first.
  void OpenPets() { Play("m_btnEquip; 灵宠"); }
  // In the battle that runs now.
  static const BattleCore::PetEntity* Fighter() {
    // The battle is dereferenced unchecked, so a stage must have been started. The first pet among
    // all the actors is given, or null if none of them is one.
    for (const BattleCore::ActorEntity* actor :
         BattleCoreSys::Instance().CurrentBattle()->Context().actorMgr->GetAllActors()) {
      if (const auto* pet = dynamic_cast<const BattleCore::PetEntity*>(actor)) return pet;
    }
    return nullptr;
  }
  // Dereferences unchecked as well. Where a pet may be gone, such as one that was fed to another,
  // the tests call GetPetInfoByGID themselves and compare with nullptr.
  static const PetInfo& Pet(uint32_t gid) { return *PetsOfRole().GetPetInfoByGID(gid); }
  static uint32_t Held(uint32_t itemId) { return CurrentRole()->GetItemNum(itemId); }
};

TEST_F(PetKeeper, CallsAPetThatFightsBesideHimFromThenOn) {
  Tap("m_btnEquip");
  EXPECT_FALSE(IsShown("灵宠")) << "nobody without a pet needs the window";
  Give("灵狐灵契×1");
  Tap("m_itemBag", "m_btnUse");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  // A pair of numbers is a tap at that point of the screen; it puts the reward away before the
  // test goes on.
  Play("375,1000; wait 1");
  ASSERT_EQ(PetsOfRole().GetPetCnt(), 1u);
  // True while a pet is free to be fielded, and false below once the only one has its slot.
  EXPECT_TRUE(PetsOfRole().CheckPetCanFight());

  // An empty slot cannot choose a pet by itself: the tap only gives a hint, and the way leads
  // through the bag.
  Tap("灵宠", "m_itemFirst");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("选一只灵宠")));
  Tap("PetBagItem", "m_btnFight");
  EXPECT_EQ(CountOf("PetBagItem/m_itemPet"), 0);
  EXPECT_FALSE(PetsOfRole().CheckPetCanFight());
  EXPECT_GT(PetsOfRole().GetFightingPetPower(), 0u);

  Restart();
  EXPECT_NE(PetsOfRole().GetFightPetGID(PET_FIGHT_FIRST_SLOT), 0u) << "without a look at the role page";
  StagePlay::StartChapter(*this, 1);
  const BattleCore::PetEntity* fighter = Fighter();
  ASSERT_NE(fighter, nullptr);
  EXPECT_EQ(fighter->Cfg().PetID, kFox);
  StagePlay::Fight(*this, 6);
}

TEST_F(PetKeeper, PutsAThirdPetInThePlaceThatThePlayerChooses) {
  const uint32_t fox = TakeIn(kFox);
  const uint32_t turtle = TakeIn(kTurtle);
  const uint32_t tiger = TakeIn(kTiger);
  OpenPets();
  // A fielded pet leaves the bag, so the same tap means another pet each time: the fox first, then
  // the turtle, and the tiger in the step after.
  for (int fielded = 0; fielded < 2; ++fielded) Tap("PetBagItem", "m_btnFight");
  EXPECT_EQ(PetsOfRole().GetFightPetGID(PET_FIGHT_FIRST_SLOT), fox);
  EXPECT_EQ(PetsOfRole().GetFightPetGID(PET_FIGHT_SECOND_SLOT), turtle);

  // With both slots taken the tap fields nobody yet but asks which pet should give way. Closing
  // the question drops the choice, which is why the pet has to be tapped again below.
  Tap("PetBagItem", "m_btnFight");
  EXPECT_TRUE(IsShown("m_itemFirst/m_goChange") && IsShown("m_itemSecond/m_goChange"));
  Tap("m_btnCloseChoose");
  EXPECT_FALSE(IsShown("m_itemFirst/m_goChange"));
  Tap("PetBagItem", "m_btnFight", "m_itemSecond");
  EXPECT_FALSE(IsShown("m_goSelectChange"));
  EXPECT_EQ(PetsOfRole().GetFightPetGID(PET_FIGHT_SECOND_SLOT), tiger);
  // For a pet that is already fielded the same button takes it out, leaving 0 in its slot.
  Tap("m_itemSecond", "m_btnFight");
  EXPECT_EQ(PetsOfRole().GetFightPetGID(PET_FIGHT_SECOND_SLOT), 0u) << "it rests";
}

TEST_F(PetKeeper, RaisesAPetAndGetsMostOfItBack) {
  const uint32_t gid = TakeIn(kFox, [](net::CSPetEntry& pet) { pet.Level = 8; });
  // One pill short of two levels: the step from 8 to 9 costs 6 and leaves 5 of the 6 that the next
  // one wants.
  Give("灵兽丹×11");
  OpenPets();
  Tap("PetBagItem");
  const uint32_t power = Pet(gid).PetFight();
  Tap("m_btnLevelUp");  // 6
  EXPECT_EQ(Pet(gid).PetLevel(), 9u);
  EXPECT_GT(Pet(gid).PetFight(), power);
  EXPECT_EQ(TextOf("CostItem/m_textItemNum"), "5/6");
  Tap("m_btnLevelUp");
  EXPECT_TRUE(IsShown("ShopBuyGoodsUI")) << "one is missing";
  // The added pill makes 6 again, so this tap reaches level 10 and uses up the food. The next one
  // is refused for the quality and not for the missing pills.
  Play("ShopBuyGoodsUI/m_btnClose; gm additem 22031 1; m_btnLevelUp");
  Tap("m_btnLevelUp");
  EXPECT_THAT(TakeTips(), testing::Contains(HasSubstr("请先升品"))) << "white pets stop at level 10, and need no food";

  const uint32_t held = Held(22031);
  Tap("m_btnReset", "Confirm");
  EXPECT_EQ(Pet(gid).PetLevel(), 1u);
  // The refund goes by the price of the levels from 1 to 10 and not by the pills spent here, as
  // the pet came in at level 8. Four fifths of 38 are 30.4, rounded down.
  EXPECT_EQ(Held(22031) - held, 30u) << "four fifths of 38";
  // Empties what has gathered so far, because ElementsAre below accepts the one new tip and
  // nothing beside it.
  TakeTips();
  Tap("m_btnReset");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("无须重置")));
  Tap("m_btnLock");
  Restart();
  EXPECT_TRUE(Pet(gid).IsLocked());
}

TEST(PetTables, AGradeRisesAsFarAsThePointsReach) {
  // No game is started here, so the tables are set up by hand and have to outlive the lookups.
  const TestTables tables;
  // The steps of white cost 30, 40, 50 and 60 points, together 180 up to plain green. Points count
  // from the start of the given grade; those that do not complete a step are left out of the
  // result, and those beyond the top change nothing.
  const PetGrade white{COLOR_BAI, PREFIX_PUTONG};
  const struct {
    const char* what;
    PetGrade from;
    uint64_t points;
    PetGrade reached;
  } cases[] = {
      {"one point short", white, 29, white},
      {"exactly one step", white, 30, {COLOR_BAI, PREFIX_CHUSE}},
      {"exactly two steps", white, 70, {COLOR_BAI, PREFIX_YOUXIU}},
      {"into the next quality", white, 180, {COLOR_LV, PREFIX_PUTONG}},
      {"from the middle", {COLOR_LAN, PREFIX_YOUXIU}, 450 + 540, {COLOR_ZI, PREFIX_PUTONG}},
      {"more than the top needs", {COLOR_CHEN, PREFIX_ZHUOYUE}, 1'000'000, PetGrade::Top()},
      {"from the top", PetGrade::Top(), 1'000'000, PetGrade::Top()},
  };
  for (const auto& c : cases) EXPECT_EQ(c.from.ReachedWith(c.points), c.reached) << c.what;
}

TEST_F(PetKeeper, FeedsWhatThePlayerPicksAndGetsTheGradeThatWasPromised) {
  const uint32_t gid = TakeIn(kRabbit);
  // Worth 10 + 50 * 3 / 5 = 40 points as food.
  const uint32_t food = TakeIn(kTurtle, [](net::CSPetEntry& pet) { pet.TotalScore = 50; });
  TakeIn(kTiger, [](net::CSPetEntry& pet) { pet.IsLock = 1; });
  const uint32_t phoenix = TakeIn(kPhoenix);
  Give("灵玉果×2");
  OpenPets();
  Tap("PetBagItem[2]", "m_btnQualityUp");
  EXPECT_EQ(CountOf("PetCompoundBagItem"), 3) << "the locked tiger is not offered";
  Tap("m_btnCompound");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("请先选择")));

  Tap("PetCompoundBagItem[0]");  // the phoenix
  Tap("Cancel");
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "0/30") << "it was asked about, and spared";
  Tap("PetCompoundBagItem[1]");
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "40/30") << "the grade's 10 and three fifths of its own 50";
  // The stack goes in whole: its two pieces add 100 points, 50 each, to the turtle's 40.
  Tap("PetCompoundBagItem[2]");
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "140/30");
  EXPECT_EQ(TextOf("m_textRightPre"), "卓越");
  Tap("m_btnCompound");
  EXPECT_TRUE(IsShown("PetCompoundResultUI"));
  // The 140 points pay for 30 + 40 + 50 = 120, which is three steps up from plain white. The other
  // 20 stay as the score towards the next step of 60.
  EXPECT_EQ(Pet(gid).Grade(), (PetGrade{COLOR_BAI, PREFIX_ZHUOYUE}));
  EXPECT_EQ(Pet(gid).PetScore(), 20u);
  EXPECT_EQ(PetsOfRole().GetPetInfoByGID(food), nullptr);
  EXPECT_NE(PetsOfRole().GetPetInfoByGID(phoenix), nullptr);
  EXPECT_EQ(Held(22021), 0u);
  Tap("m_btnOk");
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "20/60");
  Restart();
  EXPECT_EQ(Pet(gid).Grade(), (PetGrade{COLOR_BAI, PREFIX_ZHUOYUE}));
}

TEST_F(PetKeeper, ListsWhatOnlyTheNewGradeHas) {
  TakeIn(kFox, [](net::CSPetEntry& pet) {
    pet.Quality = COLOR_ZI;
    pet.Prefix = static_cast<uint8_t>(PREFIX_ZHUOYUE);
    // Close enough to the end of the quality's last grade that a single 灵玉果 carries the pet into
    // the next quality.
    pet.Score = 1499;
  });
  Give("灵玉果×1");
  OpenPets();
  Tap("PetBagItem", "m_btnQualityUp", "PetCompoundBagItem", "m_btnCompound");
  // An attribute that the old grade lacks still needs a row of its own, with 0 as the value to
  // compare with.
  EXPECT_EQ(TextOf("PetCompoundResultUI/AttrRow[3]/m_textName"), "穿透");
  EXPECT_EQ(TextOf("PetCompoundResultUI/AttrRow[3]/m_textVal"), "0");
}

TEST_F(PetKeeper, ChoosesPlainFoodByQuality) {
  // Fielding the rabbit puts it into the first slot and keeps it out of the bag, so the pet that
  // eats is reached by m_itemFirst.
  Field(TakeIn(kRabbit));
  // Of these only the fox and the turtle are plain, which makes the expected 2. The three foxes
  // after them each depart from that in one respect alone, so a rule that is dropped shows up as a
  // higher count.
  for (const Kind kind : {kFox, kTurtle, kPhoenix}) TakeIn(kind);
  TakeIn(kFox, [](net::CSPetEntry& pet) { pet.Level = 2; });
  TakeIn(kFox, [](net::CSPetEntry& pet) { pet.IsVaried = 1; });
  TakeIn(kFox, [](net::CSPetEntry& pet) { pet.Quality = 2; });
  OpenPets();
  Tap("m_itemFirst", "m_btnQualityUp", "m_btnOneKey", "m_btnGou", "m_btnOK");
  EXPECT_EQ(CountOf("PetCompoundBagItem/m_goGou"), 2) << "neither the rare, the raised, the varied nor the green one";
}

TEST_F(PetKeeper, ChoosesNoMoreFoodThanTheTopGradeTakes) {
  Field(TakeIn(kRabbit));
  // Each of them is worth 10 + 600'000 points, enough for the top grade on its own. The choice
  // stops after the first and says so, instead of wasting the other three.
  for (int pet = 0; pet < 4; ++pet) TakeIn(kFox, [](net::CSPetEntry& food) { food.TotalScore = 1'000'000; });
  OpenPets();
  Tap("m_itemFirst", "m_btnQualityUp", "m_btnOneKey", "m_btnGou", "m_btnOK");
  EXPECT_EQ(CountOf("PetCompoundBagItem/m_goGou"), 1);
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("已足够")));
}

TEST_F(PetKeeper, TakesTenStacksAtOnceAndThenLeavesThemAsTheyAre) {
  TakeIn(kRabbit, [](net::CSPetEntry& pet) { pet.Quality = 3; });
  Act([](StandIn::Player& player) {
    for (int stack = 0; stack < 11; ++stack) {
      // Each stack gets a gid of its own, so that the bag holds eleven stacks of one piece and the
      // limit on stacks can be passed.
      StandIn::Bag::Put(player, {.ItemGID = player.NewGid(),
                                 .ItemID = 22021,
                                 .StackCnt = 1,
                                 .ItemType = static_cast<uint8_t>(net::ItemType::ITEM_GOODS)});
    }
  });
  OpenPets();
  Tap("PetBagItem", "m_btnQualityUp");
  for (int stack = 0; stack < 10; ++stack) Tap("PetCompoundBagItem[" + std::to_string(stack) + "]");
  // The first is the eleventh stack, the second one that is already chosen. At the limit both taps
  // get the same tip, and the chosen one keeps its tick.
  for (const char* food : {"PetCompoundBagItem[10]", "PetCompoundBagItem[9]"}) {
    Tap(food);
    EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("至多选择10份")));
  }
  EXPECT_EQ(CountOf("PetCompoundBagItem/m_goGou"), 10);
}

TEST_F(PetKeeper, PromotesAPetOfTheTopGradeForThePriceThatItShows) {
  const uint32_t gid = TakeIn(kFox, [](net::CSPetEntry& pet) {
    pet.Quality = StandIn::Pets::kTopQuality;
    pet.Prefix = StandIn::Pets::kTopPrefix;
  });
  // Exactly enough for the first star: the two levels cost 3 and 4 and the advance 5, so that
  // afterwards nothing is left for another level.
  Give("化形玉×12");
  OpenPets();
  Tap("PetBagItem", "m_btnQualityUp");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("无可再升")));
  Tap("m_btnPromotion");
  EXPECT_THAT(TextOf("m_textPromotionTip"), HasSubstr("晋升满3级，灵狐可入一阶"));
  Tap("m_btnLevelUp", "m_btnLevelUp");
  EXPECT_EQ(Held(22041), 12u - 3 - 4);
  // At the level that the star asks for, levelling gives way to m_btnAdvance.
  EXPECT_FALSE(IsShown("m_btnLevelUp"));
  Tap("m_btnAdvance");
  EXPECT_EQ(Pet(gid).PromotionStarLv(), 1u);
  // The advance raises the star and leaves the level at 3; the next star then asks for level 5.
  EXPECT_EQ(Pet(gid).PromotionLevel(), 3u);
  EXPECT_EQ(Held(22041), 0u);
  EXPECT_THAT(TextOf("m_textPromotionTip"), HasSubstr("晋升满5级，灵狐可入二阶"));
  Tap("m_btnLevelUp");
  EXPECT_THAT(TakeTips(), testing::Contains(HasSubstr("化形玉")));
  // Asked of the server's own pet, since it is there that the skills are worked out from the
  // promotion.
  Act([gid](StandIn::Player& player) {
    EXPECT_THAT(StandIn::Pets::SkillsOf(StandIn::Pets::Owned(player, gid)), testing::Contains(22011));
  });
}

TEST_F(PetKeeper, DressesAPetInACostumeThatStrengthensAllOfThem) {
  const uint32_t gid = TakeIn(kFox);
  const uint32_t turtle = TakeIn(kTurtle);
  Field(gid);
  // One for activating the costume and one for its second star, so none is left at the end.
  Give("覆雪小帽×2");
  OpenPets();
  // The fox is fielded, so the only pet in the bag is the turtle.
  Tap("PetBagItem", "m_btnIllution");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("尚无幻化"))) << "only the fox has costumes";
  Tap("PetTipUI/m_btnClose", "m_itemFirst", "m_btnIllution");
  // Measured on the turtle although the fox gets the costume: the bonus has to reach pets that do
  // not wear it.
  const uint32_t power = Pet(turtle).PetFight();
  Tap("m_btnIllusion");
  Play("60,1200");  // beside the card that celebrates the costume
  EXPECT_GT(Pet(turtle).PetFight(), power);
  Tap("m_btnWearing");
  EXPECT_EQ(Pet(gid).GetWearingFationID(), 22101u);
  EXPECT_EQ(Pet(gid).ModelID(), 22101u);
  Tap("m_btnLevelUp");
  EXPECT_EQ(Held(22101), 0u);
  Tap("m_btnClose");
  EXPECT_EQ(TextOf("m_textIllusion"), "+18") << "two stars of 9 each";

  StagePlay::StartChapter(*this, 1);
  const BattleCore::PetEntity* fighter = Fighter();
  ASSERT_NE(fighter, nullptr);
  // The battle has to be handed the costume when the fighter is created, or the pet would fight in
  // its own look.
  EXPECT_EQ(fighter->CreateData.m_petParam->m_fashionID, 22101u);
}

TEST_F(PetKeeper, MeltsPetsForWhatTheFurnaceShows) {
  TakeIn(kFox, [](net::CSPetEntry& pet) {
    pet.Quality = StandIn::Pets::kTopQuality;
    pet.Prefix = StandIn::Pets::kTopPrefix;
    pet.Level = 10;  // 38 pills
    pet.PromotionStarLv = 1;
    pet.PromotionLevel = 3;  // 3 + 4 + 5 pieces of jade
  });
  TakeIn(kTurtle);
  const uint32_t fighter = TakeIn(kTiger);
  Field(fighter);
  OpenPets();
  Tap("m_btnDecompose");
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 2) << "not the one that fights";
  Tap("DecomposeBagEquipItem[0]", "DecomposeBagEquipItem[1]");
  // Copied before the tap, because melting changes what the window shows. The role held neither
  // pills nor jade before, so what it holds afterwards is the return itself and can be compared
  // with the promise.
  const std::vector<std::string> promised = TextsOf("FurnaceReturn/m_textNum");
  Tap("m_btnDecompose");
  EXPECT_THAT(promised, ElementsAre(std::to_string(Held(22031)), std::to_string(Held(22041))));
  EXPECT_EQ(PetsOfRole().GetPetCnt(), 1u);
}

TEST_F(PetKeeper, ShowsAnotherPlayersPetWithoutButtonsAndOwnBonuses) {
  const uint32_t gid = TakeIn(kFox, [](net::CSPetEntry& pet) {
    pet.Quality = StandIn::Pets::kTopQuality;
    pet.Prefix = StandIn::Pets::kTopPrefix;
  });
  // A copy, so that it stands apart from the role's own list. The window gets its address, so it
  // has to live until the test is done with the window.
  PetInfo pet = Pet(gid);
  OpenPets();
  Tap("PetBagItem");
  // Seen as an own pet, it does have the promotion's text, so its absence below comes from the
  // other way of showing it and not from the pet.
  EXPECT_TRUE(IsShown("m_textPromotion"));
  Tap("PetTipUI/m_btnClose");
  IPetUI::ShowOtherPetTipUI(&pet);
  Await("PetTipUI");
  EXPECT_FALSE(IsShown("m_textPromotion") || IsShown("m_btnLevelUp") || IsShown("m_btnLock"));
  EXPECT_TRUE(IsShown("CostItem/m_textItemName"));
  EXPECT_FALSE(IsShown("CostItem/m_textItemNum"));
  // Taking in a pet makes the own list change while the other player's pet is on show, which must
  // not bring the buttons back.
  TakeIn(kTurtle);
  EXPECT_FALSE(IsShown("m_btnLevelUp")) << "the own pets' changes do not turn it into one of them";
}

TEST(PetTables, APromotionPrefersTheNextStar) {
  const TestTables tables;
  const auto stepAfter = [](uint32_t star, uint32_t level) {
    const auto* step = PetConfigMgr::GetNextPetPromotionConfig(kFox, star, level);
    // The table gives null after the last step; the pair of zeros stands for that, as no real step
    // has level 0.
    return step != nullptr ? std::pair(step->StarLv, step->Level) : std::pair(0U, 0U);
  };
  // Below level 3 the next step is a level. At level 3 it is star 1 with the level unchanged, and
  // after star 4 at level 11 nothing follows.
  EXPECT_EQ(stepAfter(0, 2), std::pair(0U, 3U));
  EXPECT_EQ(stepAfter(0, 3), std::pair(1U, 3U));
  EXPECT_EQ(stepAfter(4, 11), std::pair(0U, 0U));
}

}  // namespace
}  // namespace TzGame
