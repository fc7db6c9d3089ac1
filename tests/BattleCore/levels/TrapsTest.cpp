/*
 * Lays one trap at a time on cell (5, 5) and checks whom it hurts, when, and how it moves. Lay
 * starts the battle, after which StandOnIt puts actors on the same cell and ticks let the trap
 * work. Damage comes from a buff that the trap gives, with the level's attack bonus added.
 */
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/levels/StageFixture.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

class Traps : public StageFixture {
 protected:
  // These must match the ItemIDs in the table below, as kTrapProof must match a BuffID.
  static constexpr uint32_t kSpikes = 1, kSnare = 2, kLevelWheel = 3, kUprightWheel = 4;
  static constexpr int32_t kTrapProof = 6;

  Traps() {
    TestTables& tables = m_driver.tables;
    // Raises a trap's attack by half: 2 becomes 3 for the spikes, and 100 becomes 150 for the
    // snare.
    tables.PutJson<LevelBaseConfig>(R"([{"LevelID": 1, "AttackAddRate": 0.5}])");
    tables.PutJson<MapItemCfg>(R"([{"ItemID": 1, "Type": 4, "BuffId": 5, "Atk": 2},
                                   {"ItemID": 2, "Type": 4, "BuffId": 5, "Atk": 100, "AutoDestroy": 1},
                                   {"ItemID": 3, "Type": 6, "Width": 3}, {"ItemID": 4, "Type": 6, "Width": 1, "Height": 4}])");
    tables.PutJson<BuffConfig>(
        R"([{"BuffID": 5, "ReplaceType": 1}, {"BuffID": 6, "TimeType": 1, "State": {"StateID": 11}}])");
    // Buff 5 lasts 0.7 but ticks every 9, so it hurts only at the moment it is added. Hurting
    // again takes another buff.
    tables.PutJson<BuffAttrConfig>(R"([{"BuffID": 6, "StackNum": 1},
        {"BuffID": 5, "StackNum": 1, "DurTime": 0.7, "DotDamageData": {"AttrType": 2},
         "DotTickConfig": {"TickTime": 9, "TickWhenAdd": 1}}])");
    // Selects the row with the attack bonus.
    m_options.start.m_levelID = 1;
  }

  void Lay(uint32_t itemId) {
    m_layout.m_Obstacles = {{itemId, {5, 5}}};
    m_battle.emplace(m_options);
  }

  const auto& Items() const { return dynamic_cast<GridLevelLogic&>(*Context().logic).ItemMgr().Items(); }

  ActorEntity* StandOnIt(ActorEntitySide side = ActorEntitySide::SideAtk) {
    return m_battle->Spawn({.side = side, .position = Grid().ConvGridPosToMapPos({5, 5})});
  }
};

TEST_F(Traps, SpikesHurtOnlyWhileTheyAreUp) {
  Lay(kSpikes);
  const ActorEntity* victim = StandOnIt();
  m_battle->Tick();
  // One hit of 3 from 1000 HP.
  EXPECT_EQ(victim->Data->HP(), 997);
  m_battle->Tick(61);
  // After 62 ticks the spikes have hit more than once and are down. The next 55 ticks must cost
  // nothing, and 10 more bring them up again.
  const int32_t whenTheySank = victim->Data->HP();
  EXPECT_LT(whenTheySank, 997);
  m_battle->Tick(55);
  EXPECT_EQ(victim->Data->HP(), whenTheySank);
  m_battle->Tick(10);
  EXPECT_LT(victim->Data->HP(), whenTheySank);
  // True is shown when they rise and false when they sink.
  EXPECT_THAT(VisualOf(*Items().front()).ParamsOf<bool>(), ElementsAre(true, false, true));
}

TEST_F(Traps, ATrapThatDestroysItselfStillHitsAllOnItButMonstersAndTheProof) {
  Lay(kSnare);
  // Fetched before the ticks, because the list is empty afterwards and has no item left to ask.
  const RecordingVisual& visual = VisualOf(*Items().front());
  ActorEntity* proof = StandOnIt();
  proof->BuffMgr->AddBuff(kTrapProof, nullptr);
  const ActorList actors = {StandOnIt(), StandOnIt(), StandOnIt(ActorEntitySide::SideDef), proof};
  m_battle->Tick(60);

  std::vector<int32_t> hp;
  for (const ActorEntity* actor : actors) hp.push_back(actor->Data->HP());
  // In the order of the list above: two attackers lose 150 each, while the monsters' side and the
  // actor with the buff lose nothing.
  EXPECT_THAT(hp, ElementsAre(850, 850, 1000, 1000));
  EXPECT_TRUE(visual.freed);
  EXPECT_TRUE(Items().empty());
}

TEST_F(Traps, AWheelSlidesOutAndBackAlongItsLongerSide) {
  const struct {
    uint32_t itemId;
    int32_t ticksOut;
    // A wheel covers one unit in ten ticks: 3 units of width take 30 ticks and 4 of height take
    // 40, the latter towards lower z.
    TSVector farEnd;
  } cases[] = {{kLevelWheel, 30, {3, 0, 0}}, {kUprightWheel, 40, {0, 0, -4}}};
  for (const auto& wheel : cases) {
    Lay(wheel.itemId);
    // A reference that follows the wheel, while start below is a copy and keeps the first place.
    const EntityTransform& place = Items().front()->transform;
    const TSVector start = place.Position();
    m_battle->Tick(wheel.ticksOut);
    EXPECT_EQ(place.Position(), start + wheel.farEnd);
    m_battle->Tick(wheel.ticksOut);
    EXPECT_EQ(place.Position(), start);
  }
}

}  // namespace
}  // namespace BattleCore
