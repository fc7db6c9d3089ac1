/*
 * Sweeps chapters through the window and, where the window would stop it, straight through
 * SaoDangDataMgr. The tests set stamina and diamonds on the server's player, sweep, and compare
 * tips, cards and what is left. Prices follow from one run, which costs 5 stamina and a ticket or
 * 5 diamonds.
 */
#include "GameLogic/app/Tr.h"
#include "GameLogic/level/saodang/SaoDangDataMgr.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LevelTexts.h"
#include "GameProto/texts/ShopTexts.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"
#include "standin/services/shop/Privileges.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr uint32_t kSweepTicket = 2101;

// Chapter 6 takes 5 stamina and a ticket or 5 diamonds, and its booty holds no tickets.
class Sweeps : public PlayedGame {
 protected:
  void ClearAllChapters() { Play("gm finchapter 6; gm setlevel 60; restart"); }
  void Own(uint32_t stamina, uint32_t diamonds) {
    Act([=](StandIn::Player& player) {
      player.Base().Stma = stamina;
      player.Base().Diamond = diamonds;
    });
  }
};

TEST_F(Sweeps, NeedStaminaAndThenAClearedChapterBeforeAnythingThatCouldBeBought) {
  // Too little stamina is reported first although the chapter is not cleared either, and having no
  // diamonds is not mentioned in either case.
  Own(4, 0);
  Tap("m_btnSaoDang");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_SAODANG_STARMENOUGH)));
  Own(5, 0);
  Tap("m_btnSaoDang");
  EXPECT_THAT(TakeTips(), ElementsAre("通关本章后才能扫荡"));

  // Goes past the window's own check, so that this refusal comes from the server.
  SaoDangDataMgr::Instance().Sweep(*SelectChapterDataMgr::Instance().SelectedChapter(), 1);
  Wait(0.5);
  EXPECT_THAT(TakeTips(), ElementsAre("通关本章后才能扫荡")) << "the server refuses too";
  EXPECT_EQ(CurrentRole()->Stma(), 5u);
}

TEST_F(Sweeps, ABatchIsAtMostTenAndTakesTicketsBeforeDiamonds) {
  ClearAllChapters();
  Own(130, 100);
  Tap("m_btnSaoDang", "Confirm");
  EXPECT_EQ(CurrentRole()->Diamond(), 95u);
  EXPECT_EQ(CountOf("m_goAnimatin"), 1);

  Give(kSweepTicket, 4);
  // 125 stamina would do for 25 runs, but ten is the limit: 50 stamina, the 4 tickets, and 6 runs
  // at 5 diamonds.
  EXPECT_EQ(TextOf("m_itemAllCost"), "X50X4X30");
  EXPECT_EQ(TextOf("m_itemOneCost"), "X5X1");
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_btnSaoAll");
  EXPECT_LT(CountOf("m_goAnimatin"), 10) << "one after the other";
  Tap("m_btnSaoOne");
  EXPECT_EQ(CountOf("m_goAnimatin"), 1) << "each tap sweeps";
  Restart();
  EXPECT_EQ(CurrentRole()->Stma(), 70u);
  EXPECT_EQ(CurrentRole()->Diamond(), 60u);
  EXPECT_EQ(CurrentRole()->GetItemNum(kSweepTicket), 0u);
  // Eleven runs at 3200 gold. Stamina went 125 - 50 - 5 = 70, and diamonds 95 - 30 - 5 = 60.
  EXPECT_EQ(CurrentRole()->Gold() - gold, 35'200u);
}

TEST_F(Sweeps, AFullPrivilegeMakesASingleRunFreeAndABatchCostNothing) {
  ClearAllChapters();
  StandIn::OnPrivileges(Server(), [](const StandIn::Player&, List<net::CSPrivilegeEntry>& granted) {
    granted = {{static_cast<uint8_t>(ResDef::PrivilegeType::PRIVILEGE_SAODANG), 10'000}};
  });
  Wait(2);
  // Without diamonds or tickets, only the privilege can pay for these runs.
  Own(130, 0);
  Tap("m_btnSaoDang", "Confirm");
  EXPECT_EQ(TextOf("m_itemOneCost"), "X5免费");
  EXPECT_EQ(TextOf("m_itemAllCost"), "X50X0");
}

TEST_F(Sweeps, ARefusedRunDoesNotHideTheOthers) {
  ClearAllChapters();
  Own(100, 15);
  Tap("m_btnSaoDang", "Confirm");
  // 10 diamonds are left after the first run, enough for two of these three; the third is refused
  // with a tip.
  SaoDangDataMgr::Instance().Sweep(*SelectChapterDataMgr::Instance().SelectedChapter(), 3);
  Await("two cards", [this] { return CountOf("m_goAnimatin") == 2; });
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("元宝")));
}

TEST_F(Sweeps, AnAdvertPaysForThreeADay) {
  ClearAllChapters();
  Own(100, 0);
  for (int advert = 0; advert < 3; ++advert) {
    EXPECT_TRUE(IsShown("m_goSaoDangRed"));
    Tap("m_btnSaoDang", "Cancel");
    Await("GetRewardUI");
    Play("restart; wait 4");
  }
  // Three runs at 5 stamina each; the restarts must not give back adverts already used.
  EXPECT_EQ(CurrentRole()->Stma(), 85u);
  EXPECT_FALSE(IsShown("m_goSaoDangRed"));
  // Drops the tips gathered so far, so that the next check sees only the refusal of the fourth
  // advert.
  TakeTips();
  Tap("m_btnSaoDang", "Cancel");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_AD_TOMO_COMEW)));
}

}  // namespace
}  // namespace TzGame
