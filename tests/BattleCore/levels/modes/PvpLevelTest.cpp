/*
 * Runs matches of three players on opposing sides, from their placing through kills, deaths and
 * revivals to the end by time or by the kill limit. The fixture writes the mode's tables and adds
 * two roles to the one of ModeFixture; a test may change both until Begin builds the battle. From
 * there it drives the match by blows, experience and client commands, and reads the outcome from
 * Info and the players' state. Index and role id differ by one: index 2 is role 3.
 */
#include "BattleCore/levels/modes/ModeFixture.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "QorProtoBase/Missing.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

class PvpLevel : public ModeFixture {
 protected:
  // Counted from the death: after 59 ticks the player is still dead, after 62 he must have risen.
  static constexpr int32_t kTicksUntilRelive = 62;

  PvpLevel() : ModeFixture(LevelLogicType::PVPLevelType) {
    TestTables& tables = m_driver.tables;
    // Levels up to 1 are safe, two kills win, item 1 carries experience, and the dead wait a second and the screen's.
    tables.PutJson<PvpParamConfig>(R"([{"PvpFuncID": 11, "FuncVal": 1}, {"PvpFuncID": 12, "FuncVal": 2},
                                       {"PvpFuncID": 15, "FuncVal": 1}, {"PvpFuncID": 20, "FuncVal": 1}])");
    tables.PutJson<PvpBornPosConfig>(R"([{"PosId": 1, "PosX": 2, "PosY": 2}, {"PosId": 2, "PosX": 5, "PosY": 10},
                                         {"PosId": 3, "PosX": 8, "PosY": 18}])");
    // Exp is what it takes to leave a level, so 11 + 150 + 200 = 361 lead to level 4, which has no
    // row and is the top.
    tables.PutJson<PvpLevelUpConfig>(R"([{"Lv": 1, "Exp": 11}, {"Lv": 2, "Exp": 150}, {"Lv": 3, "Exp": 200}])");
    tables.PutJson<PvpDieBuffConfig>(R"([{"dieCnt": 1, "buffID": 23, "buffStackNum": 1}])");
    tables.PutJson<CollectItemConfig>(
        R"([{"ItemID": 1, "FuncType": 1, "FuncParam": 1, "ExistTime": 60, "CollectTime": 9},
        {"ItemID": 2, "FuncType": 1, "FuncParam": 3, "ExistTime": 60, "CollectTimesLimit": 2}])");
    for (const uint64_t roleId : {2, 3}) Roles().emplace_back(NewHero()).roleId = roleId;
  }

  std::vector<PlayerCreateParam>& Roles() { return m_options.start.m_playerCreateParam; }
  BattlePvpPlayerInfo& Info(size_t index) { return *Logic().GetBattleLogicData().FindPvpInfo(index + 1); }
  std::pair<int32_t, int32_t> LevelAndExp(size_t index) { return {Info(index).Level, Info(index).Exp}; }
  void AddExp(size_t index, int32_t exp) { Logic().GetExpCalc()->AddExp(Player(index), exp); }

  std::vector<TSVector2> ItemCells() const {
    std::vector<TSVector2> cells;
    for (const auto& item : Logic().CollectItemMgr().Items()) cells.push_back(item->GridPos());
    return cells;
  }

  void ScatterAtStart(int32_t count) {
    m_driver.tables.PutJson<CollectItemWaveConfig>(R"([{"WaveType": 1, "BootyID": 1}])");
    m_driver.tables.PutJson<BootyConfig>(
        R"([{"BootyID": 1, "BootyType": 1, "RandParam": 10000, "ItemType": 22, "ItemID": 2, "ItemCnt": )" +
        std::to_string(count) + "}]");
  }
};

TEST_F(PvpLevel, EachPlayerHasASideAndPlaceOfHisOwnUntilTheTimeIsUp) {
  ASSERT_TRUE(Begin());
  EXPECT_EQ(Player(2)->Side, ActorEntitySide{5});
  EXPECT_EQ(CellOf(Player(2)), TSVector2(8, 18));
  m_battle->Tick(299);
  EXPECT_FALSE(Context().IsBattleFinish);
  m_battle->Tick(2);
  EXPECT_TRUE(Context().IsBattleFinish);
  EXPECT_TRUE(WasShown(EntityVisualEvent::LEVEL_ALL_KILLED));
}

TEST_F(PvpLevel, KillsAndAssistsAreCountedAndTheLimitEndsTheBattleForGood) {
  Begin();
  // The first 31 ticks outlast the opening protection, and the 30 after the scratch outlast the
  // one it gives. Both kills then land at tick 61, and 61 / 30 s is the LastKillTime of 2033 ms.
  m_battle->Tick(31);
  m_battle->Hit(Player(1), 1, Player(2));
  m_battle->Tick(30);
  Kill(Player(1), Player(0));
  EXPECT_FALSE(Context().IsBattleFinish);
  Kill(Player(2), Player(0));
  EXPECT_TRUE(Context().IsBattleFinish);

  m_battle->Tick(kTicksUntilRelive);
  EXPECT_TRUE(Player(1)->IsDied());
  EXPECT_EQ(Result(0).m_pvpExtraData, (BattlePlayRuntimePvpExtraData{.KillCnt = 2, .Level = 1, .LastKillTime = 2033}));
  EXPECT_EQ(Result(2).m_pvpExtraData, (BattlePlayRuntimePvpExtraData{.DiedCnt = 1, .Level = 1, .AssistCnt = 1}));
}

TEST_F(PvpLevel, TheDeadRiseByThemselvesAnywhereButAtTheLastPlaceWithABuffThatAKillTakesAway) {
  // The place depends on the draw, so eight seeds are tried, with a new battle for each. The last
  // battle stays for the checks after the loop.
  for (m_options.seed = 1; m_options.seed <= 8; ++m_options.seed) {
    Begin();
    Kill(Player(2));
    m_battle->Tick(kTicksUntilRelive - 3);
    EXPECT_TRUE(Player(2)->IsDied());
    m_battle->Tick(3);
    EXPECT_EQ(Player(2)->Data->HP(), 1000);
    EXPECT_THAT(CellOf(Player(2)), testing::AnyOf(TSVector2(2, 2), TSVector2(5, 10)));
  }
  EXPECT_TRUE(Player(2)->BuffMgr->FindBuff(23));
  Kill(Player(0), Player(2));
  EXPECT_FALSE(Player(2)->BuffMgr->FindBuff(23));
}

TEST_F(PvpLevel, WhoRisesByCommandStaysWhereHeFellAndALaterDeathWaitsItsOwnTime) {
  Begin();
  Kill(Player(2));
  // 30 ticks here and 40 after the second death make 70, past the 62 of the first. A timer left
  // over from the first death would have raised him before the last check.
  m_battle->Tick(30);
  Logic().RelivePlayer(Player(2), FP::Half, /*cmdReliveType=*/0);
  EXPECT_EQ(Player(2)->Data->HP(), 500);
  EXPECT_EQ(CellOf(Player(2)), TSVector2(8, 18));
  Kill(Player(2));
  m_battle->Tick(40);
  EXPECT_TRUE(Player(2)->IsDied());
}

TEST_F(PvpLevel, TheOnlyPlaceAndTheOnlyFreeCellAreTakenWithoutADraw) {
  m_driver.tables.PutJson<MapConfig>(R"([{"MapID": 1, "LevelCfgPath": "Yard", "Width": 1, "Height": 1}])");
  m_driver.tables.PutJson<PvpBornPosConfig>(R"([{"PosId": 1, "PosX": 1, "PosY": 1}])");
  Begin();
  Kill(Player(1));
  // Counted after the kill, since the battle may draw before that; from here on, a choice among
  // one must leave the generator untouched.
  const uint64_t draws = Context().random.DrawCount();
  Logic().RelivePlayer(Player(1), FP::One, /*cmdReliveType=*/1);
  EXPECT_EQ(CellOf(Player(1)), TSVector2(1, 1));
  EXPECT_EQ(Logic().GetFreePosForCollectItem(), TSVector2(1, 1));
  EXPECT_EQ(Context().random.DrawCount(), draws);
}

TEST_F(PvpLevel, ExperienceCarriesOverUpToTheTopLevelAndADeathScattersIt) {
  Begin();
  // 11 and 150 go to the first two levels and leave 30 of the 191. The first 999 then reaches
  // level 4, where the rest is dropped, and the second adds nothing.
  AddExp(0, 191);
  EXPECT_EQ(LevelAndExp(0), std::pair(3, 30));
  for (int gain = 0; gain < 2; ++gain) {
    AddExp(0, 999);
    EXPECT_EQ(LevelAndExp(0), std::pair(4, 0));
  }
  EXPECT_THAT(TakeMissingReports(), testing::IsEmpty()) << "the top level needs no row";

  // 16 is level 2 with 5 to spare, and the death costs these 5.
  AddExp(1, 16);
  Kill(Player(1));
  EXPECT_EQ(LevelAndExp(1), std::pair(2, 0));
  EXPECT_THAT(ItemCells(),
              ElementsAre(TSVector2(4, 9), TSVector2(4, 10), TSVector2(4, 11), TSVector2(5, 9), TSVector2(5, 11)));

  // At level 1 nothing is lost, yet five more items fall.
  Kill(Player(2));
  EXPECT_EQ(LevelAndExp(2), std::pair(1, 0));
  EXPECT_EQ(ItemCells().size(), 10u);
}

TEST_F(PvpLevel, ALostLevelTakesItsSkillAlongAndBringsItBackWithoutAnOffer) {
  Roles().front().AddZhaoShiData(1, 1, 0);
  Begin();
  AddExp(0, 11);
  const std::vector<LevelEventParam> offers = Offers();
  ASSERT_EQ(offers.size(), 2u);
  // Player 1 names an offer made to player 0: he gets nothing, and the offer stays open for its
  // owner.
  Logic().SelectClientRandomSkill(Player(1), offers[0].GID, 21);
  EXPECT_FALSE(Player(1)->BuffMgr->FindBuff(21));
  Logic().SelectClientRandomSkill(Player(0), offers[0].GID, 21);
  Logic().SelectClientRandomSkill(Player(0), offers[1].GID, 22);
  EXPECT_TRUE(Player(0)->BuffMgr->FindBuff(22));

  // 11 less 5 is 6, too little for level 2, and skill 22 goes with that level. The 5 added later
  // make 11 again and bring it back.
  Kill(Player(0));
  EXPECT_EQ(LevelAndExp(0), std::pair(1, 6));
  m_battle->Tick(kTicksUntilRelive);
  EXPECT_TRUE(Player(0)->BuffMgr->FindBuff(21));
  EXPECT_FALSE(Player(0)->BuffMgr->FindBuff(22));

  AddExp(0, 5);
  EXPECT_TRUE(Player(0)->BuffMgr->FindBuff(22));
  EXPECT_EQ(Offers().size(), 2u);
}

TEST_F(PvpLevel, TwoZhaoShiFitAndEachIsGoodForOneUse) {
  Roles().front().AddZhaoShiData(3, 5, 1003);
  Begin();
  // 404 is unknown and is passed over, 2 and 3 fill the two slots, and the second 2 finds no room.
  // Using 1003 then empties its slot, which shows as id 0.
  for (const int32_t zhaoShiId : {404, 2, 3, 2}) Logic().ClientEquipZhaoShi(Player(0), zhaoShiId);
  const auto& slots = Info(0).CurEquipZhaoShi;
  EXPECT_EQ(std::pair(slots[0].m_skillID, slots[0].m_level), std::pair(1002u, 1));
  EXPECT_EQ(std::pair(slots[1].m_skillID, slots[1].m_level), std::pair(1003u, 5));
  Logic().OnCmdSkill(Player(0), 1003);
  EXPECT_EQ(std::pair(slots[0].m_id, slots[1].m_id), std::pair(2, 0));
}

TEST_F(PvpLevel, AnItemsLimitHoldsForEachPlayerByHimself) {
  ScatterAtStart(4);
  Begin();
  m_battle->Tick();
  // The cells are noted first, because items leave the list as they are collected.
  const std::vector<TSVector2> cells = ItemCells();
  ASSERT_EQ(cells.size(), 4u);
  for (const size_t player : {0, 1}) {
    for (const TSVector2& cell : cells) {
      Place(Player(player), cell);
      m_battle->Tick(2);
    }
    // Two items of 3 make 6, though four cells were walked over; without the limit player 0 would
    // have gained 12 and stood at level 2.
    EXPECT_EQ(Info(player).Exp, 6);
  }
}

}  // namespace
}  // namespace BattleCore
