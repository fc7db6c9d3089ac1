// Every level event, met in a real stage and answered by taps.
#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSSelectLevelEventReq.h"
#include "GameProto/net/CSSelectLevelEventRes.h"
#include "GameProto/net/CSWatchAdRewardRes.h"
#include "GameProto/net/LevelEventType.h"
#include "GameProto/texts/BattleTexts.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Server.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// Events are queued before the chapter starts, come up once the stage is won and are answered by
// taps. An open event window pauses the battle, so the tests read the pause as the sign that
// something is still being asked.
class StageEvents : public PlayedVeteran {
 protected:
  static constexpr std::string_view kReel = "NewLevelUpRandomSkillUI";

  // The first stage earns one level, so its own reel comes too.
  void WinWith(std::initializer_list<int> eventTypes) {
    for (const int type : eventTypes) Gm(Format("addevent {0}", type));
    Play("chapter 1; win");
  }

  void Meet(int eventType) {
    WinWith({eventType});
    Play("meet; wait 0.5");
  }

  // The window is there before it can be used: its advert button appears only about a second
  // later.
  void AwaitReel() {
    Await(kReel);
    Wait(1.1);
  }

  // Hands an offer straight to the client, past the server. The server does not know such a group,
  // so a pick from it is refused; use it for what is shown, not for what is learned.
  static void StartEvent(net::LevelEventType type, uint32_t gid, List<int32_t> skills) {
    LevelMgr::Instance().Events().StartEventGroup(
        {.EventGID = gid, .EventType = static_cast<int32_t>(type), .SkillList = std::move(skills)});
  }

  // The names come in the order of the run's skill list, and the tests take the last one as the
  // newest.
  static std::vector<std::string> LearnedNames() {
    std::vector<std::string> names;
    for (const uint32_t id : BattleSys::Instance().GetRunData()->GetSkillList()) {
      names.push_back(Table<ResDef::RandomSkillLibraryConfig>().Get(id)->Name);
    }
    return names;
  }

  // Any child of the root counts as a figure, and a missing root means that nobody is there.
  static bool IsFigureThere() {
    const SceneObject* root = SceneObject::FindInScene("NpcRoot");
    return root && !root->Children().empty();
  }

  static int HeroMaxHp() { return BattleSys::Instance().GetRunData()->GetInitAttr().MaxHP; }
};

TEST_F(StageEvents, TheReelStopsTheGameAndTeachesTheCardThatIsTapped) {
  WinWith({});
  AwaitReel();
  EXPECT_TRUE(BattleSys::Instance().IsPause());
  EXPECT_FALSE(LevelMgr::Instance().IsGateOpen());
  const std::string name = TextOf("NewLvUpSkillItem[2]/m_textName");

  // A tap on a card only asks. Cancel teaches nothing and leaves the offer open for the second
  // try.
  Tap("NewLvUpSkillItem[2]", "Cancel");
  EXPECT_THAT(LearnedNames(), testing::IsEmpty());
  Tap("NewLvUpSkillItem[2]", "Confirm");
  EXPECT_THAT(LearnedNames(), ElementsAre(name));
  EXPECT_FALSE(BattleSys::Instance().IsPause());
  EXPECT_EQ(TextOf("ChooseRandomSkillTipUI/m_textName"), name);
  Wait(3);
  EXPECT_FALSE(IsShown("ChooseRandomSkillTipUI"));
}

TEST_F(StageEvents, NoOfferIsLostToAnotherKindOrToAnAdvert) {
  WinWith({5, 14});
  AwaitReel();
  Tap("m_btnAD");
  EXPECT_FALSE(IsShown("m_btnAD"));
  int picks = 0;
  // Four picks: the reel of the level he earned, events 5 and 14, and the one added by the advert.
  for (; IsShown(kReel); ++picks) StagePlay::AnswerEvent(*this);
  EXPECT_EQ(picks, 4);
  EXPECT_EQ(LearnedNames().size(), 4u);
}

TEST_F(StageEvents, WhoStillTapsAMoveStartsNoAdvert) {
  WinWith({});
  Await(kReel);
  EXPECT_FALSE(IsShown("m_btnAD"));
  AwaitReel();
  EXPECT_TRUE(IsShown("m_btnAD"));
}

TEST_F(StageEvents, TheReelTakesTheAdvertsOfferOfWhateverTypeUnlessItIsABoxs) {
  using enum net::LevelEventType;
  WinWith({});
  AwaitReel();
  // The server's own answer to the advert is dropped, so the button stays until the test sends a
  // notice itself.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSWatchAdRewardRes::kCmd};
  Tap("m_btnAD");
  const auto isTaken = [this](net::LevelEventType type) {
    IADLogic::AdWatchLevelUpSkillNotify({.EventType = static_cast<int32_t>(type), .SkillList = {1, 2, 3}});
    return !IsShown("m_btnAD");
  };
  // The refused type has to come first, because the accepted one hides the button for good.
  EXPECT_FALSE(isTaken(LevelEventAdSupplySkill));
  EXPECT_TRUE(isTaken(LevelEventHellLevelRandomSkill));
}

TEST_F(StageEvents, AChapterHasOnlySoManyAdverts) {
  // With the reel of the level this makes three reels, but a chapter allows two adverts: the first
  // shows 2 left, the second 1, and the third has no button.
  WinWith({5, 5});
  for (const char* left : {"2", "1"}) {
    AwaitReel();
    EXPECT_EQ(TextOf("m_textLeftCnt"), left);
    Tap("m_btnAD", "NewLvUpSkillItem");
    Wait(4);
    Tap("NewLvUpSkillItem");
  }
  AwaitReel();
  EXPECT_FALSE(IsShown("m_btnAD"));
  Tap("NewLvUpSkillItem");
  EXPECT_FALSE(IsShown(kReel));
}

TEST_F(StageEvents, AnOfferThatIsShortOrRefusedMakesWayForTheNext) {
  using enum net::LevelEventType;
  WinWith({});
  AwaitReel();
  // Two skills are too few for a reel, so 9001 is passed over without a word. 9002 is shown, and
  // its pick is refused with a tip. 9003 must come up all the same, or one bad offer would block
  // those behind it.
  StartEvent(LevelEventLevelUpSkill, 9001, {1, 2});
  StartEvent(LevelEventLevelUpSkill, 9002, {1, 2, 3});
  StartEvent(LevelEventLevelUpSkill, 9003, {21, 22, 23});
  StagePlay::AnswerEvent(*this);
  AwaitReel();
  EXPECT_EQ(TextOf("NewLvUpSkillItem/m_textName"), "双刃");
  StagePlay::AnswerEvent(*this);
  EXPECT_THAT(TakeTips(), testing::Contains("机缘已过"));
  AwaitReel();
  EXPECT_EQ(TextOf("NewLvUpSkillItem/m_textName"), "力贯千钧");
}

TEST_F(StageEvents, ASkillThatIsPickedOnALostLineIsStillThereAfterwards) {
  Meet(1);
  const size_t learnedBefore = LearnedNames().size();
  // The pick is made while nothing gets through. Once he is entered again the window must still be
  // open, and answering it teaches one skill, not two.
  Play("line dead; NewLvUpSkillItem[1] Confirm; line well");
  Await("the line", [] { return GameClient::Instance().IsEntered(); }, 15);
  ASSERT_TRUE(IsShown("LevelEventOpenBoxUI"));
  StagePlay::AnswerEvent(*this);
  EXPECT_EQ(LearnedNames().size(), learnedBefore + 1);
  TakeProblems();
}

TEST_F(StageEvents, AChoiceThatALostLineHasSwallowedIsMadeOnceItIsBack) {
  size_t learned = 0;
  // With the request lost, the server knows nothing of the choice. With the answer lost, it has
  // already made it, so asking again must not teach the skill twice. Both cases have to end one
  // skill richer.
  for (const uint16_t lostPacket : {net::CSSelectLevelEventReq::kCmd, net::CSSelectLevelEventRes::kCmd}) {
    // The first round starts the chapter. The second goes on in the same battle, through the gate
    // into the next stage, so the count is taken afresh after each meeting.
    learned == 0 ? Meet(1) : Play("gm addevent 1; gate; win; wait 4; meet; wait 0.5");
    learned = LearnedNames().size();
    Server().Game().Faults() = {.dropNext = 1, .onlyCmd = lostPacket};
    Play("NewLvUpSkillItem[1] Confirm; line cut");
    Await("the answer", [this] { return !IsShown("LevelEventOpenBoxUI"); }, 15);
    EXPECT_EQ(LearnedNames().size(), learned + 1);
    Wait(11);  // until the first question is given up
  }
  TakeProblems();
}

TEST_F(StageEvents, ABoxGivesOnePickAndAnotherForAnAdvert) {
  Meet(1);
  // The advert's extra pick keeps the box open after the first card. The second card closes it and
  // lets the battle go on.
  Tap("m_btnAD", "NewLvUpSkillItem[1]");
  Wait(0.3);
  ASSERT_TRUE(IsShown("LevelEventOpenBoxUI"));
  Tap("NewLvUpSkillItem[0]");
  EXPECT_FALSE(IsShown("LevelEventOpenBoxUI"));
  EXPECT_THAT(TakeTips(), testing::IsEmpty());
  EXPECT_FALSE(BattleSys::Instance().IsPause());
}

TEST_F(StageEvents, ABoxGivesItsExtraPickHoweverLateTheAdvertIsAnswered) {
  Meet(1);
  // The wait of 20 outlasts the delay of 14, so the advert's answer arrives long after the tap and
  // still has to count.
  Play("line delay 14; m_btnAD; line well; wait 20; NewLvUpSkillItem[1]; wait 0.3");
  EXPECT_TRUE(IsShown("m_textOneMore"));
  TakeProblems();
}

TEST_F(StageEvents, ARewardShowsWhatTheServerHasDrawnForAWhile) {
  int shownId = 0;
  net::CSSelectLevelEventRes answer;
  // Both listeners are set before the meeting, because the chest pays as soon as he reaches it.
  GameEvent::AddListener(ICommUI::ShowGetRewardUIInBattle, [&shownId](int id) { shownId = id; });
  GameEvent::AddListener(IBattleUI::OnLevelEventSuccess,
                         [&answer](net::LevelEventType, const net::CSSelectLevelEventRes& latest) { answer = latest; });
  Meet(4);
  ASSERT_TRUE(IsShown("GetRewardUIInBattle"));
  const auto& shown = *Table<ResDef::RandomSkillLibraryConfig>().Get(shownId);
  // A drawn row is either a reward or a skill. If its RewardID is set, the server's answer has to
  // hold awards; if it is 0, the skill he learned last must bear the row's name.
  EXPECT_EQ(shown.RewardID != 0, !answer.BootyList.AwardItem.empty());
  EXPECT_EQ(shown.RewardID == 0, LearnedNames().back() == shown.Name);
  Wait(2);
  EXPECT_FALSE(IsShown("GetRewardUIInBattle"));
}

TEST_F(StageEvents, AChestThatIsReachedOnADeadLinePaysOnceItIsBack) {
  WinWith({4});
  AwaitReel();
  StagePlay::AnswerEvent(*this);
  // The line is cut only once the chest can be reached, so that it is the paying that fails and
  // not the way there.
  Await("the gate", [] { return LevelMgr::Instance().Map().NpcColliderGo()->IsActive(); });
  Play("line dead; meet; wait 0.5");
  EXPECT_FALSE(IsShown("GetRewardUIInBattle"));
  Play("line well");
  Await("GetRewardUIInBattle", 30);
  TakeProblems();  // the line
}

TEST_F(StageEvents, AChestStaysOpenAndTheNextStageHasAFullOne) {
  const auto isThere = [](std::string_view look) { return SceneObject::FindInScene(look) != nullptr; };
  Meet(4);
  EXPECT_TRUE(isThere("emptied"));
  EXPECT_FALSE(isThere("full"));
  Gm("addevent 4");
  Play("gate; win");
  // If he stands where it lands, he opens it in the next frame.
  Await("the chest", [&] { return isThere("full") || isThere("emptied"); });
  EXPECT_TRUE(isThere("full"));
  // The first chest was left in its emptied look, and the next one must not take that over.
  EXPECT_FALSE(isThere("emptied"));
}

TEST_F(StageEvents, TheEvilSpiritTakesHealthForASkillAndLeaves) {
  Meet(2);
  const int maxHp = HeroMaxHp();
  // The price is a fifth of the role's full health in whole numbers: 1004 would cost 200.
  EXPECT_EQ(TextOf("m_textLost"), Tr(TextDefine::ID_LABEL_LOST_HP, CurrentRole()->AttrData().MaxHP / 5));
  // Read before the deal, because the window goes with it. The promise is then compared with the
  // skill he really gets.
  const std::string gain = TextOf("m_textGet");
  EXPECT_TRUE(IsFigureThere());

  Tap("m_btnAsign");
  ASSERT_EQ(LearnedNames().size(), 3u);
  EXPECT_EQ(gain, Tr(TextDefine::ID_LABEL_GET_SKILL, LearnedNames().back()));
  EXPECT_LT(HeroMaxHp(), maxHp);
  Wait(0.5);
  EXPECT_FALSE(IsFigureThere());
  EXPECT_FALSE(BattleSys::Instance().IsPause());
}

TEST_F(StageEvents, WhatHeWalksIntoTakesNoTapBeforeItCanBeSeen) {
  WinWith({1});
  Play("meet");
  const auto windowAfterTap = [this] {
    Hold(PlaceOf("NewLvUpSkillItem[1]"));
    Release();
    Wait(0.1);
    return TopWindow();
  };
  // The first tap comes 0.8 seconds after the meeting and must change nothing. The second comes at
  // about 1.1 seconds, counting the short wait after the first, and opens the question whether to
  // take the card.
  Wait(0.8);
  EXPECT_EQ(windowAfterTap(), "LevelEventOpenBoxUI");
  Wait(0.2);
  EXPECT_EQ(windowAfterTap(), "ButtonTipTitleConfirmUI");
}

TEST_F(StageEvents, AnEncounterOpensFromEverySideAndForAHeroWhoIsAlreadyThere) {
  WinWith({});
  AwaitReel();
  StagePlay::AnswerEvent(*this);
  const Vector3 place = LevelMgr::Instance().Map().NpcColliderGo()->GetTransform().Position();
  // He walks for at most 180 frames, three seconds, and stops early when the battle pauses, which
  // is when a window has opened.
  const auto walkTo = [this](Vector3 goal) {
    for (int frame = 0; frame < 180 && !BattleSys::Instance().IsPause(); ++frame) {
      StageBot::WalkTo(goal);
      Step(1.0 / 60);
    }
    StageBot::Stand();
  };
  // Four starts lie beside the place, and the empty vector is the place itself. From the sides the
  // box opens only after he has walked in; on the spot it must open without a step, though he
  // never enters from outside.
  for (const Vector3 side : {Vector3{0, 0, -3}, {3, 0, 2}, {0, 0, 3}, {-3, 0, 2}, {}}) {
    walkTo(place + side);
    StartEvent(net::LevelEventType::LevelEventOpenBox, 9001, {1, 2, 3});
    Wait(0.5);
    EXPECT_EQ(IsShown("LevelEventOpenBoxUI"), side == Vector3{});
    walkTo(place);
    EXPECT_TRUE(IsShown("LevelEventOpenBoxUI"));
    // The walk ends at once while the battle is paused, so the window has to go before the next
    // side is tried.
    IBattleUI::CloseAllEventUI();
  }
}

TEST_F(StageEvents, TheReelWaitsForAnEncounterThatHeHasReachedFirst) {
  Meet(2);
  // The reel is offered while the spirit's window is open. It must neither cover that window nor
  // get lost, and comes up after the refusal.
  StartEvent(net::LevelEventType::LevelEventLevelUpSkill, 9001, {1, 2, 3});
  Wait(3);
  EXPECT_FALSE(IsShown(kReel));
  Tap("m_btnRefuse");
  AwaitReel();
}

TEST_F(StageEvents, TheMerchantSellsEachThingOnceAndGoesWhenSoldOut) {
  Meet(3);
  const uint32_t gold = CurrentRole()->Gold();
  // Two taps on the same goods take 300 gold once. The other two are bought below, and with
  // nothing left to sell the window closes by itself.
  Tap("MerchantGoodsCard[1]/m_btnBuy", "MerchantGoodsCard[1]/m_btnBuy");
  EXPECT_EQ(CurrentRole()->Gold(), gold - 300);
  EXPECT_TRUE(IsShown("MerchantGoodsCard[1]/m_imgHasBuy"));
  EXPECT_EQ(CountOf("m_imgHasBuy"), 1);
  Tap("MerchantGoodsCard[0]/m_btnBuy", "MerchantGoodsCard[2]/m_btnBuy");
  EXPECT_FALSE(IsShown("MysteriousLadyBossUI"));
}

TEST_F(StageEvents, AMerchantWhoIsClosedByForceLeavesNoMarksToTheNext) {
  Meet(3);
  Tap("MerchantGoodsCard[0]/m_btnBuy");
  // He is closed here without selling out or being sent away, so the mark on the bought card has
  // to be cleared when the window is next shown.
  IBattleUI::CloseAllEventUI();
  IBattleUI::ShowMysteriousLadyBossUI(1, 1, std::array{22});
  EXPECT_EQ(CountOf("MerchantGoodsCard"), 2);
  EXPECT_EQ(CountOf("m_imgHasBuy"), 0);
}

TEST_F(StageEvents, TheGuidesRewardsEndTheBattle) {
  Meet(9);
  EXPECT_EQ(CountOf("LevelEventGuideUI/m_textNum"), 3);
  TapAt({20, 300});
  // Closing this window leaves the battle altogether, where the other events only let it go on.
  Tap("LevelEventGuideUI/m_btnClose");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
}

TEST_F(StageEvents, WhatIsStillToComeEndsWithTheStage) {
  WinWith({3});
  // He leaves right after the win, before the merchant or the reel has come. Three seconds would
  // be time enough for both, so neither may still be waiting to appear outside the battle.
  BattleSys::Instance().LeaveBattle();
  Wait(3);
  EXPECT_FALSE(IsFigureThere());
  EXPECT_FALSE(IsShown(kReel));
}

}  // namespace
}  // namespace TzGame
