/*
 * Plays the rank window by taps and compares what it shows with the entries that PlayerRankDataMgr
 * holds while it is open. The tests go in through m_btnRank, and m_btnChangeRank brings up the
 * tabs from which another list is chosen. On the way they disturb the server's data or drop one of
 * its answers, to see how the window copes. The last test needs no window and asks RankTexts for
 * its wording directly.
 */
#include "GameLogic/app/TextConfigMgr.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IXiangYangUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/RankTexts.h"
#include "GameProto/net/CSGetPlayerRankRes.h"
#include "GameProto/net/CSPvpNotifyAwardData.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using enum net::CSRankIDCommonList;
using testing::ElementsAre;
using RankWindow = PlayedVeteran;

TEST_F(RankWindow, EachListCanBeChosenAndEndsInAVacantPlace) {
  Tap("m_btnRank", "m_btnChangeRank");
  const std::vector<std::string> tabs = TextsOf("RankTabItem");
  ASSERT_EQ(tabs.size(), 14u) << "neither the hidden ones nor the theme activity's";
  EXPECT_EQ(tabs.front(), "战力榜");
  for (size_t i = 0; i < tabs.size(); ++i) {
    Tap(Format("RankTabItem[{0}]", i));
    EXPECT_EQ(TextOf("m_textChangeName"), tabs[i]);
    EXPECT_NE(TextOf("m_textCurRankName"), "");
    // Choosing a tab leads away from the tabs, so they are opened again for the next round, and
    // after the last one for the choice of 等级榜.
    Tap("m_btnChangeRank");
  }

  Tap("等级榜");
  const PlayerRankDataMgr& ranks = PlayerRankDataMgr::Instance();
  EXPECT_EQ(TextOf("first/m_textPlayerName"), ranks.GetCurTypeRankList(RANKID_PLAYER_LEVEL)[0].BaseData.RoleName);
  EXPECT_EQ(TextOf("m_itemSelf/m_textFightValue"), Format("LV.{0}", CurrentRole()->Level()));
  EXPECT_FALSE(IsShown("m_itemSelf/m_textNoRank"));
  // The vacant row stands at the end of the list, so the list is dragged up repeatedly before the
  // row is counted.
  for (int drag = 0; drag < 12; ++drag) Drag("m_scrollRanks", {0, -400});
  EXPECT_EQ(CountOf("m_scrollRanks/m_goVacant"), 1);
  Tap("m_btnClose");
  // Closing the window also drops the role's own entry, and the getter answers null from then on.
  EXPECT_EQ(ranks.GetCurTypeSelfInfo(RANKID_PLAYER_LEVEL), nullptr);
}

TEST_F(RankWindow, ARowOpensItsPlayerButNotAcrossWorlds) {
  // Without battles in the season the role has no place in 论剑榜, which the check of m_textNoRank
  // below relies on.
  Act([](StandIn::Player& player) { player.Synced<net::CSPvpNotifyAwardData>().SeasonBattleNum = 0; });
  Tap("m_btnRank", "m_btnChangeRank", "论剑榜", "RankRow");
  EXPECT_THAT(TakeTips(), ElementsAre("论剑榜汇聚各服侠士，无法查看详情"));
  EXPECT_THAT(TextOf("RankRow/m_textPlayerMenPai"), testing::AllOf(testing::Ne(""), testing::Ne("门派：无")));
  EXPECT_TRUE(IsShown("m_itemSelf/m_textNoRank"));
  Tap("m_btnChangeRank", "坐骑榜", "RankRow");
  EXPECT_EQ(TopWindow(), "PlayerDetailUI");
}

TEST_F(RankWindow, AListIsAskedForUntilItHasArrived) {
  // Loses one message, and just of the kind that carries a list, so the rest of the game goes on
  // undisturbed. The wait that follows is long enough for the lost answer to be reported as a
  // problem.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSGetPlayerRankRes::kCmd};
  Play("m_btnRank; wait 20");
  EXPECT_FALSE(TakeProblems().empty());
  EXPECT_TRUE(IsShown("first/m_textVacant"));
  // Choosing among the lists asks anew for what has not arrived, and the first place is then
  // filled.
  Tap("m_btnChangeRank", "战力榜", "m_btnChangeRank", "等级榜");
  EXPECT_FALSE(IsShown("first/m_textVacant"));

  // The fault is armed as a probe: a list that has already arrived is shown without another
  // request, so no answer is there to be dropped and the counter stays at 1.
  Server().Game().Faults().dropNext = 1;
  Tap("m_btnChangeRank", "战力榜");
  EXPECT_EQ(Server().Game().Faults().dropNext, 1);
}

TEST_F(RankWindow, XiangYangHearsOfItsOwnListOpeningAndClosing) {
  std::string heard;
  // Both subscriptions capture heard by reference. They are declared after it and therefore
  // destroyed before it.
  const auto shown = GameEvent::Subscribe(IXiangYangUI::OnXiangYangRankUIShow, [&heard] { heard += "show "; });
  const auto closed = GameEvent::Subscribe(IXiangYangUI::OnXiangYangRankUIClose, [&heard] { heard += "close"; });
  Tap("m_btnRank", "m_btnChangeRank", "襄阳榜", "m_btnClose");
  // The same list is opened a second time, now on its own and without the button for changing. Of
  // the two openings just one is announced, so heard holds a single pair, in the order of show and
  // close.
  IPlayerRankUI::ShowPlayerRankUI(RANKID_PLAYER_XY, /*canChangeType=*/false);
  EXPECT_FALSE(IsShown("m_btnChangeRank"));
  Tap("m_btnClose");
  EXPECT_EQ(heard, "show close");
}

TEST_F(RankWindow, ValuesAreWordedByTheirKind) {
  struct Case {
    net::CSRankIDCommonList kind;
    List<int32_t> values;
    std::string text;
  };
  // The values of the world boss are two halves of one number too large for 32 bits: 3 *
  // 2,000,000,000 + 50,000,000 = 6,050,000,000. The other rows cover values without a matching
  // name, which give 暂无 or an empty text, and an empty list, which counts as 0.
  const Case cases[] = {
      {RANKID_PLAYER_GUANKA_EASY, {2, 5}, "伏魔古刹 第5关"},
      {RANKID_PLAYER_GUANKA_HARD, {99, 5}, "暂无"},
      {RANKID_PLAYER_XY, {}, "第0关"},
      {RANKID_WORLD_BOSS, {3, 50'000'000}, TextConfigMgr::Instance().GetMillionFormatStr(6'050'000'000)},
      {RANKID_PLAYER_SUMMON, {12'345'678}, "12345678"},
      {RANKID_PLAYER_JINGJIE, {9999}, ""},
  };
  for (const Case& test : cases) {
    const net::CSSelfInfo self = {.SpecParam = test.values};
    EXPECT_EQ(RankTexts::OwnEntry(test.kind, &self).value, test.text);
  }
}

}  // namespace
}  // namespace TzGame
