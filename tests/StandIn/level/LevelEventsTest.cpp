/*
 * Checks what the events of a won stage offer, cost and give. A test asks for events by GM
 * command, starts a chapter, wins its first stage and takes the offers out of the answer; a pick
 * then changes the run that the server keeps, and the last push or the next stage's hero shows the
 * new numbers. An offer can be taken up between a win and the next gate, but not while a stage is
 * being fought, and a repeated pick gives nothing more.
 */
#include "GameProto/net/CSGMReq.h"
#include "GameProto/net/CSGMRes.h"
#include "standin/services/level/LevelEvents.h"

#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/MysteriousLadyBossConfig.h"
#include "GameProto/ResDef/RandomSkillConfig.h"
#include "GameProto/net/CSBossBuyItemReq.h"
#include "StandIn/level/ChapterFixture.h"

namespace StandIn {
namespace {

class StageEvents : public ChapterFixture {
 protected:
  // The first stage has no monsters, and gives one level.
  List<net::CSLevelEventData> WinFirstStageWith(std::initializer_list<int> eventTypes, int chapterId = 1) {
    // Clears the chapter before the wanted one, which opens it. The events are asked for before
    // the start, so they are already waiting when the first stage is won.
    Gm(Format("finchapter {0}", chapterId - 1));
    for (const int type : eventTypes) Gm(Format("addevent {0}", type));
    EXPECT_EQ(Start(chapterId), "");
    return Win().PlayerList[0].EventList;
  }

  const net::CSNotifyLevelAttrKvDataEntry& Pushed() {
    return m_role->Last<net::CSNotifyLevelAttrKvData>().PlayerData[0];
  }
};

TEST_F(StageEvents, ALevelOffersThreeSkillsOfWhichOneIsPickedOnceAndOnlyBetweenStages) {
  const net::CSLevelEventData offer = WinFirstStageWith({})[0];
  EXPECT_EQ(m_role->Last<net::CSLevelFinStageRes>().PlayerList[0].ActorLevel, 2);
  ASSERT_EQ(offer.EventType, 5);
  EXPECT_EQ(std::set(offer.SkillList.begin(), offer.SkillList.end()).size(), 3u);
  // The three skills are numbered 0 to 2, so 3 is the first that does not exist.
  EXPECT_EQ(Pick(offer, 3), "没有这个选项");

  // He loses the line before he has picked; the offer comes again.
  PassGate();
  EXPECT_EQ(Pick(offer), "本关尚未结束");
  EXPECT_EQ(Win().PlayerList[0].EventList[0].EventGID, offer.EventGID);
  EXPECT_EQ(Pick(offer, 2), "");
  EXPECT_EQ(m_role->Last<net::CSSelectLevelEventRes>().EventType, 5);
  EXPECT_THAT(m_role->Last<net::CSNotifyLearnSkill>().SkillList, testing::ElementsAre(offer.SkillList[2]));
  // Nor does he know whether his pick has arrived.
  EXPECT_EQ(Pick(offer, 1), "");
  PassGate();
  // The second pick, of number 1, was accepted but taken as a repeat: the hero has only the skill
  // picked first.
  EXPECT_THAT(Hero().SkillList, testing::ElementsAre(offer.SkillList[2]));
}

TEST_F(StageEvents, WhatIsStillOpenWhenTheClientEndsIsOfferedAgainAtOnceAndNothingIsGivenTwice) {
  using testing::ElementsAre;
  using testing::Field;
  const List<net::CSLevelEventData> offers = WinFirstStageWith({1, 5});
  ASSERT_EQ(offers.size(), 3u);
  // Logs in again, takes up the open run and wins the same stage a second time.
  const auto comeBack = [&] {
    Open();
    EXPECT_EQ(m_role->Refusal(net::CSContinueChapterReq{}), "");
    return Win();
  };
  const auto gidOf = [](const net::CSLevelEventData& offer) {
    return Field(&net::CSLevelEventData::EventGID, offer.EventGID);
  };
  ASSERT_EQ(Pick(offers[0]), "");
  const net::CSLevelFinStageRes again = comeBack();
  EXPECT_EQ(again.MapID, static_cast<uint32_t>(Stage().MapID)) << "or the client would not take it";
  EXPECT_THAT(again.PlayerList[0].EventList, ElementsAre(gidOf(offers[1]), gidOf(offers[2])));
  // Still 2 and not 3: a second win of the same stage gives no further level.
  EXPECT_EQ(again.PlayerList[0].ActorLevel, 2);

  for (int i = 1; i < 3; ++i) EXPECT_EQ(Pick(offers[i]), "");
  EXPECT_THAT(comeBack().PlayerList[0].EventList, testing::IsEmpty());
  EXPECT_EQ(Kept().hero.skills.size(), 3u);
  EXPECT_EQ(Kept().hero.level, 2);
}

TEST_F(StageEvents, ABoxAndAnAdvertsPickFromItAreNotOfferedAtOnePlace) {
  WinFirstStageWith({1, 15});
  Open();
  EXPECT_EQ(m_role->Refusal(net::CSContinueChapterReq{}), "");
  const List<net::CSLevelEventData> offers = Win().PlayerList[0].EventList;
  std::vector<int> types;
  for (const net::CSLevelEventData& offer : offers) types.push_back(offer.EventType);
  // The 15 that was asked for beside the box is not offered; a 14 is there instead, next to the
  // level's own 5.
  EXPECT_THAT(types, testing::UnorderedElementsAre(1, 5, 14));
}

TEST_F(StageEvents, EachChapterHasItsOwnSkillsAndMerchants) {
  using namespace ResDef;
  for (const ChapterConfig& chapter : Table<ChapterConfig>()) {
    const bool isPlayedWithThem = chapter.ChapterType == ChapterType::CHAPTER_TYPE_NORMAL && chapter.ChapterID > 0;
    if (!isPlayedWithThem || chapter.Difficult == LevelDifficultType::DifficultHell) continue;
    const auto skills = Table<RandomSkillConfig>().Where(&RandomSkillConfig::ChapterID, chapter.ChapterID);
    const auto merchants = Table<MysteriousLadyBossConfig>().Where(&MysteriousLadyBossConfig::ChapertId,
                                                                   static_cast<uint8_t>(chapter.ChapterID));
    EXPECT_GE(skills.size(), 15u) << chapter.Name;
    EXPECT_FALSE(merchants.empty()) << chapter.Name;
  }
}

TEST_F(StageEvents, TheServerAddsAPickedBuffsNumbersHealingAndShield) {
  WinFirstStageWith({});
  const net::CSActorBattleAttrData before = Hero().AttrData;
  ASSERT_EQ(before.MaxHP, 1000);
  const auto learn = [&](std::vector<int32_t> ids) { Act([&](Player& player) { LevelEvents::Learn(player, ids); }); };
  // Begins at 100 of 1000 HP, so that the gains are not cut at the maximum. Skill 23 raises the
  // maximum by 200 to 1200 and the HP with it to 300; then 480 more, 40% of 1200, make 780, and
  // the shield of 360 is 30% of 1200.
  Act([](Player& player) { player.Kept<ChapterRun>().hero.state.Hp = 100; });

  m_role->Ask<net::CSGMRes>(net::CSGMReq{"learnskill 23"});
  EXPECT_NEAR(Pushed().AttrItem[0].Value, 1200, 1);
  EXPECT_NEAR(Pushed().ActorRunData.Hp, 300, 1);
  learn({28, 27});
  EXPECT_NEAR(Pushed().ActorRunData.Hp, 780, 2);
  EXPECT_NEAR(Pushed().ActorRunData.Shield, 360, 1);
  m_role->TakeCommands();
  learn({21, 21});
  EXPECT_THAT(m_role->TakeCommands(), testing::ElementsAre(4125));

  PassGate();
  EXPECT_EQ(Hero().AttrData.Damage, before.Damage * 3 / 2);
  EXPECT_NEAR(Hero().ActorRunData.Hp, 780, 2);
  EXPECT_NEAR(Hero().ActorRunData.Shield, 360, 1);
}

TEST_F(StageEvents, TheEvilSpiritTakesAFifthOfTheHealthForItsSkill) {
  const net::CSLevelEventData bargain = WinFirstStageWith({2})[0];
  ASSERT_EQ(bargain.SkillList.size(), 1u);
  EXPECT_EQ(Pick(bargain), "");
  EXPECT_THAT(m_role->Last<net::CSNotifyLearnSkill>().SkillList, testing::ElementsAre(31, bargain.SkillList[0]));
  // 1000 less a fifth. The current HP were full and come down with the maximum.
  EXPECT_EQ(Pushed().AttrItem[0].Value, 800);
  EXPECT_EQ(Pushed().ActorRunData.Hp, 800);
}

TEST_F(StageEvents, ARewardIsTheServersDrawAndIsPaidWithTheChapter) {
  Gm("setlevel 2");  // which the chapter would bring, with gold of its own
  const net::CSLevelEventData reward = WinFirstStageWith({4})[0];
  // Makes both choices the same, so the gold is 200 whichever the server draws. The 9 that the
  // client sends does not matter, though the list has only two entries: the index in the answer is
  // below 2.
  Act([](Player& player) { player.Kept<ChapterRun>().events[0].SkillList = {41, 41}; });
  const uint32_t gold = Base().Gold;
  EXPECT_EQ(Pick(reward, 9), "");
  EXPECT_EQ(Pick(reward, 9), "") << "the line was lost before the answer came";
  EXPECT_LT(m_role->Last<net::CSSelectLevelEventRes>().TaoistRandIdx, 2);
  EXPECT_EQ(m_role->Last<net::CSSelectLevelEventRes>().BootyList.AwardItem[0].AwardItemCnt, 200);
  // A pick only adds to the booty of the run. The role has the gold after End, and just once
  // despite the two picks.
  EXPECT_EQ(Base().Gold, gold);
  End();
  EXPECT_EQ(Base().Gold, gold + 200);
}

TEST_F(StageEvents, TheMerchantSellsEachOfHerGoodsOnceAndOnlyWhileSheIsThere) {
  const auto buy = [&](int merchantId, int index) { return m_role->Refusal(net::CSBossBuyItemReq{merchantId, index}); };
  EXPECT_THAT(WinFirstStageWith({3})[0].SkillList, testing::ElementsAre(11));
  const uint32_t gold = Base().Gold;
  EXPECT_EQ(buy(11, 0), "");
  EXPECT_EQ(buy(11, 0), "这件商品已经售出");
  EXPECT_EQ(buy(11, 3), "没有这件商品");
  EXPECT_EQ(buy(32, 1), "商人已经离开");
  EXPECT_EQ(Base().Gold, gold - 200);
  EXPECT_EQ(m_role->Player().CountOf(2004), 2);
  PassGate();
  // Number 1 is still unsold, so it is the gate that has ended the trade.
  EXPECT_EQ(buy(11, 1), "商人已经离开");
}

TEST_F(StageEvents, NoEncounterComesTwiceInARow) {
  WinFirstStageWith({}, 2);
  std::set<int> types;
  Act([&types](Player& player) {
    ChapterRun& run = player.Kept<ChapterRun>();
    run.stage = 3;  // between a reward and the evil spirit
    run.clearedCount = 4;
    for (int draw = 0; draw < 100; ++draw) {
      // Emptied before each draw, so that no earlier event can stand in the way of the next. In a
      // hundred draws 1 and 3 must both come up, and neither 4, the reward, nor 2, the evil
      // spirit.
      run.events.clear();
      LevelEvents::OfferEncounterByChance(player);
      for (const net::CSLevelEventData& event : run.events) types.insert(event.EventType);
    }
  });
  EXPECT_THAT(types, testing::ElementsAre(1, 3));
}

TEST_F(StageEvents, AStageHasAtMostFiveAndNeverTwoThatShareTheirPlace) {
  // Five asked for and the level's own would make six, of which five are offered.
  EXPECT_EQ(WinFirstStageWith({5, 5, 5, 5, 5}).size(), 5u);
  Start();
  Gm("gostage 4");  // which always has a box
  Gm("addevent 3");
  const List<net::CSLevelEventData> events = Win().PlayerList[0].EventList;
  // The box of stage 4 gives way to the event that was asked for, as both would stand at the same
  // place.
  ASSERT_EQ(events.size(), 1u);
  EXPECT_EQ(events[0].EventType, 3);
}

}  // namespace
}  // namespace StandIn
