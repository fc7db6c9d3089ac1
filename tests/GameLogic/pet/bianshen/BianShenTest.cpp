// Transformations, played by taps against the stand-in server.
#include "GameLogic/pet/bianshen/BianShenData.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSNotifyBianShenData.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/startup/PlayedGrowth.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Fetches the data anew at each call, so a check after a restart reads the role that is current
// then.
const BianShenData& Forms() { return CurrentRole()->BianShenData(); }

// Plays a role that already owns forms. Tests tap through the window, then compare what it shows
// with the client's data.
class BianShen : public PlayedVeteran {
 protected:
  void Open() { Tap("m_btnEquip", "变身"); }

  // Changes the server's record and pushes a copy marked as total, because only a total push makes
  // the client forget forms or bonds that were taken out. The mark is set on the copy, so the
  // record itself stays as it was apart from the change.
  void ChangeForms(const std::function<void(net::CSNotifyBianShenData&)>& change) {
    Act([&change](StandIn::Player& player) {
      auto& forms = player.Kept<net::CSNotifyBianShenData>();
      change(forms);
      net::CSNotifyBianShenData all = forms;
      all.IsTotal = 1;
      player.Push(all);
    });
    // Gives the push time to arrive before the test goes on.
    Wait(0.1);
  }
};

TEST_F(PlayedGame, TheLevelThatOpensTransformationsBringsTheFirstMask) {
  Play("gm setlevel 13; gm openfunc 2; restart");
  // The role stands at level 13 first, so that the rise to 14 happens in play and brings the mask
  // with it.
  RiseTo(14);
  Play("restart; m_btnEquip 变身 m_btnActive");
  EXPECT_THAT(TakeTips(), Contains(Tr(TextDefine::ID_LABEL_QYL_ACTIVED_SUC)));
  Tap("m_btnLevelUp", "m_btnFight");
  EXPECT_TRUE(IsShown("UnitCell[0]/m_goFighting"));
  Tap("UnitCell[1]", "m_btnActive");
  EXPECT_THAT(TakeTips(), Contains(Tr(TextDefine::ID_LABEL_FIREWORKS_ITEM_NOT_ENOUGH)));

  // After a new login the level and the place in the fight can come only from the server, which
  // proves that it has stored both.
  Restart();
  EXPECT_EQ(Forms().GetBianShenInfo(1).level, 2u);
  EXPECT_TRUE(Forms().GetBianShenInfo(1).isFighting);
}

TEST_F(BianShen, TwoFightAtMostAndTheStripPutsThemFirst) {
  Open();
  // Both places are taken, so the third form is refused until the first steps down. It then moves
  // up in the strip to cell 1 and stays selected there.
  Tap("UnitCell[2]", "m_btnFight");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_BIANSHEN_UNWEAR_BIANSHEN)));
  Tap("UnitCell[0]", "m_btnFight", "UnitCell[2]", "m_btnFight");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "平天牛王");
  EXPECT_TRUE(IsShown("UnitCell[1]/m_goSelect"));
  EXPECT_EQ(Forms().GetFreeFightPlaces(), 0);
}

TEST_F(BianShen, AStarTakesTheMaskFirstLastsLongerAndOpensItsSkill) {
  Give("金猿傩面×20, 狐仙傩面×20");
  Open();
  Tap("突破");
  EXPECT_THAT(TextsOf("AttrRow/m_textNextVal"), Contains("11秒"));
  // Power and masks are read before the break, since the test cares for the direction of the
  // change and not for exact sums.
  const int64_t power = PowerOf(*this);
  const uint32_t masks = CurrentRole()->GetItemNum(25001);
  Tap("m_btnBreak");
  EXPECT_LT(CurrentRole()->GetItemNum(25001), masks);
  EXPECT_EQ(Forms().GetBianShenStarLv(1), 4u);
  EXPECT_GT(PowerOf(*this), power);

  // The second form is below the third star, so its skill shows what it wants. One break lifts the
  // form far enough for the text to go.
  Tap("UnitCell[1]", "神通");
  EXPECT_THAT(TextsOf("m_textUnlock"), ElementsAre("达到3阶领悟"));
  Tap("突破", "m_btnBreak", "神通");
  EXPECT_FALSE(IsShown("m_textUnlock"));
}

TEST_F(BianShen, ASkillWantsTheFormsLevelThenItsSlips) {
  Gm("additem 25013 500");
  Open();
  // Two taps bring the skill to level 3, its highest, so the third tap below is refused with a
  // tip.
  Tap("神通", "m_btnAction[0]", "m_btnUpLv", "m_btnUpLv");
  EXPECT_EQ(Forms().GetBianShenSkillLv(1, 2), 3u);
  EXPECT_EQ(TextOf("m_textNext"), Tr(TextDefine::ID_LABEL_BIANSHEN_MAX_SKILL_LV));
  // Drops the tips of the successful steps, which would otherwise mix with the refusal.
  TakeTips();
  Tap("m_btnUpLv");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL)));
  // Here the form's own level falls short, and the tip names the level 5 that it needs, although
  // slips are at hand.
  Tap("m_btnClose", "UnitCell[3]", "m_btnAction[0]", "m_btnUpLv");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_BIANSHEN_UPLV_NEED_LEVEL, 5)));
}

TEST_F(BianShen, ABondNeedsItsMembersStarsAndStrengthensThem) {
  // Without bonds on either side the first can be activated from the start, while the second lacks
  // what it needs.
  ChangeForms([](auto& forms) { forms.BianShenBondList.clear(); });
  Open();
  Tap("羁绊");
  EXPECT_TRUE(IsShown("BianShenBondItem[0]/m_goRedActive"));
  EXPECT_FALSE(IsShown("BianShenBondItem[1]/m_goRedActive"));
  const int64_t power = PowerOf(*this);
  Tap("BianShenBondItem[0]/m_btnActive");
  EXPECT_GT(PowerOf(*this), power);
  Tap("BianShenBondItem[0]/m_btnLevelUp");
  EXPECT_EQ(Forms().GetBianShenBondEntry(1)->Level, 2);
  EXPECT_FALSE(IsShown("BianShenBondItem[0]/m_goRedLevelUp")) << "two members are short of the third star";
  // Without enough stars the tap is still accepted, but it is answered with a tip and no higher
  // level.
  Tap("BianShenBondItem[0]/m_btnLevelUp");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("阶数不足")));
}

TEST_F(BianShen, TheBondsStayShutUntilThreeFormsAreAwake) {
  // Two forms are one short of the three that the tip names, so the tap on the tab leaves the
  // levelling page open.
  ChangeForms([](auto& forms) { forms.BianShenList.resize(2); });
  Open();
  Tap("羁绊");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_ACTIVE_TIP, 16, 3)));
  EXPECT_TRUE(IsShown("m_btnLevelUp"));
}

// Works on the data class alone. An ordinary push is merged: form 1 rises to level 4 while form 2
// and bond 1 stay, which makes two active forms. A total push with empty lists clears both.
TEST_F(HeadlessGame, OnlyATotalPushForgetsFormsAndBonds) {
  BianShenData data;
  data.UpdateBianShenData({.IsTotal = 1,
                           .BianShenList = {{.BianShenType = 1, .Level = 3, .StarLevel = 1}, {.BianShenType = 2}},
                           .BianShenBondList = {{1, 2}}});
  data.UpdateBianShenData(
      {.BianShenList = {{.BianShenType = 1, .IsWear = 1, .Level = 4, .StarLevel = 2}}, .BianShenBondList = {{2, 1}}});
  EXPECT_EQ(data.GetActiveBianShenNum(), 2);
  EXPECT_EQ(data.GetBianShenInfo(1).level, 4u);
  EXPECT_EQ(data.GetBianShenBondEntry(1)->Level, 2);
  EXPECT_FALSE(data.GetBianShenInfo(3).isActive);

  data.UpdateBianShenData({.IsTotal = 1});
  EXPECT_EQ(data.GetActiveBianShenNum(), 0);
  EXPECT_EQ(data.GetBianShenBondEntry(1), nullptr);
}

}  // namespace
}  // namespace TzGame
