#include "BattleCore/levels/items/LevelCollectItemMgr.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "GameProto/BattleCore/CollectItemWaveConfig.h"
#include "StageFixture.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr uint32_t kSkillItem = 1;
constexpr uint32_t kZhaoShiItem = 2;
constexpr TSVector2 kCell{3, 3};
constexpr TSVector2 kElsewhere{8, 8};

// Nothing but pick-ups; it notes who gets one.
struct PickUpLogic final : GridLevelLogic {
  explicit PickUpLogic(BattleContext& context) : GridLevelLogic(context, LevelLogicType::MiJingLevelType) {}

  bool OnStart() override { return LoadMap(); }
  void OnUpdate() override { items.OnUpdate(); }
  std::optional<TSVector2> GetFreePosForCollectItem() override { return TSVector2(++columnsUsed, 5); }
  bool CheckActorCanCollect(ActorEntity* actor, CollectItemEntity*) override { return actor != refused; }
  void OnOnCollectSucc(ActorEntity* actor, CollectItemEntity*) override { collectors.push_back(actor); }

  LevelCollectItemMgr items{*this};
  ActorList collectors;
  ActorEntity* refused = nullptr;
  int32_t columnsUsed = 0;
};

class CollectItemTest : public StageFixture {
 protected:
  CollectItemTest() {
    m_driver.tables.PutJson<CollectItemConfig>(R"([{"ItemID": 1, "FuncType": 3, "ExistTime": 2, "CollectTime": 1},
                                                   {"ItemID": 2, "FuncType": 4, "ExistTime": 9}])");
    m_logic = &BeginWith<PickUpLogic>();
    m_logic->items.Init({}, Grid().GetMapSize());
  }

  ActorEntity* PlayerAt(TSVector2 cell) {
    return m_battle->Spawn({.type = ActorEntityType::eGamePlayer,
                            .side = ActorEntitySide::SideAtk,
                            .position = Grid().ConvGridPosToMapPos(cell)});
  }

  PickUpLogic* m_logic = nullptr;
};

TEST_F(CollectItemTest, WavesComeOnceAtTheirTimeUntilTheClockStopsAndItemsExpire) {
  m_driver.tables.PutJson<BootyConfig>(R"([
      {"BootyID": 5, "BootyType": 1, "RandParam": 20000, "ItemType": 22, "ItemID": 1, "ItemCnt": 2},
      {"BootyID": 5, "BootyType": 1, "RandParam": 20000, "ItemType": 1, "ItemID": 1, "ItemCnt": 9}])");
  const CollectItemWaveConfig now{.BootyID = 5}, soon{.triggerTime = 1, .BootyID = 5},
      late{.triggerTime = 2, .BootyID = 5};
  const CollectItemWaveConfig* waves[] = {&late, &now, &soon};
  m_logic->items.Init(waves, Grid().GetMapSize());
  m_battle->Tick(30);
  m_logic->items.BeginTimer();

  std::vector<size_t> counts;
  for (const int32_t ticks : {1, 28, 1, 31, 29}) {
    m_battle->Tick(ticks);
    counts.push_back(m_logic->items.Items().size());
    if (counts.back() == 4) m_logic->items.StopTimer();
  }
  EXPECT_THAT(counts, ElementsAre(2, 2, 4, 2, 0));
  for (const int32_t column : {1, -1, 99}) EXPECT_TRUE(m_logic->items.CheckPosEmpty(column, 5));
}

TEST_F(CollectItemTest, TheCollectorKeepsTheItemTheNextStartsFromZeroAndItDoesNotExpireUnderHim) {
  CollectItemEntity* item = m_logic->items.CreateCollectItemEntity(kSkillItem, kCell);
  ActorEntity* second = PlayerAt(kElsewhere);
  ActorEntity* first = PlayerAt(kCell);
  m_battle->Tick(20);
  Place(second, kCell);
  m_battle->Tick(5);
  EXPECT_EQ(item->CurTouchActor(), first);
  EXPECT_FALSE(m_logic->items.CheckPosEmpty(3, 3));

  Place(first, kElsewhere);
  Place(second, kElsewhere);
  m_battle->Tick(25);
  EXPECT_EQ(first->CurCollectItem(), nullptr);
  Place(second, kCell);
  m_battle->Tick(30);
  EXPECT_THAT(m_logic->collectors, IsEmpty());
  m_battle->Tick(2);
  EXPECT_THAT(m_logic->collectors, ElementsAre(second));
  EXPECT_EQ(second->CurCollectItem(), nullptr);
  EXPECT_THAT(m_logic->items.Items(), IsEmpty());
}

TEST_F(CollectItemTest, AnActorTakesOneItemAtATimeTheNewestFirst) {
  CollectItemEntity* older = m_logic->items.CreateCollectItemEntity(kSkillItem, kCell);
  CollectItemEntity* newer = m_logic->items.CreateCollectItemEntity(kSkillItem, kCell);
  ActorEntity* player = PlayerAt(kCell);
  m_battle->Tick(5);
  EXPECT_EQ(player->CurCollectItem(), newer);
  EXPECT_EQ(older->ItemState(), CollectItemState::Idle);
}

TEST_F(CollectItemTest, AZhaoShiNeedsAnEmptySlotAndTheLogicsConsent) {
  auto& slots = m_logic->GetBattleLogicData().m_battleMiJingLevelData.emplace().CurEquipZhaoShi;
  slots[0].m_id = slots[1].m_id = 7;
  const RecordingVisual& shown = VisualOf(*m_logic->items.CreateCollectItemEntity(kZhaoShiItem, kCell));
  ActorEntity* player = PlayerAt(kCell);
  m_battle->Tick(2);
  slots[1].m_id = 0;
  m_logic->refused = player;
  m_battle->Tick(2);
  EXPECT_THAT(m_logic->collectors, IsEmpty());
  EXPECT_THAT(shown.ParamsOf<ActorEntity*>(), ElementsAre(player));

  m_logic->refused = nullptr;
  m_battle->Tick();
  EXPECT_THAT(m_logic->collectors, ElementsAre(player));
}

}  // namespace
}  // namespace BattleCore
