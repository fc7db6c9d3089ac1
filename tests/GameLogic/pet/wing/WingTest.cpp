// The wings, played by taps against the stand-in server. What they share with the mount is tested there.
#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameLogic/pet/wing/WingNetMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "Support/startup/PlayedGrowth.h"
#include "Support/startup/play/StagePlay.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Wings : public PlayedGrowth {
 protected:
  // Starts from the main screen, so any window left open has to be closed first.
  void Open(std::string_view page = "养翼") { Tap("m_btnEquip", "羽翼", page); }
  // Sets the level by a gm command, without the feathers that levelling would cost.
  void RaiseTo(int level) { Gm("setwings " + std::to_string(level)); }
};

TEST_F(Wings, TheyShowOnHimAndInBattleWhileHeWearsThem) {
  ComeBackAtLevel(12);
  Open();
  EXPECT_EQ(WingDataMgr::Instance().WornFashionId(), 0u);
  Tap("m_btnRideOn", "m_btnClose");
  // The wings' own look has an id as well, so 0 means that none are worn and not that no costume
  // is.
  EXPECT_EQ(WingDataMgr::Instance().WornFashionId(), 24201u);
  StagePlay::StartChapter(*this, 1);
  Await("the wings",
        [] { return ActorManager::Instance().CtrlActor()->Display().GetModelGo(ModelType::WingModelType) != nullptr; });
  StagePlay::WinStage(*this);
}

TEST_F(Wings, TheRolesLevelIsTheLastThingMissing) {
  ComeBackAtLevel(10);
  Open();
  // The feathers are checked before the role's level: without them the shop opens, and the level
  // is named only once they are there.
  Tap("m_btnUpLv");
  EXPECT_EQ(TopWindow(), "ShopBuyGoodsUI");
  Tap("m_btnClose");
  TakeTips();
  Give("云鹤灵羽×9");
  Tap("m_btnUpLv");
  EXPECT_THAT(TakeTips(), ElementsAre("角色达到11级，羽翼方可精进"));
  // The refusal spent nothing, so the nine feathers still pay for the step once the role has level
  // 11.
  ComeBackAtLevel(11);
  Open();
  Tap("m_btnUpLv");
  EXPECT_EQ(TextOf("m_textLv"), "初羽2级");
}

TEST_F(Wings, TheirSoulsWaitForTheirFunction) {
  ComeBackAtLevel(10);
  Give("惊鸿羽魂");
  Open("羽魂");
  EXPECT_FALSE(SoulSys::Instance().CheckAnySoulCanUp(ResDef::ResSoulType::SOUL_RES_WING));
  // Both taps are refused on their own, which makes two equal tips.
  Tap("SoulRow[0]", "m_btnUpAll");
  EXPECT_THAT(TakeTips(), ElementsAre("尚未开启", "尚未开启"));
}

TEST_F(Wings, ASoulFillsLevelByLevelAndTheLowestMakesTheSuit) {
  ComeBackAtLevel(20);
  // A step from level 1 costs 4 souls and the next 6. The first kind spends 4 of its 9 and keeps
  // 5, the second spends all 4, and the third has none and stays at level 1.
  Give("惊鸿羽魂×9, 垂云羽魂×4");
  Open("羽魂");
  Tap("m_btnUpAll");
  EXPECT_THAT(TextsOf("m_textLevel"), ElementsAre("Lv.2", "Lv.2", "Lv.1"));
  EXPECT_THAT(TextsOf("m_textProgress"), ElementsAre("0/6", "0/6", "0/4")) << "the next level wants better wings";
  EXPECT_EQ(TextOf("SoulRow[0]/m_textAttrVal"), "+4");
  EXPECT_EQ(ActorHelper::GetItemNum(24011), 5u);
  Tap("m_btnQuality");
  EXPECT_EQ(TextOf("m_itemCur/m_textSuit"), "比翼套装·2级");
  EXPECT_EQ(TextOf("m_itemNext/m_textSuit"), "惊鸿套装·3级");
  Tap("m_btnClose");
  RaiseTo(5);
  // With the wings at level 5 the next level may be filled, so the 5 souls kept go in although 6
  // are needed to complete it.
  Tap("m_btnUpAll");
  EXPECT_EQ(TextOf("SoulRow[0]/m_textProgress"), "5/6");
}

TEST_F(Wings, ACostumeTakesThePlaceOfTheirOwnLook) {
  ComeBackAtLevel(12);
  Give("蝶梦鳞粉×1");
  Open("幻化");
  Tap("m_btnActive");
  TapAt({20, 20});
  Tap("m_btnRideOn");
  EXPECT_EQ(WingDataMgr::Instance().CurFashionId(), 24212u);
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "庄生蝶梦");
  // Taking the costume off brings back the wings' own look and its name.
  Tap("m_btnRideOff");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "素羽");
}

TEST_F(Wings, LogoutReachesThem) {
  ComeBackAtLevel(12);
  EXPECT_EQ(WingDataMgr::Instance().Level(), 1u);
  // Called on the net manager and checked on the data, so that the level of one role cannot be
  // left over for the next to log in.
  WingNetMgr::Instance().OnRoleLogout();
  EXPECT_EQ(WingDataMgr::Instance().Level(), 0u);
}

}  // namespace
}  // namespace TzGame
