/*
 * Plays the pages for heads, head frames and chat frames by taps and checks the outcome both on
 * screen and in CurrentRole. Unlocking, wearing and running out are followed through the server,
 * once even across a restart. The last test leaves the screen aside and hands HeadDataMgr a server
 * list made by hand, to see what it keeps, refuses and forgets.
 */
#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSActorAttrData.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class PlayedHeads : public PlayedGame {
 protected:
  // Two buttons share this name: the one on the main screen opens the personal settings, and the
  // one found there opens HeadSettingUI. CloseHeads undoes both, the upper window first.
  void OpenHeads() { Tap("m_btnClickIcon", "m_btnClickIcon"); }
  void CloseHeads() { Tap("m_btnClose", "m_btnClose"); }
};

TEST_F(PlayedHeads, ABoughtHeadStrengthensTheRoleAndIsStillWornAfterARestart) {
  const int lifeBefore = CurrentRole()->AttrData().MaxHP;
  OpenHeads();
  EXPECT_FALSE(IsShown("m_btnChange") || IsShown("m_btnUnLock")) << "the head in use offers neither";
  Tap("青崖老人");
  EXPECT_EQ(TextOf("m_textCostValue"), "280");
  EXPECT_EQ(TextOf("m_tfAttrParent/m_textValue"), "120");
  EXPECT_FALSE(IsShown("m_btnChange"));
  Tap("m_btnUnLock");
  EXPECT_THAT(TextOf("m_richTextContent"), HasSubstr("280元宝"));
  Tap("Confirm");
  // The role had 300 before: 300 - 280 leaves 20.
  EXPECT_EQ(CurrentRole()->Diamond(), 20u);
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, lifeBefore + 120);

  // Buying does not put the head on. It is chosen again and then changed to, after which it moves
  // to the front of the list.
  Tap("青崖老人", "m_btnChange");
  EXPECT_THAT(TakeTips(), ElementsAre("更换成功"));
  EXPECT_EQ(TextsOf("m_textCaption").front(), "青崖老人");
  CloseHeads();
  EXPECT_EQ(SpriteOf("m_itemHead/m_imgHead"), "head_elder");
  Restart();
  EXPECT_EQ(SpriteOf("m_itemHead/m_imgHead"), "head_elder");
}

TEST_F(PlayedHeads, OnlyAFrameThatCostsTooMuchOffersTheMissingMoney) {
  OpenHeads();
  // This head is refused without a tip or a new window, in contrast to the frame below, whose
  // price leads on to QuickBuyUI.
  Tap("幽都魔君", "m_btnUnLock");
  EXPECT_EQ(TopWindow(), "HeadSettingUI");
  EXPECT_THAT(TakeTips(), IsEmpty());
  Tap("头像框", "紫极", "m_btnUnLock");
  EXPECT_EQ(TopWindow(), "QuickBuyUI");
}

TEST_F(PlayedHeads, ItemsRaiseRedPointsRevealAHiddenHeadAndAreUsedUp) {
  OpenHeads();
  EXPECT_THAT(TextsOf("m_textCaption"), Not(Contains("沧海游龙")));
  Tap("聊天框");
  EXPECT_FALSE(IsShown("素笺")) << "the frame of others' messages";
  // Two petals are one short of the three the chat frame needs, so the tap explains the condition
  // and no red note appears.
  Give("浣溪桃花×2");
  Tap("桃花笺", "m_btnUnLock");
  EXPECT_THAT(TakeTips(), ElementsAre("需要三瓣浣溪桃花，精英青竹山道掉落"));
  EXPECT_EQ(CountOf("m_goRedNote"), 0);

  // The third petal completes the chat frame, and the portrait makes its head available: two notes
  // in all. The open chat page marks one item, as the other belongs to the heads.
  Give("浣溪桃花, 游龙画像");
  EXPECT_EQ(CountOf("m_goRedNote"), 2);
  EXPECT_EQ(CountOf("HeadSettingItem/m_goRed"), 1);
  Tap("m_btnUnLock", "桃花笺", "m_btnChange");
  EXPECT_EQ(CurrentRole()->HeadInfo().ChatFrameID, 3004);
  EXPECT_EQ(CurrentRole()->GetItemNum(10104), 0u);

  // The head is looked at but not unlocked, so its red point is still due on the main screen once
  // the windows are closed.
  Tap("头像", "沧海游龙");
  CloseHeads();
  EXPECT_TRUE(IsShown("m_itemHead/m_goRedPoint"));
}

TEST_F(PlayedHeads, ATimedFrameComesOffWhenItRunsOutAndCanBeBoughtAgain) {
  OpenHeads();
  Tap("头像框", "桃花笑");
  EXPECT_EQ(TextOf("m_textTimeLimit"), "限时168小时");
  Tap("m_btnUnLock", "Confirm", "桃花笑", "m_btnChange");
  // Fetches the list anew at each call, so the answer follows the current clock and data.
  const auto isRunOut = [] { return HeadDataMgr::Instance().ListHeadFrame().at(2).OutTime(); };
  // One hour short of the 168, so the frame must still be worn. The two hours skipped next make it
  // 169, past the limit.
  Skip(167 * 3600);
  EXPECT_EQ(CurrentRole()->HeadInfo().HeadFrameiD, 2003);
  EXPECT_FALSE(isRunOut());

  Skip(2 * 3600);
  // The clock has jumped, but the game still needs some running time to take the frame off and
  // fall back to 2001.
  Wait(2);
  EXPECT_EQ(CurrentRole()->HeadInfo().HeadFrameiD, 2001);
  Tap("桃花笑");
  EXPECT_TRUE(IsShown("m_btnUnLock"));
}

TEST_F(PlayedHeads, AHeadInfoIsTakenWithCare) {
  HeadDataMgr& heads = HeadDataMgr::Instance();
  // Gives the number of the sex the role does not have, so the head sent with it must not lengthen
  // the icon list.
  const uint8_t otherSex = CurrentRole()->BodyType() == ResDef::RoleBodyType::ROLE_BODY_MALE ? 2 : 1;
  const size_t headCount = heads.GetPlayerIconList().size();
  net::CSGetHeadInfoRes info = {.HeadFrameID = 2003};
  info.HeadList.push_back({1001, otherSex, 1, 0});
  // 604800 seconds are the 168 hours of this frame, so it has run out although the list calls it
  // active.
  info.HeadFrameList.push_back({2003, 1, kStartTime - 604800});
  // No table row exists for 2999: it is logged as a problem and left out, and the frames stay at
  // six.
  info.HeadFrameList.push_back({2999, 1, 0});
  heads.UpdataPlayerHeadInfo(info);

  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("2999")));
  EXPECT_EQ(heads.ListHeadFrame().size(), 6u);
  EXPECT_EQ(heads.GetPlayerIconList().size(), headCount);
  EXPECT_EQ(heads.GetCurUseHeadParamByType(HeadUIType::Head_IconPage), nullptr);
  EXPECT_TRUE(heads.GetCurUseHeadParamByType(HeadUIType::head_BorderPage)->OutTime());
  EXPECT_TRUE(heads.ListChatFrame().front().IsActive) << "what is left out keeps its state";

  // The manager is shared and outlives a login, so logging out has to drop the frame in use.
  heads.OnRoleLogout();
  EXPECT_EQ(heads.GetCurUseHeadParamByType(HeadUIType::head_BorderPage), nullptr);
}

}  // namespace
}  // namespace TzGame
