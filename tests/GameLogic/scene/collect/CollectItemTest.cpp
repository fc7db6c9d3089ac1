/*
 * Tests items that lie on the ground in a shown battle, and the bar that fills while the hero
 * stands on one. The fixture puts a row for the item's look into the tables, fills a second row
 * with its times, and lets a manager of its own create the entity. Flushing the visual event then
 * shows the item without waiting for a tick.
 */
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/items/LevelCollectItemMgr.h"
#include "Engine/Render/SpriteRenderer.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/scene/collect/PlayerPickUpBar.h"
#include "GameProto/ResDef/CollectItemConfig.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/ShownBattle.h"

namespace TzGame {
namespace {

class PickUps : public ShownBattle {
 protected:
  // A buff that takes two seconds to collect lies two cells beside the hero.
  void SetUp() override {
    ShownBattle::SetUp();
    m_tables.emplace().PutJson<ResDef::CollectItemConfig>(R"([{"ItemID": 1, "ResPath": "sk_heal", "FuncType": 2}])");
    BeginBattle();
    m_row.ItemID = 1;
    m_row.FuncType = 2;
    m_row.CollectTime = 2;
    m_row.ExistTime = 100;
    auto cell = context->logic->GetLogicInfo()->ConvMapPosToGridPos(Hero().BindEntity->Position());
    cell.x += 2;
    item = m_items.emplace(*context->logic).CreateCollectItemEntity(m_row, cell);
    item->FlushVisualEvent();
  }

  void TearDown() override {
    // Goes before the base class ends the battle, since the manager was built on that battle's
    // logic.
    m_items->DestroyAll();
    EXPECT_EQ(CountShown("CollectItem"), 0);
    ShownBattle::TearDown();
  }

  BattleCore::CollectItemEntity* item = nullptr;

 private:
  std::optional<TestTables> m_tables;
  BattleCore::CollectItemConfig m_row;
  std::optional<BattleCore::LevelCollectItemMgr> m_items;
};

TEST_F(PickUps, AnItemLiesInItsCellAtOnceAndFillsTheBarOfWhoStandsOnIt) {
  const Vector3 shownAt = Ref(SceneObject::FindInScene("CollectItem"))->GetTransform().Position();
  EXPECT_LT((shownAt - BattleCoreUtil::TsToVec(item->transform.Position())).Length(), 0.001f);
  EXPECT_EQ(CountShown("PlayerPickUpBar"), 0);

  Hero().BindEntity->SetPosition(item->transform.Position());
  item->Update();
  Tick(16);
  EXPECT_EQ(Ref(SceneObject::FindInScene("PlayerPickUpBar"))->GetBelow<Text>()->GetText(), "26%");
  // 16 ticks gave 26% of the two seconds; at that pace 62 ticks make about 101%, so the item is
  // collected and the bar goes.
  Tick(46);
  EXPECT_EQ(CountShown("PlayerPickUpBar"), 0);
}

TEST_F(PickUps, ARefusalIsToldOnlyEveryFewSeconds) {
  // Empties the list, so that only tips from the refusals below are counted.
  TakeTips();
  for (int second = 0; second < 5; ++second) {
    item->SendVisualEvent(EntityVisualEvent::LEVEL_CANT_GET_COLLECTITEM, Hero().BindEntity,
                          BattleCore::VisualDelivery::AtOnce);
    RunFor(1);
  }
  // Five refusals, one second apart, may lead to two tips only.
  EXPECT_EQ(TakeTips().size(), 2u);
}

}  // namespace
}  // namespace TzGame
