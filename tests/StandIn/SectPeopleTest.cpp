// What a role does with the people of the sects, as the stand-in serves it.
#include <gmock/gmock.h>

#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyMenPaiData.h"
#include "GameProto/net/MenPaiMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using namespace net;
using enum ResDef::CurrencyType;

// Sends sect requests as a client would and compares the refusal text, where an empty text means
// that the request was accepted. A fresh server and a role that has already joined sect 1 stand
// ready for each test. Effects are read from the last pushed CSNotifyMenPaiData or from the
// player's own state. Daily limits are passed by skipping the clock, so the order of requests and
// skips within a test matters.
constexpr uint32_t kFriend = 34013;  // anybody's partner
// This number also stands in the list of persons below; the ids of goods and of people are
// separate, so the two don't clash.
constexpr uint32_t kFlute = 34003;

struct SectPeople : testing::Test {
  SectPeople() { role.Ask<CSJoinMenPaiRes>(CSJoinMenPaiReq{1}); }

  const CSNotifyMenPaiData& Told() { return role.Last<CSNotifyMenPaiData>(); }
  // Searches the latest push anew at each call, so call it again after a request. The result of
  // the search is dereferenced unchecked, so the push must list kFriend.
  const CSMenPaiNpcEntry& Npc() {
    return *FindIn(Told().MenPaiNpcData.MenPaiNpcList, &CSMenPaiNpcEntry::MenPaiNpcID, kFriend);
  }
  int64_t XiuWei() { return role.Player().Balance(CURRENCY_XIUWEI); }

  // Must stay above role, which is built on it and has to be destroyed before it.
  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(SectPeople, TalksGreetingsAndGiftsRaiseFavourByLevels) {
  const uint32_t everybody[] = {kFriend, 34001, 34002, 34003, 34004, 34005, 34011, 34012, 34014, 34015};
  for (const uint32_t person : everybody) {
    EXPECT_EQ(role.Refusal(CSMenPaiNpcTalkReq{person}), "");
    EXPECT_EQ(role.Refusal(CSMenPaiNpcTalkReq{person}), "话已说尽，改日再叙");
  }
  // Ten talks have used up the day's total, so an eleventh person is refused with another text
  // than a second talk with the same one.
  EXPECT_EQ(role.Refusal(CSMenPaiNpcTalkReq{34021}), "今日话已说尽");
  EXPECT_EQ(role.Refusal(CSMenPaiNpcQingAnReq{kFriend}), "");
  EXPECT_EQ(role.Refusal(CSMenPaiNpcQingAnReq{kFriend}), "今日已请过安了");
  EXPECT_EQ(Npc().HaoGanDu, 10u);

  // A refused gift must not count towards the day's five, which are all accepted below.
  EXPECT_EQ(role.Refusal(CSMenPaiSendNpcGiftReq{kFlute, kFriend}), "青玉笛不足");
  role.Give("青玉笛×9");
  for (int gift = 0; gift < 5; ++gift) EXPECT_EQ(role.Refusal(CSMenPaiSendNpcGiftReq{kFlute, kFriend}), "");
  EXPECT_EQ(role.Refusal(CSMenPaiSendNpcGiftReq{kFlute, kFriend}), "对方今日不便再收礼");
  EXPECT_EQ(role.Player().CountOf(kFlute), 4);
  EXPECT_EQ(Npc().HaoGanDuLv, 3u);
  // The talk and the greeting gave 10 and the five gifts 60 each, which makes 310; the three
  // levels took 200 of them.
  EXPECT_EQ(Npc().HaoGanDu, 110u) << "310 points, of which the levels took 20, 60 and 120";
  // Sixteen requests have been accepted by now (ten talks, a greeting, five gifts), yet ten events
  // are told.
  EXPECT_EQ(Told().MenPaiEventData.MenPaiEventCnt(), 10u);

  role.Skip(kDay);
  EXPECT_EQ(Npc().TodaySendGiftCnt, 0u);
  EXPECT_EQ(Told().MenPaiNpcData.TodayTalkCnt, 0u);
}

TEST_F(SectPeople, ACloseFriendBecomesAPartnerForDualCultivationOnceADay) {
  EXPECT_EQ(role.Refusal(CSMakeXiaLvReq{kFriend}), "情谊还不够深");
  role.Give("青玉笛×10");
  for (int gift = 0; gift < 5; ++gift) role.Try(CSMenPaiSendNpcGiftReq{kFlute, kFriend});
  role.Skip(kDay);
  // The limit of five gifts a day spreads the ten flutes over two days; the first five alone bring
  // 300 points.
  for (int gift = 0; gift < 5; ++gift) role.Try(CSMenPaiSendNpcGiftReq{kFlute, kFriend});
  EXPECT_EQ(role.Refusal(CSMakeXiaLvReq{kFriend}), "");
  EXPECT_EQ(role.Refusal(CSMakeXiaLvReq{34003}), "情谊还不够深");

  const int64_t before = XiuWei();
  EXPECT_EQ(role.Refusal(CSXiaLvShuangXiuReq{kFriend}), "");
  EXPECT_GT(XiuWei(), before);
  EXPECT_EQ(Told().ShuangXiuRecordData.ShuangXiuRecordList[0].MenPaiNpcID, kFriend);
  EXPECT_EQ(role.Refusal(CSXiaLvShuangXiuReq{kFriend}), "今日已同修过");
  role.Skip(kDay);
  EXPECT_EQ(role.Refusal(CSXiaLvShuangXiuReq{kFriend}), "");

  // Parting costs favour: the gifts had carried it past level 3, and it falls back to 2.
  EXPECT_EQ(role.Refusal(CSXiaLvRmvReq{kFriend}), "");
  EXPECT_EQ(Npc().IsXiaLv, 0);
  EXPECT_EQ(Npc().HaoGanDuLv, 2u);
  EXPECT_EQ(role.Refusal(CSXiaLvShuangXiuReq{kFriend}), "对方不是你的侠侣");
}

TEST_F(SectPeople, WhoLeavesHisSectKeepsWhatHeHasEarnedAndPaidFor) {
  constexpr uint32_t kErrand = 34101;
  // Counts over the whole mailbox, so the number adds up across both departures.
  const auto mailed = [this] {
    int count = 0;
    for (const CSMailData& mail : role.Player().Kept<Mailbox>().mails) count += mail.Title == "青云观";
    return count;
  };
  role.Give("门派贡献×1000");
  ASSERT_EQ(role.Refusal(CSMenPaiStartTaskReq{kErrand}), "");
  ASSERT_EQ(role.Refusal(CSLeaveMenPaiReq{}), "");
  EXPECT_EQ(mailed(), 0) << "it was not done";

  ASSERT_EQ(role.Refusal(CSJoinMenPaiReq{1}), "");
  ASSERT_EQ(role.Refusal(CSMenPaiStartTaskReq{kErrand}), "");
  ASSERT_EQ(role.Refusal(CSMenPaiStartXiuLianReq{1}), "");
  // A day is more than the errand and the practice need, so both are complete when he leaves.
  role.Skip(kDay);
  ASSERT_EQ(role.Refusal(CSLeaveMenPaiReq{}), "");
  EXPECT_EQ(mailed(), 1);
  ASSERT_EQ(role.Refusal(CSJoinMenPaiReq{1}), "");
  // The errand was settled by the mail and can't be finished again after rejoining, while the
  // practice begun before leaving still pays out.
  EXPECT_EQ(role.Refusal(CSMenPaiFinishTaskReq{kErrand}), "并未领这桩差事");
  const int64_t before = XiuWei();
  EXPECT_EQ(role.Refusal(CSMenPaiFinishXiuLianReq{}), "");
  EXPECT_GT(XiuWei(), before);
}

TEST_F(SectPeople, PracticeTakesItsTimeAndAMasterDoublesIt) {
  const int alone = Table<ResDef::PlayerExpConfig>().Get(role.Role().Base().Level)->SelfXiuLianAddXiuWei;
  for (const uint8_t type : {1, 2}) {
    const int64_t before = XiuWei();
    EXPECT_EQ(role.Refusal(CSMenPaiStartXiuLianReq{type}), "");
    EXPECT_EQ(role.Refusal(CSMenPaiFinishXiuLianReq{}), "修炼还未圆满");
    role.Skip(60);
    EXPECT_EQ(role.Refusal(CSMenPaiFinishXiuLianReq{}), "");
    // Type 1 gives the table's amount for the level and type 2 twice that. The amount was read
    // once before the loop, so the level must not change between the rounds.
    EXPECT_EQ(XiuWei() - before, alone * type);
  }
  EXPECT_EQ(role.Refusal(CSMenPaiStartXiuLianReq{1}), "今日修炼的次数已用完");
}

TEST_F(SectPeople, AnEncounterIsDecidedOnceAtItsPrice) {
  // A choice that doesn't exist leaves the encounter open, as the next request shows.
  EXPECT_EQ(role.Refusal(CSMenPaiQiYuSelectReq{1, 3}), "没有这个选择");
  EXPECT_EQ(role.Refusal(CSMenPaiQiYuSelectReq{1, 2}), "");
  EXPECT_EQ(role.Player().Balance(CURRENCY_MENPAI_GONGXIAN), 20);
  EXPECT_EQ(role.Refusal(CSMenPaiQiYuSelectReq{1, 2}), "机缘已逝");
}

TEST_F(SectPeople, TheComputersRolesJoinASectWhenItIsOpenToThem) {
  std::map<bool, int> members;
  for (Role* each : ComputerRoles(server)) {
    const Player player(server, *each);
    const bool isMember = player.Synced<CSNotifyMenPaiData>().MenPaiBaseData.MenPaiID != 0;
    // Counts sect members under whether the function is open to them; adding false still creates
    // the entry with 0.
    members[IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_MENPAI)] += isMember;
  }
  EXPECT_EQ(members[false], 0);
  // Without a member here the check above would also pass if no computer role joined at all.
  EXPECT_GT(members[true], 0);
}

}  // namespace
}  // namespace StandIn
