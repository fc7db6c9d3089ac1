// What every service relies on: paying, granting, undoing, the order of pushes, the clock and the saved files.
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "Engine/Io/Files.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSMailGetAttachReq.h"
#include "GameProto/net/CSMailGetAttachRes.h"
#include "GameProto/net/HorseMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "GameProto/net/NotificationsMessages.h"
#include "GameProto/net/SessionMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/TempFolder.h"
#include "standin/Players.h"
#include "standin/play/Bag.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/pet/Pets.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using namespace net;
using enum ResDef::CurrencyType;
using testing::ElementsAre;
using testing::IsEmpty;

// Runs a small mount service, made up for these tests, on a server that saves into a temporary
// folder, and drives it with requests, GM lines and direct calls of Act. The service changes
// synced, shared and kept state, plans a later change, pushes and pays within one request, so a
// single request shows what is undone, sent and saved. Restarts are played by building another
// server on the same folder, and a kill by a forked process.
constexpr uint32_t kIron = 2004;

// Serves in two places: the one shared record uses skills, keyed by player id, and the record kept
// for a player uses name. STORED lists the fields that are read and written, and the names in the
// messages about bad data come from there.
struct Stable {
  std::map<uint64_t, std::vector<CSHorseSkillEntry>> skills;
  std::optional<std::string> name;
  STORED(Stable, skills, name)
};

// Has to be called on any server that is to serve the mount, before a role enters it; a restarted
// server knows nothing of it otherwise.
void ServeMount(Server& server) {
  Sync<CSNotifyHorseData>(server, {.Level = 1});
  // Riding is derived from the level instead of being set by a handler. The rise from 1 to 2 turns
  // it on, and the push follows the answer.
  Sync<CSNotifyHorseIsRiding>(
      server, [](const Player& player) { return CSNotifyHorseIsRiding{player.Synced<CSNotifyHorseData>().Level > 1}; },
      Pushed::AfterAnswer);
  OnAttributes(server, [](const Player& player, Attributes& attributes) {
    // The cast comes before the subtraction and the division, since whole numbers would turn (2 -
    // 1) / 2 into 0 instead of 0.5.
    const auto level = static_cast<float>(player.Synced<CSNotifyHorseData>().Level);
    attributes.Add(ResDef::ActorAttrDataType::MaxHp, (level - 1) / 2, ResDef::ActorAttrAddType::SUM_PERCENT_VAL);
  });
  // Changes state first and pays last, iron after gold. With too little iron, the refusal
  // therefore comes when everything else, the gold included, has already been changed and must be
  // taken back.
  Serve<CSHorseLevelUpReq>(server, [](Player& player, const auto&) {
    ++player.Synced<CSNotifyHorseData>().Level;
    player.Shared<Stable>().skills[player.Id()].push_back({7, 8});
    // The callback gets its own player when it runs; the one of this request must not be captured
    // for it.
    player.Later(5, [](Player& later) { later.Kept<Stable>().name = "赤兔"; });
    player.Push(CSHorseSkillData{});
    player.Pay(CURRENCY_GOLD, 1000);
    player.Pay(Price::Goods(kIron, 3));
  });
}

struct Serving : testing::Test {
  Serving() { ServeMount(server); }

  // Must stay above server, which takes its path and has to be gone before the folder is.
  TempFolder folder;
  Server server{ServedRole::Options(folder.Path())};
};

TEST_F(Serving, ARefusalUndoesEverything) {
  ServedRole ann(server);
  ann.Give("玄铁×2");
  // Empties the list of received commands, so that the check below sees only what the refused
  // request caused.
  ann.TakeCommands();
  EXPECT_EQ(ann.Refusal(CSHorseLevelUpReq{}), "玄铁不足");
  ann.Skip(0);
  // Goes past the five seconds after which the mount would get its name, so a missing name shows
  // that the planned change was dropped too.
  server.Step(6);

  EXPECT_THAT(ann.TakeCommands(), ElementsAre(CSHorseLevelUpRes::kCmd, CSNotifySvrTime::kCmd));
  const Player player = ann.Player();
  EXPECT_EQ(player.Balance(CURRENCY_GOLD), 5000);
  // The gold was paid before the iron was found lacking, so the count of spending must be taken
  // back with it.
  EXPECT_EQ(player.Done(Deed::kSpent), 0);
  EXPECT_EQ(player.Synced<CSNotifyHorseData>().Level, 1u);
  EXPECT_THAT(player.Shared<Stable>().skills, IsEmpty());
  EXPECT_FALSE(player.Kept<Stable>().name);
}

TEST_F(Serving, WhatFindsNoRoomWaitsInAMailForEachRoom) {
  using enum ResDef::BootyItemType;
  ServedRole ann(server);
  server.RunGm(ann.Role(), "setlevel 40");
  // Fills both the bag and the pet list, so that neither the goods nor the pets of the loot find a
  // place.
  server.Act(ann.Role(), [](Player& player) {
    while (Bag::FreePlaces(player) > 0) Bag::Put(player, Bag::NewPiece(player, 1));
    while (Pets::FreePlaces(player) > 0) Pets::TakeIn(player, 22001, 1, false);
  });
  const RewardList loot = {{{static_cast<int>(BOOTY_ITEM_TYPE_GOLD), 0, 5},
                            {static_cast<int>(BOOTY_ITEM_TYPE_GOODS), kIron, 3},
                            {static_cast<int>(BOOTY_ITEM_TYPE_PET), 22001, 2, {1}}}};
  // All three rewards are reported to the player, also those that went into a mail.
  const auto giveLoot = [&](Player& player) { EXPECT_EQ(player.Grant(loot).AwardItem.size(), 3u); };
  // Act gives back a refusal if there was one, so false means that the change was accepted.
  EXPECT_FALSE(server.Act(ann.Role(), giveLoot));
  EXPECT_EQ(ann.Player().Balance(CURRENCY_GOLD), 5005);
  // A copy, because the two references below must stay valid while the mailbox changes.
  const std::vector<CSMailData> mails = ann.Player().Kept<Mailbox>().mails;
  // The goods were mailed before the pets, so their mail is the last but one.
  const CSMailData& ofIron = mails[mails.size() - 2];
  const CSMailData& ofPets = mails.back();
  EXPECT_EQ(ofPets.Title, "灵宠栏已满");
  EXPECT_EQ(ofIron.Title, "背包已满");
  // A second helping raises the waiting amounts to 6 iron and 4 pets without a new mail.
  EXPECT_FALSE(server.Act(ann.Role(), giveLoot));
  EXPECT_EQ(ann.Player().Kept<Mailbox>().mails.size(), mails.size()) << "it joins the mail that is still closed";

  server.RunGm(ann.Role(), "nextday 40");
  const CSMailGetAttachReq fetchPets{ofPets.MailID};
  const CSMailGetAttachReq fetchIron{ofIron.MailID};
  EXPECT_EQ(ann.Refusal(fetchPets), "灵宠栏已满，请先整理");
  EXPECT_EQ(ann.Refusal(fetchIron), "背包已满，请先整理");
  server.RunGm(ann.Role(), "clearbag");
  EXPECT_EQ(ann.Refusal(fetchIron), "") << "whatever the pets lack";
  EXPECT_EQ(ann.Player().CountOf(kIron), 6);
  // With 197 pets there is room for three more, one fewer than the four that wait.
  server.Act(ann.Role(), [](Player& player) { player.Kept<Pets::List>().PetList.resize(197); });
  // The answer names the three pets that were taken in, not the four that the mail held. The
  // fourth goes into a new mail with the same title.
  EXPECT_EQ(ann.Ask<CSMailGetAttachRes>(fetchPets).MailData.AttachData.AwardItem[0].AwardItemCnt, 3);
  EXPECT_EQ(Pets::FreePlaces(ann.Player()), 0);
  const CSMailData& rest = ann.Player().Kept<Mailbox>().mails.back();
  EXPECT_EQ(rest.Title, ofPets.Title);
  EXPECT_EQ(rest.AttachData.AwardItem[0].AwardItemCnt, 1);
}

TEST_F(Serving, HoweverManyKindsFindNoRoomTheyWaitInFewMails) {
  constexpr int kKinds = 70;  // more than a mail can hold
  ServedRole ann(server);
  const size_t before = ann.Player().Kept<Mailbox>().mails.size();
  for (int time = 1; time <= 3; ++time) {
    // The bag is filled in the first round; in the later ones it is still full and the loop ends
    // at once.
    EXPECT_FALSE(server.Act(ann.Role(), [](Player& player) {
      while (Bag::FreePlaces(player) > 0) Bag::Put(player, Bag::NewPiece(player, 14001));
      for (int kind = 1; kind <= kKinds; ++kind) {
        // The last value differs for each piece, which makes 70 kinds of the same equipment.
        player.Grant({{{static_cast<int>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_EQUIP), 14001, 1, {kind}}}});
      }
    }));
  }
  const std::vector<CSMailData> mails = ann.Player().Kept<Mailbox>().mails;
  // One round alone overflows a mail, so three separate rounds would need at least six mails. Four
  // are enough only if later rounds go on filling what is there.
  ASSERT_EQ(mails.size(), before + 4);
  // Adds up amounts, not entries, since an entry may stand for more than one piece: 3 rounds of 70
  // must give 210.
  int32_t waiting = 0;
  for (size_t i = before; i < mails.size(); ++i) {
    for (const CSBootyAwardItem& kept : mails[i].AttachData.AwardItem) waiting += kept.AwardItemCnt;
  }
  EXPECT_EQ(waiting, 3 * kKinds);
}

TEST_F(Serving, ChangesArePushedInOrderAndOutlastTheServer) {
  ServedRole ann(server);
  ann.Give("玄铁×3, 钱袋");
  // A copy from before the request, as the role's own data changes with it.
  const CSRoleData before = ann.Role().data;
  ann.TakeCommands();
  EXPECT_EQ(ann.Refusal(CSHorseLevelUpReq{}), "");
  // Changed state goes out first, then what the handler pushed itself, then the answer, and last
  // what was registered as AfterAnswer. The handler's push waits for the changed state although it
  // was made before the payments.
  const std::vector<uint16_t> inOrder = {CSNotifyRoleDataDirty::kCmd, CSNotifyKvAttrData::kCmd,
                                         CSNotifyHorseData::kCmd,     CSHorseSkillData::kCmd,
                                         CSHorseLevelUpRes::kCmd,     CSNotifyHorseIsRiding::kCmd};
  EXPECT_EQ(ann.TakeCommands(inOrder), inOrder);

  const CSRoleData& told = ann.Last<CSNotifyRoleDataDirty>().RoleData;
  EXPECT_EQ(told.BaseData.Gold, 4000u);
  // Level 2 adds (2 - 1) / 2, half of the former health.
  EXPECT_EQ(told.AttrData.MaxHP, before.AttrData.MaxHP * 3 / 2);
  EXPECT_GT(told.BaseData.FightVal, before.BaseData.FightVal);
  // Only changed parts are sent: the equipment is missing, and so is the untouched money bag among
  // the items below.
  EXPECT_FALSE(told.HaveEquipData);
  ASSERT_EQ(told.BagData.ItemData.size(), 1u);
  EXPECT_EQ(told.BagData.ItemData[0].ItemID, kIron);
  // A used-up stack is still sent, with a count of 0, which tells the client that it is gone.
  EXPECT_EQ(told.BagData.ItemData[0].StackCnt, 0u);

  // Exactly the delay of the planned naming, so the name is set and saved before the second server
  // reads the folder.
  server.Step(5);
  Server restarted(ServedRole::Options(folder.Path()));
  ServeMount(restarted);
  ServedRole again(restarted);
  EXPECT_EQ(again.Last<CSNotifyHorseData>().Level, 2u);
  EXPECT_EQ(again.Player().Kept<Stable>().name, "赤兔");
  EXPECT_EQ(again.Player().Shared<Stable>().skills.at(again.Player().Id()).at(0).SkillGID, 8u);
}

TEST_F(Serving, OnlyChangedRolesAreWrittenAndAChangeCutShortIsFinished) {
  ServedRole ann(server);
  ServedRole bob(server, "bob");
  const std::string bobsFile = Format("roles/{0}.json", bob.Role().Base().RoleNO);
  JsonValue journal;
  // Reads the file before it is deleted below. The journal maps a path within the folder to the
  // content that belongs there.
  journal.Set(bobsFile, SaveFolder(folder.Path()).Read(bobsFile));
  Engine::Files::Delete(folder.Path() + "/" + bobsFile);
  ann.Give("玄铁");
  server.Step(1);
  // Had the server written all roles and not just the changed one, the deleted file would be back.
  EXPECT_FALSE(Engine::Files::Exists(folder.Path() + "/" + bobsFile));

  // Leaves the folder as a change cut short would: the journal is there, but the file it speaks of
  // is not. A new server has to finish the writing before it loads the roles.
  Engine::Files::Write(folder.Path() + "/journal.json", AsBytes(journal.Dump()));
  EXPECT_NE(Server(ServedRole::Options(folder.Path())).State<Players>().FindRoleNamed("bob"), nullptr);
}

// Runs until it is killed. Each request moves a coin from one role's file to the other's, and is reported once done.
[[noreturn]] void TradeForEver(const std::string& folder, int reports) {
  // Runs in the forked child, which builds its own server on the folder that the parent reads
  // after the kill.
  Server server(ServedRole::Options(folder));
  ServedRole ann(server);
  ServedRole bob(server, "bob");
  for (;;) {
    // Both roles change within one Act, so the files of both must be saved together or not at all.
    server.Act(ann.Role(), [&](Player& player) {
      player.Pay(CURRENCY_GOLD, 1);
      player.Other(bob.Player().Id()).Grant(CURRENCY_GOLD, 1);
    });
    // Reports only after Act has returned. A coin that was reported must therefore be found in the
    // files, whenever the kill comes.
    if (::write(reports, ".", 1) != 1) ::_exit(1);
  }
}

TEST(Saving, AKillAtAnyMomentLeavesWholeChangesAndLosesNoneThatWasDone) {
  const TempFolder folder;
  int64_t doneCount = 0;
  for (int kill = 0; kill < 12; ++kill) {
    // The child writes to the second end and the parent reads from the first. The parent closes
    // its own copy of the second, or its last reading loop would never see the end of the pipe.
    int reports[2];
    ASSERT_EQ(::pipe(reports), 0);
    const pid_t trader = ::fork();
    ASSERT_GE(trader, 0);
    if (trader == 0) TradeForEver(folder.Path(), reports[1]);
    ::close(reports[1]);
    char report = 0;
    // Waits for the first finished trade, so the kill falls into the trading and not into the
    // start of the server. The pause after it grows by 370 microseconds a round, to hit different
    // moments.
    doneCount += ::read(reports[0], &report, 1);
    ::usleep(kill * 370);
    ::kill(trader, SIGKILL);
    int status = 0;
    ::waitpid(trader, &status, 0);
    // Makes sure that the child was stopped by the kill and didn't end by itself, as it does when
    // a report fails.
    ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL);
    while (::read(reports[0], &report, 1) == 1) ++doneCount;
    ::close(reports[0]);

    Server server(ServedRole::Options(folder.Path()));
    const int64_t annsGold = ServedRole(server).Player().Balance(CURRENCY_GOLD);
    const int64_t bobsGold = ServedRole(server, "bob").Player().Balance(CURRENCY_GOLD);
    // Both roles began with 5000; a half-saved trade would make or lose a coin.
    EXPECT_EQ(annsGold + bobsGold, 2 * 5000);
    // More than was reported is allowed, as the kill can fall between saving and reporting. With
    // 39 reports and 5040 gold, 40 is at least 39, and the next round counts on from 40.
    EXPECT_GE(bobsGold - 5000, doneCount);
    doneCount = bobsGold - 5000;
  }
}

TEST_F(Serving, WhatCouldNotBeSavedOrIsNotServedIsRefused) {
  ServedRole ann(server);
  Serve<CSHorseRideOnReq>(server,
                          [](Player& player, const auto&) { player.Kept<CSHorseSkillData>().SkillList.resize(100); });
  // The handler itself refuses nothing; its hundred skills are more than can be stored, so the
  // request fails as a server fault and the list is empty again.
  EXPECT_EQ(ann.Refusal(CSHorseRideOnReq{}), Reason(Refusal::ServerFault).AsText());
  EXPECT_THAT(ann.Player().Kept<CSHorseSkillData>().SkillList, IsEmpty());

  ann.TakeCommands();
  ann.Try(CSRoleCreateRes{});  // no request at all
  EXPECT_THAT(ann.TakeCommands(), ElementsAre(18006));
  // Both cases leave a note for the maintainer, in the order in which they happened: the first
  // names the field, the second the message that nobody serves.
  EXPECT_THAT(server.Mistakes(), ElementsAre(testing::HasSubstr("SkillList"), "CSRoleCreateRes"));
}

TEST_F(Serving, EveryCurrencyCanBeEarnedAndSpentButNotOverdrawn) {
  ServedRole ann(server);
  for (const ResDef::CurrencyTypeConfig& row : Table<ResDef::CurrencyTypeConfig>()) {
    // Read before the gift, so the balance afterwards is before + 7. For gold that means 5007:
    // paying 5008 is refused, and 5007 leaves 0.
    const int64_t before = ann.Player().Balance(row.CurrencyType);
    const auto pay = [&](int64_t amount) {
      return server.Act(ann.Role(), [&](Player& player) { player.Pay(row.CurrencyType, amount); });
    };
    ann.Give(Format("{0}×7", row.ItemId));
    EXPECT_EQ(pay(before + 8).value().AsText(), row.CurrencyName + "不足");
    // A negative payment would be a way to earn, so it has to be refused.
    EXPECT_TRUE(pay(-1));
    EXPECT_FALSE(pay(before + 7)) << row.CurrencyName;
    EXPECT_EQ(ann.Player().Balance(row.CurrencyType), 0);
  }
}

TEST_F(Serving, GoodsAreUsedAndExperienceRaisesLevels) {
  ServedRole ann(server);
  ann.Give("历练丹×2");
  // A request names the stack in the bag by its ItemGID, while 2003 is the kind of goods.
  const uint32_t gid = FindIn(ann.Role().data.BagData.ItemData, &CSItemData::ItemID, 2003)->ItemGID;
  EXPECT_EQ(ann.Refusal(CSItemUseReq{.ItemGID = gid, .ItemNum = 3}), "物品数量不足");
  // The answer names the stack even when the use is refused.
  EXPECT_EQ(ann.Last<CSItemUseRes>().ItemGID, gid);
  EXPECT_EQ(ann.Refusal(CSItemUseReq{.ItemGID = gid, .ItemNum = 2}), "");

  const CSRoleBaseData& base = ann.Role().Base();
  const auto& levels = Table<ResDef::PlayerExpConfig>();
  // Adds the cost of the levels passed to the experience left over. The sum must equal what two
  // pills give, so nothing gets lost on the way up.
  int64_t gained = base.Exp;
  for (int level = 1; level < base.Level; ++level) gained += levels.Get(level)->Exp;
  EXPECT_EQ(gained, 2 * Table<ResDef::GoodsConfig>().Get(2003)->Func.ArrFuncParam[0]);
  EXPECT_GT(base.Level, 1);
  EXPECT_EQ(ann.Player().Done(Deed::kLevelled), base.Level - 1);
}

TEST_F(Serving, ExperienceIsNotUsedUpAtTheHighestLevel) {
  ServedRole ann(server);
  ann.Give("历练丹×1");
  // The levels begin at 1 without a gap, so the number of rows is also the highest level.
  server.RunGm(ann.Role(), Format("setlevel {0}", Table<ResDef::PlayerExpConfig>().All().size()));
  const uint32_t gid = FindIn(ann.Role().data.BagData.ItemData, &CSItemData::ItemID, 2003)->ItemGID;
  EXPECT_EQ(ann.Refusal(CSItemUseReq{.ItemGID = gid, .ItemNum = 1}), "已达最高等级");
  EXPECT_EQ(ann.Player().CountOf(2003), 1);
}

TEST_F(Serving, StaminaRegrowsAndDaysAndWeeksTurn) {
  int days = 0;
  int weeks = 0;
  ServedRole ann(server);
  OnNewDay(server, [&](Player&) { ++days; });
  OnNewWeek(server, [&](Player&) { ++weeks; });
  // A reference, so the checks below see the current values.
  const CSRoleBaseData& base = ann.Role().Base();
  const uint32_t full = base.Stma;
  EXPECT_EQ(ann.Refusal(CSBuyStmaReq{}), "");
  // Brings the stamina to two below full, whatever the purchase added. If full were 100 and 160
  // were held, 62 would be taken and 98 left.
  server.RunGm(ann.Role(), Format("addmoney 1 -{0}", base.Stma - full + 2));
  // Of the five intervals, two fill the gap and the other three go to the extra stamina.
  ann.Skip(5 * IntParam(ResDef::FuncIdDef::StmaRecoveryInterval) + 1);
  EXPECT_EQ(std::pair(base.Stma, base.ExtraStma), std::pair(full, 3u));

  const uint32_t midnight = ServedRole::kStartTime + 12 * kHour;
  // Stops at the last second of the day, so that the single step below has to turn it.
  ann.Skip(midnight - 1 - server.Now());
  EXPECT_EQ(std::tuple(days, base.DailyBuyStmaCount), std::tuple(0, 1));
  server.Step(1);
  EXPECT_EQ(std::tuple(days, base.DailyBuyStmaCount), std::tuple(1, 0));
  // The clock starts at noon on 2025-12-31, so the first midnight begins a Thursday. Four days
  // later it is Monday, when the week turns; this stops a second before.
  ann.Skip(4 * kDay - 1);
  EXPECT_EQ(weeks, 0);
  EXPECT_EQ(ann.Player().Done(Deed::kSpent, 0, Period::Week), 50);
  server.Step(1);
  EXPECT_EQ(weeks, 1);
  EXPECT_EQ(ann.Player().Done(Deed::kSpent, 0, Period::Week), 0);
  // Skip has the time told and Step does not, so the last time told is one second old.
  EXPECT_EQ(ann.Last<CSNotifySvrTime>().SvrTime, server.Now() - 1);
}

// In the POSIX notation UTC+3 lies three hours behind UTC. Noon on this machine is therefore 23:00
// in the worlds, and a date without a time, meaning midnight, is 11:00.
TEST_F(Serving, TheClockIsSetInThisMachinesZoneForwardsAndBack) {
  ::setenv("TZ", "UTC+3", 1);  // eleven hours behind the worlds
  ServedRole ann(server);
  const auto run = [&](const char* line) { return ann.Ask<CSGMRes>(CSGMReq{line}).msg; };
  server.Act(ann.Role(), [](Player& player) { player.Count(Period::Day, "gifts") = 1; });
  EXPECT_EQ(run("settime 2030-01-31 12:00:00"), "2030-01-31 23:00:00");
  // The count of the day is cleared when the server next steps, not by setting the clock.
  server.Step(1);
  EXPECT_EQ(ann.Player().Count(Period::Day, "gifts"), 0);
  EXPECT_EQ(run("settime 2024-02-29"), "2024-02-29 11:00:00");
  // A signed 32-bit count of seconds ends in January 2038.
  EXPECT_EQ(run("settime 2040-01-01"), "the client can't count that far");
  EXPECT_THAT(run("settime tomorrow"), testing::StartsWith("settime [YEAR"));
  // Still the time set before, so the two refused lines did not touch the clock.
  EXPECT_EQ(run("seetime"), "2024-02-29 11:00:00");
  run("settime");
  EXPECT_NEAR(server.Now(), std::time(nullptr), 600);
}

TEST_F(Serving, GmLinesSayWhatIsWrong) {
  ServedRole ann(server);
  // Two spaces count as one separator, and the line below shows that a missing amount means 1.
  const std::pair<const char*, const char*> cases[] = {{"additem 2004  5", "ok"},
                                                       {"additem 1", "ok"},
                                                       {"additem 77777 1", "there is no such item"},
                                                       {"addmoney 2 x", "argument 2 must be a number"},
                                                       {"setlevel 0", "there is no such level"},
                                                       {"nexthour", "2025-12-31 13:00:00"}};
  for (const auto& [line, answer] : cases) EXPECT_EQ(ann.Ask<CSGMRes>(CSGMReq{line}).msg, answer);
  EXPECT_EQ(ann.Player().CountOf(kIron), 5);
  EXPECT_EQ(ann.Player().CountOf(1), 1);
}

TEST_F(Serving, TheVeteranAndTheComputerRolesGetEveryServicesShare) {
  ServedRole veteran(server, "veteran");
  EXPECT_GE(veteran.Role().Base().Level, 50);
  // Has to serve the mount as well, since that adds to the attributes, and both servers need a
  // veteran before their roles are compared.
  Server other(ServedRole::Options());
  ServeMount(other);
  const ServedRole otherVeteran(other, "veteran");
  const Role& strongest = *ComputerRoles(server).back();
  // The computer roles must come out the same on any server with the same services, down to the
  // last field.
  EXPECT_EQ(ToJson(strongest.data), ToJson(ComputerRoles(other).back()->data));
  EXPECT_GT(strongest.Base().FightVal, ComputerRoles(server).front()->Base().FightVal);
  EXPECT_EQ(veteran.Ask<CSRoleDetailRes>(CSRoleDetailReq{strongest.Base().RoleID}).RoleData.BaseData.RoleName,
            strongest.Base().RoleName);
  EXPECT_THAT(server.Mistakes(), IsEmpty());
}

TEST_F(Serving, WhatAPhonesKeyboardAddsToANameLeadsToNoOtherAccount) {
  Players& players = server.State<Players>();
  for (const char* name : {"anna", "bob", "Bob"}) players.AddAccount(name, "");
  // An exact name wins, so Bob does not lead to bob. Only without one do a capital letter and a
  // trailing space count as the keyboard's, and a name that is nothing but a space stays as it is.
  const std::pair<const char*, const char*> cases[] = {
      {"Anna", "anna"}, {"anna%20", "anna"}, {"Bob", "Bob"}, {"Veteran", "veteran"}, {"%20", " "}};
  for (const auto& [typed, name] : cases) {
    const std::string reply = server.Http().Answer(HttpRequest::For(std::string("/auth?uuid=") + typed))->body;
    const auto uin = static_cast<uint32_t>((*JsonValue::Parse(reply))["uin"].AsInt());
    EXPECT_EQ(players.FindAccount(uin)->name, name) << typed;
  }
}

TEST_F(Serving, AClientOfAnotherBattleVersionIsRefused) {
  ServedRole ann(server);
  const Account& account = *server.State<Players>().FindAccountNamed("ann");
  // The account's own number, time and key are used, so nothing but the battle version, which is
  // left unset, can be the reason for the refusal.
  EXPECT_EQ(ann.Refusal(CSActLoginReq{.Uin = account.uin,
                                      .SvrID = 13,
                                      .AuthTime = static_cast<int32_t>(account.authTime),
                                      .LoginKey = account.loginKey}),
            Reason(Refusal::WrongBattleVersion).AsText());
}

TEST(StandInData, AMistakeNamesItsField) {
  // The path leads from the outside in: field, key of the map, place in the list, field of the
  // entry. The first case depends on UnknownKeys::Refuse.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"skils": {}})", "skils: there is no such field"},
      {R"({"skills": {"7": [{"SkillID": -1}]}})", "skills: 7: [0]: SkillID: -1 does not fit"},
      {R"({"name": 3})", "name: expected a text"}};
  for (const auto& mistake : cases) {
    Stable stable;
    EXPECT_THAT([&] { Stored::Read(ParseRecordText(mistake.first), stable, UnknownKeys::Refuse); },
                testing::ThrowsMessage<GameError>(testing::StartsWith(mistake.second)));
  }
}

}  // namespace
}  // namespace StandIn
