// What the server says is done is on the disk, whatever becomes of disk and files, and a later release can use it.
#include <gmock/gmock.h>

#include <filesystem>

#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/CustomBagMessages.h"
#include "GameProto/net/FriendMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "GameProto/net/SessionMessages.h"
#include "GameProto/net/TeamMessages.h"
#include "Support/FullDisk.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/TempFolder.h"
#include "standin/Players.h"
#include "standin/SaveFolder.h"
#include "standin/services/RoleCreationService.h"
#include "standin/services/level/ChapterRun.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/Friends.h"

namespace StandIn {
namespace {

// Fixture with a server that saves into a folder of its own. The folder is declared first, so it
// is built before the server and removed after it.
struct SavedServer : testing::Test {
  // Asks for an account over HTTP, which makes one for a new name, and gives back the raw answer.
  std::string Register(const std::string& name) {
    return server->Http().Answer(HttpRequest::For("/auth?uuid=" + name))->body;
  }
  // emplace() destroys the old server before it builds the new one from the folder. Roles and
  // references that belong to the old one must not be used afterwards.
  void Restart() { server.emplace(ServedRole::Options(folder.Path())); }

  TempFolder folder;
  std::optional<Server> server{ServedRole::Options(folder.Path())};
};

TEST_F(SavedServer, OnAFullDiskEachChangeIsRefusedWithItsReasonAndUndone) {
  constexpr const char* kReason = "服务器暂时无法存档，请稍后再试";
  {
    ServedRole(*server, "cleo");
    ServedRole ann(*server);
    const int64_t diamonds = ann.Player().Balance(ResDef::CurrencyType::CURRENCY_DIAMOND);
    {
      server->Step(2);  // so that the next login has something to keep
      // The disk is full until the end of this block. Three ways of writing are tried: a purchase,
      // a new account and a login.
      const FullDisk full;
      EXPECT_EQ(ann.Refusal(net::CSBuyStmaReq{}), kReason);
      // Over HTTP the failure is told by a code and not by the text of the reason.
      EXPECT_THAT(Register("bob"), testing::HasSubstr("\"ret\":3"));
      EXPECT_THAT([this] { ServedRole(*server, "cleo"); },
                  testing::ThrowsMessage<GameError>(testing::HasSubstr(kReason)));
    }
    // The purchase had already been paid in memory when saving failed, so the balance must be back
    // where it was.
    EXPECT_EQ(ann.Player().Balance(ResDef::CurrencyType::CURRENCY_DIAMOND), diamonds);
    EXPECT_EQ(server->State<Players>().FindAccountNamed("bob"), nullptr);
    EXPECT_EQ(ann.Refusal(net::CSBuyStmaReq{}), "");
  }
  Restart();
  // Exactly 1: the refused purchase has left no trace on the disk, and the accepted one has.
  EXPECT_EQ(ServedRole(*server).Role().Base().DailyBuyStmaCount, 1);
  EXPECT_THAT(server->Mistakes(), testing::IsEmpty());
}

TEST_F(SavedServer, WhoClosesHisClientWasLastSeenThen) {
  const auto lastSeen = [](Server& on) {
    return ShowDataOf({on, *on.State<Players>().FindRoleNamed("ann")}).LastLogoutTime;
  };
  {
    ServedRole ann(*server);
    ann.Skip(kHour);
    // A second server on the same folder knows only what is on the disk, just as after a crash of
    // the first, which is still running.
    Server afterACrash(ServedRole::Options(folder.Path()));
    EXPECT_EQ(lastSeen(afterACrash), ServedRole::kStartTime) << "no line has ended yet";
  }
  // Another hour passes after ann has closed her line, so that the time of closing can be told
  // from the present time.
  server->Skip(kHour);
  EXPECT_EQ(lastSeen(*server), ServedRole::kStartTime + kHour);
  Restart();
  EXPECT_EQ(lastSeen(*server), ServedRole::kStartTime + kHour);
}

TEST_F(SavedServer, AnAccountOrARoleThatFindsNoRoomIsAsIfNeverMade) {
  Register("cleo");
  const Account& account = *server->State<Players>().FindAccountNamed("cleo");
  {
    const FullDisk full;
    EXPECT_THROW(CreateRole(*server, account.uin, 13, "cleo", 1), Reason);
  }
  // The name must be free again, or the second attempt with the same name would fail.
  EXPECT_EQ(server->State<Players>().FindRoleNamed("cleo"), nullptr);
  EXPECT_EQ(CreateRole(*server, account.uin, 13, "cleo", 1).Base().RoleName, "cleo");
}

TEST_F(SavedServer, AChangeWhoseFilesFindNoRoomStaysInTheJournal) {
  // Builds a change for one file or two; with 0 for b, b.json is not part of the change at all.
  const auto numbers = [](int a, int b) {
    JsonValue files;
    files.Set("a.json", a);
    if (b != 0) files.Set("b.json", b);
    return files;
  };
  // A folder with something in it stands where b.json would be written, so that file cannot be
  // written while a.json can.
  const std::string obstacle = folder.Path("b.json.writing/x");
  std::filesystem::create_directories(obstacle);
  SaveFolder saves(folder.Path());
  saves.Write(numbers(1, 1));
  // A newer change to a.json alone, while the older one still waits for its b.json.
  saves.Write(numbers(2, 0));
  std::filesystem::remove_all(folder.Path("b.json.writing"));

  // Opening the folder again completes what the journal holds. The old change still has to bring
  // b.json to 1 but must not set a.json back from 2 to 1.
  const SaveFolder again(folder.Path());
  EXPECT_EQ(again.Read("a.json"), JsonValue(2));
  EXPECT_EQ(again.Read("b.json"), JsonValue(1));
}

TEST_F(SavedServer, WithoutTheListOfAccountsNobodyGetsAnothersRole) {
  ServedRole(*server).Give("玄铁");
  std::filesystem::remove(folder.Path("players.json"));
  Restart();
  // Eve is the first to log in after the list is gone. She must get a new role and not the one
  // whose file is still there, which can still be found under its name.
  const ServedRole eve(*server, "eve");
  EXPECT_EQ(eve.Role().Base().RoleName, "eve");
  EXPECT_NE(server->State<Players>().FindRoleNamed("ann"), nullptr);
}

TEST_F(SavedServer, WhoseFileIsTakenOutIsForgottenByThoseWhoKnewHim) {
  constexpr net::ChapterInfo kElite{1, 2};
  std::string benFile;
  {
    ServedRole ann(*server);
    ServedRole ben(*server, "ben");
    const uint64_t cleoId = ServedRole(*server, "cleo").Player().Id();
    const uint64_t annId = ann.Player().Id();
    const uint64_t benId = ben.Player().Id();
    for (const ServedRole* role : {&ann, &ben}) server->RunGm(role->Role(), "finchapter 3");
    ASSERT_EQ(ben.Refusal(net::CSInviteFriendBattleReq{.RoleID = annId, .Chapter = kElite}), "");
    ASSERT_EQ(ann.Refusal(net::CSAccpetInviteBattleReq{.RoleID = benId, .Chapter = kElite}), "");
    // Puts ben's id into each place that can refer to another player: friends, gifts, the team of
    // a running chapter and its damage.
    server->Act(ann.Role(), [&](Player& player) {
      player.Kept<FriendBook>() = {.friends = {benId, cleoId}, .gifts = {{benId, 1}}};
      player.Kept<ChapterRun>() = {.chapter = kElite, .team = {annId, benId}, .damageOf = {{benId, 5}}};
    });
    benFile = Format("roles/{0}.json", ben.Role().Base().RoleNO);
  }
  // The result is asserted because remove() merely returns false when the name of the file is
  // wrong, and the test would then prove nothing.
  ASSERT_TRUE(std::filesystem::remove(folder.Path(benFile)));
  Restart();
  ServedRole ann(*server);
  const auto& friends = ann.Last<net::CSFriendDataRes>().FriendData;
  // Cleo is left as the only friend, so just the missing player is dropped. The chapter begun with
  // ben can still be finished.
  ASSERT_EQ(friends.size(), 1u);
  EXPECT_EQ(friends[0].RoleBaseData.RoleName, "cleo");
  EXPECT_EQ(ann.Refusal(net::CSFinChapterReq{}), "");
  EXPECT_THAT(server->Mistakes(), testing::IsEmpty());
}

// An earlier release asked for more, or offered something else.
struct OlderSaves : testing::Test {
  // As if it had been saved with another number.
  void Rewrite(const std::string& number, const std::string& earlier) {
    // The client is a temporary that logs out at once; the data belongs to the server and stays.
    Store& kept = ServedRole(server).Role().kept;
    const std::string now = kept.ToJson().Dump();
    // Makes sure that the number is there. Each occurrence is replaced, so a test has to pick one
    // that appears nowhere else.
    ASSERT_NE(now.find(number), now.npos);
    kept.Load(ParseRecordText(ReplaceAll(now, number, earlier)));
  }

  Server server{ServedRole::Options()};
};

TEST_F(OlderSaves, WhoHasPractisedMoreThanHisRealmTakesRises) {
  {
    ServedRole role{server};
    server.RunGm(role.Role(), "setlevel 20");
    server.RunGm(role.Role(), "setrealm 14 127999");
    server.RunGm(role.Role(), "addmoney 6 100000");
  }
  // The realm takes 128000: the save was one short of it. With 140000 the next login lifts her
  // from 14 to 15 and keeps the 12000 left over.
  Rewrite("127999", "140000");
  ServedRole role{server};
  EXPECT_EQ(role.Last<net::CSJingJieDataNotify>().Level, 15u);
  EXPECT_EQ(role.Last<net::CSJingJieDataNotify>().Exp, 12'000u);
  EXPECT_EQ(role.Refusal(net::CSJingJiePracticeReq{1}), "");
}

TEST_F(OlderSaves, AChoiceThatIsNoLongerOfferedIsMadeAnewBeforeAPackIsSold) {
  {
    ServedRole role{server};
    for (const auto& [box, content] : {std::pair(2, 4120221), {3, 4120232}}) {
      ASSERT_EQ(
          role.Refusal(net::CSChangeCustomBagReq{41202, static_cast<uint32_t>(box), 1, static_cast<uint32_t>(content)}),
          "");
    }
  }
  // The choice for box 3 becomes one that the pack does not offer. At the next login it is
  // dropped, and the choice for box 2 stays.
  Rewrite("4120232", "4120239");
  ServedRole role{server};
  EXPECT_EQ(role.Last<net::CSCustomBagDataRes>().BuyBagData[0].OptBoxData.size(), 1u);
  // The pack cannot be sold while a box is without a choice; once box 3 is filled again, the same
  // charge goes through.
  EXPECT_EQ(server.RunGm(role.Role(), "charge 41202"), "请先选好每一格的奖励");
  EXPECT_EQ(role.Refusal(net::CSChangeCustomBagReq{41202, 3, 1, 4120231}), "");
  server.RunGm(role.Role(), "charge 41202");
  EXPECT_EQ(role.Last<net::CSNotifyCustomBagBuySuccAward>().BootyAwardList.AwardItem.size(), 3u);
}

}  // namespace
}  // namespace StandIn
