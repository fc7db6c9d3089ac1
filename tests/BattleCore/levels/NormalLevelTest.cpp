/*
 * Runs whole battles on the fixture's small map and checks where the party stands, when waves
 * come, how a stage ends, and what revives or blocks an actor. A test first edits m_layout,
 * m_roles, m_options or the driver's tables and then calls Begin, which builds a battle from them.
 * Later edits to these do not count until another Begin. Ticks then drive the battle, and the
 * tests read the result from the actors, the grid and the recorded visuals.
 */
#include "GameProto/BattleCore/PetBaseConfig.h"
#include "StageFixture.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

class NormalLevelTest : public StageFixture {
 protected:
  NormalLevelTest() { m_roles.push_back(NewHero()); }

  // Destroys the battle before it, if there is one, so actor pointers taken earlier are dead after
  // a second call.
  void Begin() { m_battle.emplace(m_options); }
  ActorEntity* Hero(size_t index = 0) const { return m_battle->Actors().GetPlayerEntityList().at(index); }
  int64_t TimesShown(EntityVisualEvent event) const {
    return std::count(Shown().events.begin(), Shown().events.end(), event);
  }

  // A reference into the base's options, bound before the constructor's body runs. That is why the
  // body can already add the first hero through it.
  std::vector<PlayerCreateParam>& m_roles = m_options.start.m_playerCreateParam;
};

TEST_F(NormalLevelTest, PlayersAppearInTheMiddleOfAFirstStageAndStandInTheFirstRowOfALaterOne) {
  // Looks the hero up at the time of the call, so the same lambda serves both battles.
  const auto cellOf = [&](size_t index) { return Grid().ConvMapPosToGridPos(Hero(index)->Position()); };
  Begin();
  EXPECT_EQ(cellOf(0), TSVector2(5, 1));
  EXPECT_EQ(Hero()->CurrState(), ActorStateID::Idle);

  // Adds two heroes to the one already there. With m_progress 0 they stand around the middle of
  // the map in the state Appear, and the third shares the second's cell (6, 10). With the
  // fixture's m_progress of 1, a hero starts idle in row 1.
  m_roles.resize(3, NewHero());
  m_options.start.m_progress = 0;
  Begin();
  EXPECT_THAT((std::vector{cellOf(0), cellOf(1), cellOf(2)}),
              ElementsAre(TSVector2(4, 10), TSVector2(6, 10), TSVector2(6, 10)));
  EXPECT_EQ(Hero()->CurrState(), ActorStateID::Appear);
}

TEST_F(NormalLevelTest, APetIsPlacedNearItsOwnerAndNeverBeyondAWall) {
  m_driver.tables.PutJson<PetBaseConfig>(R"([{"PetID": 1, "ModelID": 2, "AITaskID": 1}])");
  m_driver.AddBox({FP::Half, 0}, {2, 100});  // from half a unit to the right of where the hero starts
  m_roles[0].m_petList.resize(8);
  for (PetCreateParam& pet : m_roles[0].m_petList) pet.m_petID = 1;
  // This pet has no row in the table and is left out, which leaves seven pets and the hero, eight
  // actors in all. The seven take two random draws apiece, hence 14.
  m_roles[0].m_petList[0].m_petID = 404;
  Begin();

  const ActorList& party = m_battle->Actors().GetAllActors();
  ASSERT_EQ(party.size(), 8u);
  EXPECT_EQ(Context().random.DrawCount(), 14u);
  for (ActorEntity* actor : party) {
    EXPECT_EQ(actor->GetOwnerEntity(), Hero());
    // The wall's left face lies at 0.5 - 2 / 2 = -0.5, and FP::EN3 allows for rounding.
    EXPECT_LE(actor->Position().x, -FP::Half + FP::EN3);
    EXPECT_LE(FP::Abs(actor->Position().z - Hero()->Position().z), 2);
  }
}

TEST_F(NormalLevelTest, WavesWaitForThePlayerAndThenComeByTimeOrWhenCleared) {
  // An entry holds the monster's ID, its cell and its wave. Wave 3 is listed before wave 2 but
  // comes after it, and the unknown monster 404 is skipped without spoiling wave 1.
  m_layout.m_Monsters = {{1, {2, 15}, 1}, {404, {2, 15}, 1}, {2, {3, 15}, 3}, {1, {4, 15}, 2}};
  Begin();
  Place(Hero(), {5, 6});
  m_battle->Tick(300);
  EXPECT_EQ(Monsters().size(), 0u);

  // One row further than before is enough to start the waves. In row 6 even 300 ticks brought
  // nobody.
  Place(Hero(), {5, 7});
  m_battle->Tick(150);
  ASSERT_EQ(Monsters().size(), 1u);
  EXPECT_EQ(Monsters()[0]->Position(), Grid().ConvGridPosToMapPos({2, 15}));
  EXPECT_EQ(Monsters()[0]->transform.Scale().x, 2);
  // RefreshTime is 5 seconds, or 150 ticks, so wave 2 joins in tick 151 although wave 1 is still
  // alive.
  m_battle->Tick();
  EXPECT_EQ(Monsters().size(), 2u);

  // With the field cleared, wave 3 comes in the next tick and does not wait out its 5 seconds.
  KillMonsters();
  m_battle->Tick();
  ASSERT_EQ(Monsters().size(), 1u);
  EXPECT_EQ(Monsters()[0]->Target(), Hero());
  // No wave is left, but one living monster keeps the battle open.
  m_battle->Tick(300);
  EXPECT_FALSE(Context().IsBattleFinish);
  KillMonsters();
  m_battle->Tick(5);
  EXPECT_TRUE(Context().IsBattleFinish);
  EXPECT_EQ(TimesShown(EntityVisualEvent::LEVEL_ALL_KILLED), 1);

  std::vector<std::pair<int32_t, FP>> reports;
  for (const auto& wave : Shown().ParamsOf<LevelMonsterWaveParam>())
    reports.emplace_back(wave.curWave, wave.refreshTime);
  // The pairs are the wave and the time until the next one. It is 0 before the start and again for
  // wave 3, which nothing follows.
  EXPECT_EQ(reports, (decltype(reports){{0, 0}, {1, 5}, {2, 5}, {3, 0}}));
}

TEST_F(NormalLevelTest, AnEmptyOrAutoFinishedStageEndsInItsFirstTick) {
  Begin();
  m_battle->Tick();
  EXPECT_TRUE(Context().IsBattleFinish);

  m_layout.m_Monsters = {{1, {2, 15}, 1}};
  // The flag ends the stage even though a monster is laid out, and that monster does not appear.
  m_options.start.m_isAutoFinish = true;
  Begin();
  m_battle->Tick();
  EXPECT_TRUE(Context().IsBattleFinish);
  EXPECT_EQ(Monsters().size(), 0u);
}

TEST_F(NormalLevelTest, ABadLayoutFailsTheStart) {
  BattleLog log;
  // Wave numbers may not leave a gap: 1 followed by 3 refuses the start.
  m_layout.m_Monsters = {{1, {2, 15}, 1}, {1, {2, 15}, 3}};
  Begin();
  EXPECT_FALSE(m_battle->Core().IsStartBattle());
  // This destroys the entry that m_layout refers to, so m_layout must not be touched from here on.
  m_driver.levels.clear();
  Begin();
  EXPECT_FALSE(m_battle->Core().IsStartBattle());
  EXPECT_TRUE(log.Has("wave 3 follows 1") && log.Has("读取地图1分布数据Yard失败"));
}

TEST_F(NormalLevelTest, AChallengeReplacesEveryMonsterByItsBoss) {
  m_layout.m_Monsters = {{1, {2, 15}, 1}};
  m_options.start.m_xianYuanStartParam.emplace().MonsterID = 2;
  Begin();
  // One tick brings the boss, though the hero still stands in row 1. His 200 HP are those of
  // monster 2, not the 100 of the monster laid out.
  m_battle->Tick();
  EXPECT_EQ(Monsters().at(0)->Data->HP(), 200);
}

TEST_F(NormalLevelTest, ADeadPlayerRevivesByHimselfWhileHeMayAndTheStageWaitsForHim) {
  m_driver.SetParam(ResDef::FuncIdDef::SkillReliveRecoveryHpPercent, Fix("0.25"));
  m_layout.m_Monsters = {{1, {2, 15}, 1}};
  m_roles[0].AutoReliveNum = 1;
  Begin();
  m_battle->Tick(20);  // in his first moments nothing hurts him
  m_battle->Hit(Hero(), 5000);
  // Revival takes 60 ticks: after 59 he is still dead. He then gets 0.25 of his 1000 HP, which is
  // 250, and his only self-revival is used up.
  m_battle->Tick(59);
  EXPECT_TRUE(Hero()->IsDied());
  m_battle->Tick();
  EXPECT_EQ(std::pair(Hero()->Data->HP(), Hero()->Data->AutoReliveCnt), std::pair(250, 0));

  // Now he has no revival of his own left. The stage offers one once and stays open, even with no
  // monster alive.
  m_battle->Hit(Hero(), 5000);
  KillMonsters();
  m_battle->Tick(100);
  EXPECT_TRUE(Hero()->IsDied() && !Context().IsBattleFinish);
  EXPECT_EQ(TimesShown(EntityVisualEvent::LEVEL_SHOW_RELIVE), 1);
}

TEST_F(NormalLevelTest, TheServersValuesAreTakenOnlyAfterTheEnd) {
  m_roles[0].HP = 400;
  Begin();
  BattleLevelLogic& logic = *Context().logic;
  // The battle still runs, so the call changes nothing and he keeps his 400 HP.
  logic.SyncPlayerEntityData(1, 900, 2, 0, 30);
  EXPECT_EQ(Hero()->Data->HP(), 400);

  // Without monsters this tick ends the stage, and from then on the values are taken. An unknown
  // player ID is ignored.
  m_battle->Tick();
  logic.SyncPlayerEntityData(404, 1, 1, 1, 1);
  logic.SyncPlayerEntityData(1, 900, 2, 0, 30);
  ActorAttrData stronger = m_roles[0].m_baseAttrData;
  // Raising the maximum by 50 lifts the current HP by the same amount: 900 + 50 = 950.
  stronger.MaxHP += 50;
  logic.SyncPlayerEntityAttr(1, stronger);
  const ActorData& data = *Hero()->Data;
  EXPECT_EQ(std::tuple(data.HP(), data.AutoReliveCnt, data.Shield()), std::tuple(950, 2, 30));
}

TEST_F(NormalLevelTest, ObstaclesBlockTheirCellsWithinTheMapAndWaysLeadAroundThem) {
  // The third clears one cell of the first; the others lie partly or wholly outside, or have no row.
  m_layout.m_Obstacles = {{1, {4, 5}}, {1, {10, 20}}, {2, {5, 7}}, {1, {0, 3}}, {1, {-1, 3}}, {404, {8, 8}}};
  Begin();
  // The first obstacle covers columns 4 to 5 and rows 5 to 7, six cells, of which item 2 frees (5,
  // 7). The one at (10, 20) blocks just its corner cell. One that starts outside the map blocks
  // nothing, so (1, 3) stays open.
  EXPECT_EQ(Grid().GetEmptyPosList().size(), 200u - 5 - 1);
  EXPECT_EQ(Grid().ConvMapPosToGridPos(TSVector::zero), TSVector2(6, 11));
  // No obstacle covers (10, 2) or (2, 20), yet both are refused, while (9, 19) is accepted: the
  // last column and row are not valid positions.
  for (const TSVector2 cell : {TSVector2(4, 7), {5, 6}, {10, 2}, {2, 20}, {0, 2}})
    EXPECT_FALSE(Grid().IsValidGridPos(cell));
  for (const TSVector2 cell : {TSVector2(5, 7), {6, 5}, {1, 3}, {9, 19}}) EXPECT_TRUE(Grid().IsValidGridPos(cell));

  std::vector<TSVector> way;
  Context().logic->FindPath(Grid().ConvGridPosToMapPos({3, 5}), Grid().ConvGridPosToMapPos({6, 5}), way);
  // The straight way is three cells long, so more than three points prove a detour.
  ASSERT_GT(way.size(), 3u);
  EXPECT_EQ(way.back(), Grid().ConvGridPosToMapPos({6, 5}));
  for (const TSVector& point : way) EXPECT_TRUE(Context().logic->CheckPosIsValid(point.x, point.z));
}

}  // namespace
}  // namespace BattleCore
