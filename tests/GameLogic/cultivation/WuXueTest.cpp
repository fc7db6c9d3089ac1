// Martial arts by taps: learning, raising, installing, and casting in a battle.
#include <gmock/gmock.h>

#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/UiRect.h"
#include "GameBase/XResBinUtil.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/common/items/UseGoods.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueConfigMgr.h"
#include "GameLogic/cultivation/wuxue/WuXueNetMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSNotifyWuXueData.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct NewStudent : PlayedGame {
  void OpenArts() { Play("gm setlevel 4; gm openfunc 4; restart; m_btnGift; wait 1"); }
};

TEST_F(NewStudent, FragmentsTeachAnArtThatGoldRaisesAsFarAsTheRolesLevelAllows) {
  OpenArts();
  EXPECT_TRUE(IsShown("m_textMenPaiTips"));
  const int health = CurrentRole()->AttrData().MaxHP;
  Give("吐纳心法残页×9");
  EXPECT_EQ(TextOf("WuXueItem/m_textCost"), "9/10");
  EXPECT_FALSE(IsShown("m_textGongFaPro")) << "an art that is not learnt adds nothing to the sum";
  Tap("m_btnActive");
  EXPECT_THAT(TakeTips(), ElementsAre("残页尚未集齐"));
  EXPECT_FALSE(IsShown("m_btnGift/m_goRed"));

  Give("吐纳心法残页×1");
  EXPECT_TRUE(IsShown("m_btnGift/m_goRed"));
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_btnActive", "m_btnLevelUp");
  EXPECT_TRUE(IsShown("pp_a"));
  EXPECT_EQ(CurrentRole()->Gold(), gold - 500);
  EXPECT_EQ(CurrentRole()->GetItemNum(4001), 0u);

  Play("restart; m_btnGift; wait 1");
  EXPECT_EQ(TextOf("m_textProName"), "吐纳心法 2级");
  EXPECT_EQ(TextOf("m_textGongFaPro"), "生命 +100");
  EXPECT_EQ(TextOf("m_textNeedLevel"), "角色需达5级");
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, health + 100);
  EXPECT_EQ(WuXueConfigMgr::GetWuXueDesc(1, 2), "调息养气，生命提升100。");

  Gm("addwuxue 1 8");
  EXPECT_TRUE(IsShown("m_goMaxLevel"));
  EXPECT_FALSE(IsShown("m_btnLevelUp") || IsShown("m_btnCost"));
  TakeTips();
  Tap("WuXueTapItem[3]");
  EXPECT_THAT(TakeTips(), ElementsAre("达到10级后开启"));
  EXPECT_TRUE(IsShown("m_itemGongFaBanner"));
}

TEST_F(NewStudent, AnAffordableLevelCallsOnlyUntilItsTabHasBeenSeen) {
  Play("gm addwuxue 18021; gm additem 18050 10");
  OpenArts();
  EXPECT_TRUE(IsShown("WuXueTapItem[1]/m_goRed"));
  Tap("WuXueTapItem[1]");
  EXPECT_FALSE(IsShown("WuXueTapItem[1]/m_goRed"));
  Tap("m_btnLevelUp");
  EXPECT_EQ(CurrentRole()->GetItemNum(18050), 0u);
  EXPECT_THAT(TextsOf("m_textProVal"), ElementsAre("生命 +160", "碰撞减伤 +6", "远程减伤 +6"));
}

TEST_F(NewStudent, ARaisedArtStaysUnderTheFingerUntilItsTabIsOpenedAnew) {
  Play("gm addwuxue 18021; gm addwuxue 18022; gm additem 18050 20");
  OpenArts();
  Tap("WuXueTapItem[1]", "WuXueItem[0]/m_btnLevelUp", "WuXueItem[0]/m_btnLevelUp");
  EXPECT_THAT(TextsOf("m_textProName"), ElementsAre("金钟罩 2级", "踏雪无痕 1级"));
  EXPECT_FALSE(Node("WuXueItem[0]/m_tfEffect").Children().empty());
  EXPECT_TRUE(Node("WuXueItem[1]/m_tfEffect").Children().empty());
  EXPECT_EQ(CurrentRole()->GetItemNum(18050), 10u);
  const std::vector<std::string> sorted = {"踏雪无痕 1级", "金钟罩 2级"};
  Tap("WuXueTapItem[1]");
  EXPECT_EQ(TextsOf("m_textProName"), sorted);
}

TEST_F(NewStudent, MissingStonesAreBoughtOnTheWayToALevel) {
  Play("gm addwuxue 18021; gm additem 18050 1");
  OpenArts();
  Tap("WuXueTapItem[1]", "m_btnLevelUp", "ShopBuyGoodsUI/m_btnBuy");
  EXPECT_EQ(CurrentRole()->GetItemNum(18050), 10u);
}

class StudentOfPlainArts : public NewStudent {
 protected:
  void SetUp() override {
    std::vector<ResDef::WuXueLevelUpConfig> levels = *ResBinUtil::ReadResBin<ResDef::WuXueLevelUpConfig>();
    std::erase_if(levels, [](const auto& level) { return level.ID == 18003 && level.Level > 1; });
    for (auto& level : levels) {
      if (level.ID == 18021) level.CostItemID = level.CostItemNum = 0;
    }
    m_tables.Put(levels);
    NewStudent::SetUp();
  }

 private:
  TestTables m_tables;
};

TEST_F(StudentOfPlainArts, LearnTheOnlyLevelAndSeeNoCostWhereNoneIsSet) {
  Play("gm additem 18003 10; gm addwuxue 18021");
  OpenArts();
  EXPECT_TRUE(IsShown("m_btnCost"));
  Tap("WuXueTapItem[1]");
  EXPECT_FALSE(IsShown("m_btnCost"));
  Tap("WuXueTapItem[0]", "m_btnActive");
  EXPECT_TRUE(IsShown("m_goMaxLevel"));
}

TEST_F(NewStudent, APushWithoutSlotsKeepsThemAndOneWithSlotsReplacesAll) {
  using enum net::WuXueInstallPos;
  PlayerWuXueData data;
  data.UpdateWuXueData(
      {.WuXueList = {{18011, 1}, {18012, 1}}, .HaveInstallData = 1, .WuXuePosData = {{{1, 18011}, {2, 18012}}}});
  data.UpdateWuXueData({.WuXueList = {{18012, 2}}});
  EXPECT_EQ(data.GetCurEquipZhaoShiWuXueInfo(WUXUE_INSTALL_POS_RIGHT)->WuXueLevel(), 2u);
  data.UpdateWuXueData({.HaveInstallData = 1, .WuXuePosData = {{{1, 18011}}}});
  EXPECT_EQ(data.GetCurEquipZhaoShiWuXueInfo(WUXUE_INSTALL_POS_RIGHT), nullptr);
  EXPECT_EQ(data.GetCurEquipZhaoShiWuXueInfo(WUXUE_INSTALL_POS_NONE), nullptr);
  EXPECT_TRUE(data.CheckIsActive(18012));
}

struct Master : PlayedVeteran {
  std::vector<std::string> Slots() { return TextsOf("m_goZhaoShi/m_textName"); }
};

TEST_F(Master, TheListPutsWhatCanBeRaisedBeforeWhatCanBeLearnt) {
  Play("m_btnGift; wait 1; WuXueTapItem[2]");
  EXPECT_THAT(TextsOf("m_textProName"), ElementsAre("剑扇 2级", "惊雷 1级", "旋剑 2级"));
  EXPECT_FALSE(IsShown("江湖广阔，更有高招")) << "there are no more";
  Tap("WuXueItem[0]/m_itemIcon");
  EXPECT_THAT(TextOf("m_goNext/m_textWords"), testing::HasSubstr("180%"));
}

TEST_F(Master, MovesChangePlacesAreReplacedAndTakenOut) {
  Play("gm addwuxue 18013; m_btnGift; wait 1; WuXueTapItem[2]");
  Tap("m_itemLeftSlot", "旋剑 2级");
  EXPECT_EQ(TextOf("m_btnEquip/m_textName"), "替换");
  Tap("m_btnEquip");
  EXPECT_THAT(Slots(), ElementsAre("旋剑", "剑扇"));
  Tap("m_itemLeftSlot", "惊雷 1级", "m_btnEquip");
  Tap("m_itemRightSlot", "剑扇 2级");
  EXPECT_EQ(TextOf("m_btnEquip/m_textName"), "卸下");
  Play("m_btnEquip; restart; m_btnGift; wait 1; WuXueTapItem[2]");
  EXPECT_THAT(Slots(), ElementsAre("惊雷"));

  BattleRunData guideHero;
  guideHero.InitWithPlayerDataForClient();
  EXPECT_EQ(guideHero.m_createParam.m_zhaoShiList[0].m_skillID, 18131u);
  EXPECT_EQ(guideHero.m_createParam.m_zhaoShiList[1].m_skillID, 0u);
}

TEST_F(Master, ABookTeachesASectsArtThatCompletesACollectionAndThenTurnsIntoStones) {
  const auto readBook = [this] {
    Give(18004);
    UseGoods(*CurrentRole()->EquipData().GetBagItemByItemID(18004)->front());
    Wait(1);
  };
  WuXueNetMgr::Instance().StudyWuXueReq(18004);
  Wait(1);
  EXPECT_THAT(TakeTips(), ElementsAre("须由门派传授"));

  Play("gm addwuxue 18003; gm addwuxue 18013; gm addwuxue 18023; m_btnGift; wait 1; WuXueTapItem[3]");
  Tap("DianCangItem[0]/m_btnActive", "DianCangItem[0]/m_btnActive");
  TakeTips();
  Tap("m_btnActive");
  EXPECT_THAT(TakeTips(), IsEmpty());
  readBook();
  Tap("m_btnActive");
  EXPECT_EQ(CountOf("m_goActived"), 3);

  const uint32_t stones = CurrentRole()->GetItemNum(18050);
  readBook();
  Tap("Confirm");
  EXPECT_EQ(CurrentRole()->GetItemNum(18050), stones + 5);
}

TEST_F(Master, BothInstalledMovesAreCastAndTheServerAcceptsTheStage) {
  Play("gm addwuxue 18031; m_btnGift; wait 1; WuXueTapItem[2] m_itemRightSlot");
  Tap("撼地 1级", "m_btnEquip");
  Play("chapter 1");
  for (const std::string button : {"m_itemLeftSkill", "m_itemRightSkill"}) {
    for (int stage = 0; stage < 4 && Engine::UiRect::Of(&Node(button + "/m_imgIcon"))->IsGrey(); ++stage)
      Play("win; gate");
    Tap(button);
    Await(button + "/m_goCD", 2);
  }
  Play("win");
}

}  // namespace
}  // namespace TzGame
