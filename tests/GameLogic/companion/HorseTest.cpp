// The mount, played by taps against the stand-in server.
#include "GameLogic/companion/horse/HorseSys.h"

#include "GameLogic/companion/horse/EnumHorseMainUITabType.h"
#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "Support/startup/PlayedGrowth.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/level/BattlePlayer.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr uint32_t kFodder = 27001;

class Mount : public PlayedGrowth {
 protected:
  void Open(std::string_view page = "驯养") { Tap("m_btnEquip", "坐骑", page); }
  void RaiseTo(int level) { Gm("setmount " + std::to_string(level)); }
  uint32_t MountInBattle() {
    uint32_t mount = 0;
    Act([&](StandIn::Player& player) { mount = StandIn::BattlePlayerOf(player).BaseData.Horse.HorseID; });
    return mount;
  }
};

TEST_F(Mount, FodderRaisesItAndWhatItGivesLasts) {
  ComeBackAtLevel(8);
  const int life = CurrentRole()->AttrData().MaxHP;
  Open();
  EXPECT_FALSE(IsShown("m_btnUpLv/m_goRed"));
  Give("灵谷草×9");
  EXPECT_TRUE(IsShown("m_btnUpLv/m_goRed"));
  Tap("m_btnUpLv");
  EXPECT_EQ(TextOf("m_textLv"), "初驯2级");
  EXPECT_THAT(TextsOf("m_textItemNum"), ElementsAre("7/3", "4800/400"));
  Restart();
  EXPECT_EQ(HorseSys::Instance().Level(), 2u);
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, life + 15);
}

TEST_F(Mount, WhatStandsBeforeTheNextLevelIsSaidInOrder) {
  ComeBackAtLevel(6);
  RaiseTo(2);
  Open();
  Tap("m_btnUpLv");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("等级上限"))) << "the role's level comes first";
  EXPECT_EQ(TextOf("m_textNeedLv"), "7");
  ComeBackAtLevel(7);
  Open();
  Tap("m_btnUpLv");
  EXPECT_EQ(TopWindow(), "ShopBuyGoodsUI") << "fodder is missing, and is offered";
}

TEST_F(Mount, ABreakthroughGivesItAnotherShape) {
  ComeBackAtLevel(20);
  RaiseTo(10);
  Give("灵谷草×99, 铜钱×99999");
  Open();
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "枣骝马");
  EXPECT_FALSE(IsShown("m_btnUpLv"));
  Tap("m_btnBreak");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "踏云灵鹿");
  EXPECT_TRUE(IsShown("m_btnUpLv"));
  RaiseTo(40);
  Wait(0.2);
  EXPECT_FALSE(IsShown("m_btnUpLv"));
  EXPECT_EQ(TextOf("m_itemCost/m_textNote"), "已达最高等级");
}

TEST_F(Mount, ItCarriesItsRiderIntoBattle) {
  ComeBackAtLevel(8);
  Open();
  EXPECT_EQ(MountInBattle(), 0u);
  const float speed = CurrentRole()->AttrData().MoveSpeed;
  Tap("m_btnRideOn");
  EXPECT_EQ(MountInBattle(), 27201u);
  EXPECT_FLOAT_EQ(CurrentRole()->AttrData().MoveSpeed, speed * 1.05f);
  Tap("m_btnClose");
  StagePlay::StartChapter(*this, 1);
  Await("the mount", [] {
    return ActorManager::Instance().CtrlActor()->Display().GetModelGo(ModelType::HorseModelType) != nullptr;
  });
  StagePlay::WinStage(*this);
}

TEST_F(Mount, AwakeningWantsCurrencyThenItemsThenItsLevel) {
  ComeBackAtLevel(20);
  Open("觉醒");
  EXPECT_THAT(TextsOf("AttrRow/m_textName"), ElementsAre("生命")) << "the first awakening gives no rate yet";
  Tap("m_btnWakeUp");
  EXPECT_THAT(TakeTips(), ElementsAre("材料不足"));
  Give("通灵玉角×2");
  Tap("m_btnWakeUp");
  EXPECT_THAT(TakeTips(), ElementsAre("坐骑达到初驯8级方可觉醒"));
  EXPECT_EQ(TextOf("m_btnWakeUp"), "觉醒");
  EXPECT_FALSE(IsShown("m_btnWakeUp/m_goRed"));
  RaiseTo(10);
  Tap("m_btnWakeUp");
  EXPECT_EQ(TextOf("m_textLv"), "一重觉醒");
  EXPECT_EQ(TextOf("m_textLimit"), "10");
}

TEST_F(Mount, APageThatIsShutLeavesTheOneThatIsThere) {
  ComeBackAtLevel(8);
  IHorseUI::ShowHorseMainUI(EnumHorseMainUITabType::TYPE_WAKE_UP);
  Wait(0.2);
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("15级")));
  EXPECT_TRUE(IsShown("m_btnUpLv"));
  EXPECT_EQ(CountOf("sheet"), 1);
  Tap("兽魂");
  IHorseUI::ShowHorseMainUI(EnumHorseMainUITabType::TYPE_WAKE_UP);
  Wait(0.2);
  EXPECT_TRUE(IsShown("m_btnUpAll"));
}

TEST_F(Mount, SoulsTakeItemsUpToTheCapOfItsLevel) {
  ComeBackAtLevel(8);
  Give("疾风兽魂×23, 磐石兽魂×2");
  const int life = CurrentRole()->AttrData().MaxHP;
  Open("兽魂");
  Tap("SoulRow[1]");
  EXPECT_EQ(TextOf("SoulRow[1]/m_textProgress"), "1/20");
  Tap("m_btnUpAll");
  EXPECT_THAT(TextsOf("m_textProgress"), ElementsAre("20/20", "2/20", "0/5"));
  EXPECT_EQ(ActorHelper::GetItemNum(27011), 3u);
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, life + 20 * 10 + 2 * 15);
  EXPECT_FALSE(SoulSys::Instance().CheckAnySoulCanUp(ResDef::ResSoulType::SOUL_RES_HORSE));
  Tap("SoulRow[0]/m_btnUse");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("上限")));
  Restart();
  EXPECT_EQ(SoulSys::Instance().Souls().Find(27311)->UsedItemCnt, 20);
}

TEST_F(Mount, ACostumeIsTriedOnWornAndBringsItsSkillIntoBattle) {
  ComeBackAtLevel(20);
  Give("仙鹤翎羽×9, 七彩云篆×1");
  Open("幻化");
  EXPECT_THAT(TextsOf("CostumeRow/m_textName"), ElementsAre("云中仙鹤", "七彩祥云", "青冥飞剑", "赤羽凤凰"))
      << "nobody has heard of the ox";
  Tap("七彩祥云");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "七彩祥云");
  Tap("驯养", "幻化");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "枣骝马");
  EXPECT_FALSE(IsShown("CostumeRow/m_goSelect"));

  Tap("七彩祥云", "CostumeRow[0]/m_btnActive", "m_btnRideOn");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "七彩祥云") << "he goes on trying it on";
  Tap("七彩祥云");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "云中仙鹤");
  Tap("m_btnUpStar", "UpStarUI/m_btnUpStar", "UpStarUI/m_btnUpStar", "UpStarUI/m_btnClose");
  Restart();
  Open();
  Tap("m_btnRideOn", "m_btnClose");
  Act([](StandIn::Player& player) {
    const net::CSLevelActorHorseData ridden = StandIn::BattlePlayerOf(player).BaseData.Horse;
    EXPECT_EQ(ridden.HorseID, 27211u);
    EXPECT_EQ(ridden.FashionStar, 3);
  });
  StagePlay::StartChapter(*this, 1);
  StagePlay::WinStage(*this);
}

TEST_F(Mount, ItLearnsRaisesAndForgetsASkill) {
  ComeBackAtLevel(20);
  RaiseTo(11);
  Give("破阵骑术·上×4, 铜钱×9999");
  Open("骑术");
  EXPECT_THAT(TextsOf("m_textTip"), ElementsAre("研习骑术", "研习骑术", "坐骑21级解锁", "坐骑31级解锁"));
  Tap("HorseSkillRow[0]/m_goLearnSkill", "m_btnSelect");
  EXPECT_EQ(TextOf("m_textAttrs"), "攻击 +5");
  Tap("HorseSkillRow[1]/m_goLearnSkill", "m_btnSelect");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("同类骑术")));
  Tap("m_btnUpLevel", "m_btnUpLv");
  EXPECT_EQ(TextOf("m_textAttrs"), "攻击 +10");
  EXPECT_EQ(ActorHelper::GetItemNum(27111), 1u);
  Restart();
  Open("骑术");
  Tap("m_btnForget", "确定");
  EXPECT_EQ(ActorHelper::GetItemNum(27121), 1u) << "the book of its present level";
  EXPECT_THAT(HorseSys::Instance().Skills(), testing::IsEmpty());
}

TEST_F(Mount, ThreeBooksMergeIntoAnother) {
  ComeBackAtLevel(20);
  Give("破阵骑术·上×2, 疾蹄骑术·上×1, 铜钱×9999");
  Tap("m_btnEquip", "合成", "骑术书", "CompoundBagEquipItem[0]", "CompoundBagEquipItem[0]", "CompoundBagEquipItem[1]",
      "m_btnCompound");
  EXPECT_EQ(TopWindow(), "HorseSkillCompoundResultUI");
  EXPECT_EQ(ActorHelper::GetItemNum(27111) + ActorHelper::GetItemNum(27113), 0u);
  Tap("m_btnMask");
}

TEST_F(Mount, IdleHoursBringWhatItCosts) {
  ComeBackAtLevel(8);
  Gm("idle 8");
  Act([](StandIn::Player& player) { player.Grant(StandIn::RewardList(player.Data().GuaJiData.BootyList)); });
  EXPECT_GE(ActorHelper::GetItemNum(kFodder), 3u);
  EXPECT_GE(ActorHelper::GetItemNum(27011), 1u);
}

TEST_F(Mount, LogoutForgetsIt) {
  ComeBackAtLevel(20);
  HorseSys& mount = HorseSys::Instance();
  mount.OnRoleLogout();
  SoulSys::Instance().OnRoleLogout();
  EXPECT_EQ(mount.Level(), 0u);
  EXPECT_FALSE(mount.CheckAllPageRed());
  EXPECT_TRUE(SoulSys::Instance().Souls().entries.empty());
}

}  // namespace
}  // namespace TzGame
