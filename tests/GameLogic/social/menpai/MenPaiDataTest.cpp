// The sect's state as pushes change it, with small tables.
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/social/menpai/MenPaiRedType.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameProto/net/CSMenPaiQiYuSelectRes.h"
#include "GameProto/net/CSNotifyMenPaiData.h"
#include "GameProto/net/CSNotifyMenPaiQiYu.h"
#include "GameProto/net/MenPaiEventType.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using net::CSMenPaiNpcEntry;
using net::CSNotifyMenPaiData;
using testing::ElementsAre;

// Noon on a clock eight hours east: 1,749,600,000 is a UTC midnight, the 14,400 seconds above it
// make 04:00 UTC, and kEastOfGreenwich adds the other eight hours.
constexpr uint32_t kNoon = 1'749'614'400;
constexpr uint32_t kEastOfGreenwich = 8 * 3600;

// The tables go in before StartGame(), and the clock is set last, after the login, so that each
// test begins at exactly kNoon. The daily limits are low, so a single talk already reaches one.
struct SectState : HeadlessGame {
  SectState() {
    tables.PutJson<ResDef::MenPaiNpcConfig>(R"([
        {"NpcID": 12, "Name": "乙", "welcomeText": "请", "MenPaiID": 1, "SortID": 2, "XiaLvType": 3},
        {"NpcID": 11, "Name": "甲", "welcomeText": "好", "MenPaiID": 1, "SortID": 1, "XiaLvType": 1},
        {"NpcID": 21, "Name": "丙", "MenPaiID": 2, "XiaLvType": 2}])");
    tables.PutJson<ResDef::MenPaiTaskConfig>(R"([{"TaskID": 5, "MenPaiID": 1, "MinOffice": 1, "TaskTime": 60}])");
    tables.PutJson<ResDef::MenPaiNpcHaoGanConfig>(R"([{"HaoGanDuLv": 1, "NeedHaoGanDu": 9, "InPage": 1},
                                                      {"HaoGanDuLv": 2, "NeedHaoGanDu": 0, "InPage": 3}])");
    tables.PutJson<ResDef::MenPaiParamConfig>(R"([{"XiuLianTime": 30, "DailyShuangXiuCnt": 2, "DailyNpcTalkCnt": 1}])");
    StartGame();
    Enter();
    LogIn();
    TimeUtil::SetServerTime(kNoon, kEastOfGreenwich);
  }

  // Flags only the NPC block, so the rest of the state stays as it was. With isTotal false the
  // entries are merged by id into those already known; with true they replace the list, and
  // whoever is not named is gone.
  void PushNpcs(std::initializer_list<CSMenPaiNpcEntry> npcs, bool isTotal) {
    CSNotifyMenPaiData data = {.HaveNpcData = 1};
    data.MenPaiNpcData.IsTotal = isTotal;
    for (const CSMenPaiNpcEntry& npc : npcs) data.MenPaiNpcData.MenPaiNpcList.push_back(npc);
    server->Push(data);
  }

  const MenPaiDataMgr& sect = MenPaiDataMgr::Instance();
};

// The second push has {2, 1} as base data but no HaveBaseData, so sect 1 and office 3 must stay,
// and so must the salary, whose block is absent too. Reading a block without its flag would move
// the role to sect 2.
TEST_F(SectState, APushChangesOnlyTheBlocksThatItHas) {
  server->Push(CSNotifyMenPaiData{.HaveBaseData = 1, .MenPaiBaseData = {1, 3}, .HaveFengLuData = 1});
  server->Push(CSNotifyMenPaiData{.MenPaiBaseData = {2, 1}, .HaveTaskData = 1, .MenPaiTaskData = {5, kNoon}});
  EXPECT_EQ(sect.GetCurMenPaiId(), 1u);
  EXPECT_EQ(sect.GetCurMenPaiOfficeLv(), 3u);
  EXPECT_TRUE(sect.CanGetFenglu());
  EXPECT_EQ(sect.GetDoingTaskId(), 5u);

  PushNpcs({{.MenPaiNpcID = 11, .HaoGanDu = 1}, {.MenPaiNpcID = 12}}, /*isTotal=*/false);
  PushNpcs({{.MenPaiNpcID = 11, .HaoGanDu = 2}}, /*isTotal=*/false);
  EXPECT_EQ(sect.GetNcpData(11)->HaoGanDu, 2u);
  EXPECT_NE(sect.GetNcpData(12), nullptr);
  PushNpcs({{.MenPaiNpcID = 11}}, /*isTotal=*/true);
  EXPECT_EQ(sect.GetNcpData(12), nullptr);
}

// The task begins at kNoon and its TaskTime is 60, so kNoon + 60 still belongs to it and kNoon +
// 61 is the first second past its end.
TEST_F(SectState, ATaskCallsOnceTheClockHasPassedItsEnd) {
  server->Push(CSNotifyMenPaiData{.HaveTaskData = 1, .MenPaiTaskData = {5, kNoon}});
  std::vector<MenPaiRedType> calls;
  const EventSubscription subscription =
      GameEvent::Subscribe(IMenPaiLogic::OnMenPaiRedChange, [&](MenPaiRedType type) { calls.push_back(type); });
  TimeUtil::SetServerTime(kNoon + 60, kEastOfGreenwich);
  RunFrame();
  EXPECT_THAT(calls, testing::IsEmpty()) << "its last second";
  TimeUtil::SetServerTime(kNoon + 61, kEastOfGreenwich);
  RunFrame();
  EXPECT_THAT(calls, ElementsAre(MenPaiRedType::TYPE_TASK));
}

// Thirteen events go in: tasks finished at 12 down to 2, and joinings at 1 and 3. The newest ten
// are the tasks from 12 to 4 and the joining at 3. That joining gives a greeting from each of the
// sect's two people, which makes eleven texts, and the list is cut at ten.
TEST_F(SectState, TheLogKeepsTheNewestTenEventsAndShowsItsFirstTenTexts) {
  CSNotifyMenPaiData data = {.HaveBaseData = 1, .MenPaiBaseData = {1, 1}, .HaveEventData = 1};
  const auto add = [&](net::MenPaiEventType type, uint32_t time) {
    data.MenPaiEventData.MenPaiEventList.push_back({static_cast<uint32_t>(type), time, 5});
  };
  for (uint32_t time = 12; time > 1; --time) add(net::MenPaiEventType::MENPAI_EVENT_TASK_FINISH, time);
  add(net::MenPaiEventType::MENPAI_EVENT_JOIN_MENPAI, 1);
  add(net::MenPaiEventType::MENPAI_EVENT_JOIN_MENPAI, 3);
  server->Push(data);
  const std::vector<std::string> texts = sect.GetEventString(/*ofPartners=*/false);
  ASSERT_EQ(texts.size(), 10u) << "the latest joining is the oldest event left, and gives two";
  EXPECT_THAT(std::vector(texts.begin(), texts.begin() + 2), testing::UnorderedElementsAre("甲:好", "乙:请"));
}

TEST_F(SectState, PartnersAreReadyOnceADayAndFavourDecidesTheirPage) {
  EXPECT_TRUE(MenPaiDataMgr::IsRest(0));
  // kNoon is twelve hours into the local day, so this is the day's first second. A practice one
  // second earlier was yesterday's and the partner is rested; one at midnight itself is today's.
  const uint32_t midnight = kNoon - 12 * 3600;
  EXPECT_TRUE(MenPaiDataMgr::IsRest(midnight - 1));
  EXPECT_FALSE(MenPaiDataMgr::IsRest(midnight));

  PushNpcs({{.MenPaiNpcID = 12, .HaoGanDuLv = 1, .IsXiaLv = 1, .TodayShuangXiu = 1, .LastShuangXiuTime = midnight}},
           /*isTotal=*/true);
  EXPECT_FALSE(sect.CheckShuangXiuRedPoint());
  // One of the day's two practices is used in both pushes, so the partner's last time alone
  // decides. Left at 0 here, it counts as rested.
  PushNpcs({{.MenPaiNpcID = 12, .HaoGanDuLv = 1, .IsXiaLv = 1, .TodayShuangXiu = 1}}, /*isTotal=*/true);
  EXPECT_TRUE(sect.CheckShuangXiuRedPoint());
  EXPECT_TRUE(MenPaiSys::Instance().IsNpcHaoGanMax(12));

  const auto idsOn = [&](XiaLvNpcTabType tab) {
    std::vector<uint32_t> ids;
    for (const auto& npc : sect.GetNpcDataBySex(ResDef::RoleBodyType::ROLE_BODY_MALE, tab)) {
      ids.push_back(npc.MenPaiNpcID);
    }
    return ids;
  };
  EXPECT_THAT(idsOn(XiaLvNpcTabType::all), ElementsAre(12, 11));
  EXPECT_THAT(idsOn(XiaLvNpcTabType::swmmType), ElementsAre(11)) << "he has not met her";
  EXPECT_THAT(idsOn(XiaLvNpcTabType::hyzjType), ElementsAre(12));
  // 11 now has favour 1 against 12's 0, but 12 stays ahead by its higher level.
  PushNpcs({{.MenPaiNpcID = 11, .HaoGanDu = 1}}, /*isTotal=*/false);
  EXPECT_THAT(idsOn(XiaLvNpcTabType::all), ElementsAre(12, 11)) << "favour counts within its level";
}

TEST_F(SectState, ANewDayBringsNewTalks) {
  // The table allows one talk a day, so this count alone uses it up. A push with TodayTalkCnt 1
  // leaves 11 silent, while 0 means a new day and clears what was counted here.
  MenPaiDataMgr::Instance().CountNpcTalk(11);
  CSNotifyMenPaiData data = {.HaveNpcData = 1};
  data.MenPaiNpcData.TodayTalkCnt = 1;
  server->Push(data);
  EXPECT_FALSE(sect.IsCanTalk(11));
  data.MenPaiNpcData.TodayTalkCnt = 0;
  server->Push(data);
  EXPECT_TRUE(sect.IsCanTalk(11));
}

TEST_F(SectState, ExpiredEncountersAreLeftOut) {
  // The clock stands at kNoon, so an encounter that expires at kNoon is over and one at kNoon + 1
  // is still open. The next push changes number 2 and leaves 3 in place; the last one, total and
  // empty, clears the list and with it the entrance.
  server->Push(net::CSNotifyMenPaiQiYu{.QiYuList = {{1, kNoon}, {2, 0}, {3, kNoon + 1}}});
  server->Push(net::CSNotifyMenPaiQiYu{.QiYuList = {{2, kNoon}}});
  const auto open = sect.GetUnFinishEncouterList();
  ASSERT_EQ(open.size(), 1u);
  EXPECT_EQ(open[0].QiYuID, 3u);
  server->Push(net::CSNotifyMenPaiQiYu{.IsTotal = 1});
  EXPECT_FALSE(sect.CheckMenPaiEncouterEntrence());
}

TEST_F(SectState, ARefusedChoiceInAnEncounterMayBeConsoled) {
  size_t shown = 0;
  GameEvent::AddListener(ICommUI::ShowGetRewardUI,
                         [&shown](const net::CSBootyAwardList& rewards, bool) { shown = rewards.AwardItem.size(); });
  MenPaiNetMsgMgr::Instance().RequestEncouterAward(1, 2);
  // The answer carries the echo of the request just sent, which ties the two together. Its Ret is
  // an error, yet the two items in BootyList must still be shown; shown stays 0 if the window is
  // never asked for.
  server->Push(net::CSMenPaiQiYuSelectRes{.Result = {.Ret = 1000}, .BootyList = {.AwardItem = {{}, {}}}},
               server->TakeSent().back().Head.Echo);
  RunFrame();
  EXPECT_EQ(shown, 2u);
}

}  // namespace
}  // namespace TzGame
