// A finger that taps twice pays once, unless it repeats a step on purpose.
#include "GameProto/net/CSActiveFashionReq.h"
#include "GameProto/net/CSCardActivateReq.h"
#include "GameProto/net/CSDrawnAchieveAwardReq.h"
#include "GameProto/net/CSEquipXilianReq.h"
#include "GameProto/net/CSExchangeShopBuyReq.h"
#include "GameProto/net/CSExchangeShopRefreshReq.h"
#include "GameProto/net/CSFriendApplyProcReq.h"
#include "GameProto/net/CSLevelSaoDangReq.h"
#include "GameProto/net/CSRoleCreateReq.h"
#include "GameProto/net/CSSoulUseItemReq.h"
#include "GameProto/net/CSTakeCardTakeReq.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"

namespace TzGame {
namespace {

struct Haste {
  const char* name;
  const char* way;
  const char* button;
  uint16_t request;
  int repetitions = 0;

  friend std::ostream& operator<<(std::ostream& out, const Haste& haste) { return out << haste.name; }
};

struct SecondTap : PlayedVeteran, testing::WithParamInterface<Haste> {};

TEST_P(SecondTap, PaysForNothingUnseen) {
  const auto& [name, way, button, request, repetitions] = GetParam();
  Play(way);
  Wait(0.4);
  const int before = Server().Game().RequestCount(request);
  const Engine::Vector2 place = PlaceOf(button);
  for (int tap = 0; tap < 2; ++tap) {
    Hold(place);
    Release();
    Wait(0.2);
  }
  EXPECT_EQ(Server().Game().RequestCount(request), before + 1 + repetitions);
  Wait(0.6);
  TapAt(place);
  EXPECT_EQ(Server().Game().RequestCount(request), before + 2 + repetitions) << "he has seen it now";
}

INSTANTIATE_TEST_SUITE_P(
    , SecondTap,
    testing::Values(
        Haste{"OnTheNextRow", "m_btnJiangHu m_itemQXL QunYingChapterItem[1]", "m_btnActive",
              net::CSCardActivateReq::kCmd},
        Haste{"OnTheNextApplicant", "m_btnJiangHu m_itemFriend DockTab[2]", "m_btnRefuse",
              net::CSFriendApplyProcReq::kCmd},
        Haste{"OnRowsThatMoveUp", "m_btnEquip 坐骑 幻化", "CostumeRow/m_btnActive", net::CSActiveFashionReq::kCmd},
        Haste{"OnARefining", "m_btnEquip EquipPageEquipItem m_btnForge 重铸 m_btnXiLian", "m_btnContinue",
              net::CSEquipXilianReq::kCmd},
        Haste{"OnCardsThatFlyIn", "m_btnJiangHu m_itemJS; m_itemHigh/m_btnDrinkFive; wait 3", "m_btnAgain",
              net::CSTakeCardTakeReq::kCmd},
        Haste{"OnASingleCard", "m_btnJiangHu m_itemJS; m_itemLow/m_btnDrinkOne; wait 2", "m_btnAgain",
              net::CSTakeCardTakeReq::kCmd},
        Haste{"OnNewGoods", "m_btnJiangHu m_itemQXL DockTab[3]", "m_btnRefresh", net::CSExchangeShopRefreshReq::kCmd},
        Haste{"UnlessHeRepeatsAStep", "m_btnEquip 坐骑 兽魂", "SoulRow/m_btnUse", net::CSSoulUseItemReq::kCmd, 1},
        Haste{"UnlessHeSweepsOn", "m_btnSaoDang Confirm; wait 1", "m_btnSaoOne", net::CSLevelSaoDangReq::kCmd, 1}),
    [](const auto& info) { return info.param.name; });

TEST_F(PlayedVeteran, WhoTapsAgainOnASlowLineBuysNothingThatComesOnlyThen) {
  Play("m_btnMysticalTreasure; wait 1");
  Server().Game().Faults() = {.delaySeconds = 0.4};
  const Engine::Vector2 place = PlaceOf("m_btnExchange");
  Hold(place);
  Release();
  Await("MenPaiExchangeUIItem");
  Hold(place);
  Release();
  Wait(1);
  EXPECT_EQ(Server().Game().RequestCount(net::CSExchangeShopBuyReq::kCmd), 0);
  TapAt(place);
  EXPECT_EQ(Server().Game().RequestCount(net::CSExchangeShopBuyReq::kCmd), 1) << "he has seen it now";
}

TEST_F(PlayedVeteran, WhoTapsOnTakesARewardWithEveryThirdTap) {
  Play("m_btnAchieve; wait 1");
  for (int tap = 0; tap < 15; ++tap) {
    Hold({617, 495});
    Release();
    Wait(0.13);
  }
  EXPECT_EQ(Server().Game().RequestCount(net::CSDrawnAchieveAwardReq::kCmd), 5);
}

struct HasteAtTheLogin : PlayedFrom<Begin::LoginScreen> {
  int CreationCount() { return Server().Game().RequestCount(net::CSRoleCreateReq::kCmd); }

  // Where he has tapped on.
  Engine::Vector2 TapOnToEnter() {
    const Engine::Vector2 start = PlaceOf("m_btnStart");
    Hold(start);
    Release();
    Await("the role creation", [this] { return TopWindow() == "InputRoleNameUI"; });
    for (int tap = 0; tap < 4; ++tap) {
      Hold(start);
      Release();
      Wait(0.2);
    }
    Wait(1);
    return start;
  }
};

TEST_F(HasteAtTheLogin, CreatesNoRoleUnseen) {
  Play("type m_inputUser ann; type m_inputPwd secret; m_btnLogin; m_btnKnow; m_toggleUserPrivacy");
  Server().Game().Faults() = {.delaySeconds = 0.3};
  TapOnToEnter();
  EXPECT_EQ(CreationCount(), 0);

  RestartServer();
  Play("await Tip_NetDisconn 90s; m_btnRelogin; m_btnKnow");
  TakeProblems();  // of the line
  const Engine::Vector2 start = TapOnToEnter();
  EXPECT_EQ(CreationCount(), 0) << "the creation that he had left open";
  TapAt(start);
  EXPECT_EQ(CreationCount(), 1) << "he has seen it now";
}

struct Surprise {
  const char* name;
  const char* way;
  const char* button;
  double secondsUnseen = 0.9;

  friend std::ostream& operator<<(std::ostream& out, const Surprise& window) { return out << window.name; }
};

struct UncalledWindow : PlayedVeteran, testing::WithParamInterface<Surprise> {};

TEST_P(UncalledWindow, TakesNoTapOfWhoIsStillSteering) {
  const auto& [name, way, button, secondsUnseen] = GetParam();
  Play(way);
  Wait(secondsUnseen);
  const auto tapAtOnce = [this, place = PlaceOf(button)] {
    Hold(place);
    Release();
    Wait(0.2);
  };
  tapAtOnce();
  EXPECT_TRUE(IsShown(button));
  tapAtOnce();
  EXPECT_FALSE(IsShown(button)) << "he has seen it now";
}

INSTANTIATE_TEST_SUITE_P(
    , UncalledWindow,
    testing::Values(Surprise{"FirstSkills", "m_btnJiangHu m_itemXYC m_btnFight; await XYQuickLearnSkillUI",
                             "XYQuickLearnSkillUI/m_btnStart"},
                    Surprise{"ResultOfAMatch", "m_btnJiangHu m_itemWLMZ m_btnMatch; await PvpBattleResultUI 200",
                             "m_btnAgain"},
                    Surprise{"Result", "chapter 1; m_btnPause m_btnHomePage; await BattleResultUI",
                             "BattleResultUI/m_btnClose", 0.6}),
    [](const auto& info) { return info.param.name; });

TEST_F(PlayedGame, WhoTapsToHurryTheReelPicksNothing) {
  Play("chapter 1; await NewLevelUpRandomSkillUI");
  for (int tap = 0; tap < 8; ++tap) {
    Hold({375, 667});
    Release();
    Wait(0.1);
  }
  EXPECT_EQ(TopWindow(), "NewLevelUpRandomSkillUI");
}

}  // namespace
}  // namespace TzGame
