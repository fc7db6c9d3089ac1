#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameProto/net/CSMailGetAttachRes.h"
#include "GameProto/net/CSMailQueryDetailRes.h"
#include "GameProto/net/CSMailQueryListRes.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Bag.h"
#include "standin/services/social/Mail.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Mailbox : public PlayedGame {
 protected:
  // Sends on the server's side, so the mails are there before the player opens the mailbox.
  void Send(int count, const char* attachment) {
    Act([=](StandIn::Player& player) {
      for (int i = 0; i < count; ++i) {
        StandIn::SendMail(player, {.title = "战报", .attachment = StandIn::Rewards::Parse(attachment)});
      }
    });
  }
  // Drops one answer to the given command only. It has to be set right before the step whose
  // answer is to be lost.
  void LoseNextAnswer(uint16_t cmd) { Server().Game().Faults() = {.dropNext = 1, .onlyCmd = cmd}; }
};

TEST_F(Mailbox, TheWelcomeMailCallsIsReadAndPaysOnce) {
  const uint32_t gold = CurrentRole()->Gold();
  Await("m_btnMail/m_goRedPoint");
  Tap("m_btnMail");
  EXPECT_EQ(SpriteOf("MailItem/m_imgBg"), "xj_bk_weidu");
  Tap("MailItem");
  EXPECT_EQ(TextOf("m_textTitle"), "少侠，欢迎踏入江湖");
  // The last digit of the seconds is left open, as a few seconds may pass before the mail is sent.
  EXPECT_THAT(TextOf("m_textTime"), testing::StartsWith("2025-6-11 12:00:0"));
  EXPECT_EQ(SpriteOf("MailItem/m_imgBg"), "xj_bk_yidu");
  EXPECT_EQ(SpriteOf("MailItem/m_imgIcon"), "xj_icon_weidu_jiangpin");

  Tap("m_btnReceive");
  EXPECT_FALSE(IsShown("MailContentUI"));
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_FALSE(IsShown("m_btnReceiveAll"));
  // The window no longer offers the attachment, so it is requested directly to see that the server
  // refuses a second payment.
  MailDataMgr::Instance().FetchMailAttach(MailDataMgr::Instance().GetMailList().at(0).MailID);
  Wait(0.2);
  EXPECT_THAT(TakeTips(), ElementsAre("没有可领取的附件"));

  Restart();
  // The list is empty until the mailbox is opened, while the gold has already been kept.
  EXPECT_TRUE(MailDataMgr::Instance().GetMailList().empty());
  EXPECT_EQ(CurrentRole()->Gold(), gold + 2000);
  Tap("m_btnMail");
  EXPECT_EQ(SpriteOf("MailItem/m_imgIcon"), "xj_icon_yiyue");
  Tap("MailItem");
  EXPECT_FALSE(IsShown("m_btnReceive"));
  EXPECT_EQ(CountOf("m_goHasGet"), 3);
  Tap("m_btnClose");
  LoseNextAnswer(net::CSMailQueryDetailRes::kCmd);
  Tap("MailItem");
  EXPECT_EQ(TopWindow(), "MailContentUI") << "a mail that has been read needs no answer";
  Tap("m_btnClose", "m_btnClose");
  EXPECT_FALSE(IsShown("m_btnMail/m_goRedPoint"));
}

TEST_F(Mailbox, ReceiveAllReachesAttachmentsBehindTheNewestFifty) {
  const uint32_t gold = CurrentRole()->Gold();
  // With the welcome mail there are 60. The first tap reaches the newest 50 and brings 50 gold;
  // the second brings the other 9 and the 2000 of the welcome mail.
  Send(59, "铜钱×1, 玄铁×1");
  Tap("m_btnMail");
  ASSERT_EQ(MailDataMgr::Instance().GetMailList().size(), 60u);
  Tap("m_btnReceiveAll");
  EXPECT_EQ(CurrentRole()->Gold(), gold + 50);
  Play("wait 8; 375,100 m_btnReceiveAll");
  EXPECT_EQ(CurrentRole()->Gold(), gold + 59 + 2000);
  EXPECT_FALSE(IsShown("m_btnReceiveAll"));
  EXPECT_EQ(MailDataMgr::Instance().GetUnReadMailCnt(), 0);
}

TEST_F(Mailbox, AMailThatFindsNoRoomIsRefusedAndTheOthersAreFetched) {
  const uint32_t gold = CurrentRole()->Gold();
  // Fills the bag to the last place, so iron finds no room while gold still does. The refused mail
  // must not keep the others from being fetched.
  Act([](StandIn::Player& player) {
    while (StandIn::Bag::FreePlaces(player) > 0) StandIn::Bag::Put(player, StandIn::Bag::NewPiece(player, 1));
  });
  Send(1, "玄铁×1");
  Send(1, "铜钱×7");
  Tap("m_btnMail", "m_btnReceiveAll");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("未能领取附件")));
  EXPECT_EQ(CurrentRole()->Gold(), gold + 7 + 2000) << "also what the welcome mail holds beside things";
  EXPECT_TRUE(IsShown("m_btnReceiveAll")) << "for the others, once there is room";
}

TEST_F(Mailbox, ABeadThatFoundNoRoomLooksLikeOne) {
  // The first 256 beads fill the pouch, and the one after them comes by mail.
  Play("gm addlingzhu 1 1 256; gm addlingzhu 1 6 1; m_btnMail MailItem");
  EXPECT_EQ(TextOf("m_textTitle"), "灵珠囊已满");
  EXPECT_EQ(SpriteOf("EquipItem/m_imgIcon"), "it_bead_qian");
  EXPECT_FALSE(IsShown("EquipItem/m_goPinJie")) << "its type is also the number of a piece of gear";
}

TEST_F(Mailbox, TalentsThatFoundNoRoomShowTheirOwnPictures) {
  // Each command gives one talent more than fits. The newest mail is on top, so the first of the
  // two is at index 1.
  Play("gm addqiyuan 13 257; gm addqihun 103 257; m_btnMail MailItem[1]");
  EXPECT_EQ(TextOf("m_textTitle"), "气元囊已满");
  EXPECT_EQ(SpriteOf("EquipItem/m_imgIcon"), "it_qiyuan_wolf");
  Play("back; MailItem[0]");
  EXPECT_EQ(TextOf("m_textTitle"), "气魂囊已满");
  EXPECT_EQ(SpriteOf("EquipItem/m_imgIcon"), "it_qihun_moon");
}

TEST_F(Mailbox, AnAttachmentWhoseAnswerWentDownWithTheLineIsOfferedNoLonger) {
  Tap("m_btnMail", "MailItem");
  // The server pays but its answer is lost and the line is cut. After reconnecting, the client
  // must learn that nothing is left to fetch.
  LoseNextAnswer(net::CSMailGetAttachRes::kCmd);
  Hold(PlaceOf("m_btnReceive"));
  Release();
  Play("line cut; wait 3");
  EXPECT_EQ(TopWindow(), "MailUI");
  EXPECT_FALSE(IsShown("m_btnReceiveAll"));
  TakeProblems();  // that the line was cut
}

TEST_F(Mailbox, ALostAnswerIsToldOnceInTheMailsOwnWords) {
  Wait(6);
  LoseNextAnswer(net::CSMailQueryListRes::kCmd);
  Tap("m_btnMail");
  // Long enough for the request to time out. The player gets a single tip, and the welcome mail is
  // listed all the same.
  Wait(20);
  EXPECT_THAT(TakeTips(), ElementsAre("未能取得邮件列表（MsgTimeOut）"));
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("msg timeout")));
  EXPECT_EQ(CountOf("MailItem"), 1);
}

}  // namespace
}  // namespace TzGame
