#include "Engine/Frame/Frame.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/LoginRoad.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// Not in order, with an entry that is no object.
constexpr std::string_view kWorlds = R"("world_list": [
    {"world_id": 21, "state": "open|new"}, {"world_id": 11, "state": "open|run|new"}, 7,
    {"world_id": 10, "state": "open|run|hot"}, {"world_id": 1, "state": "open|run"}])";

// Keeps the order of the list, so that the expectations check the sorting as well as the content.
std::vector<int> IdsOf(const WorldDirMgr::Worlds& worlds) {
  std::vector<int> ids;
  for (const WorldInfo* world : worlds) ids.push_back(world->world_id);
  return ids;
}

class ServerDirectory : public LoginRoad {
 protected:
  ServerDirectory() { ReachLoginScreen(); }

  // The answer must be in place before the load asks for it. The waiting window closes after a bad
  // reply as well, so this also serves the failure tests.
  void Load(const std::string& reply) {
    Answer("/directory", reply);
    Directory().LoadDir(Preselect::Yes);
    Await("the reply", [] { return !IsOpen("WaitingUI"); });
  }
  // The worlds are a fragment without braces, so further keys must begin with a comma.
  void LoadWorldsWith(std::string_view moreKeys) { Load("{" + std::string(kWorlds) + std::string(moreKeys) + "}"); }
};

// Of world 1's roles, "high" wins: it beats level 30, "later" only equals its 40, and the level 50
// entry has no name. The role on world 99 is dropped, as that world is not in the list.
TEST_F(ServerDirectory, GroupsAndOrdersTheWorldsAndKeepsTheHighestRoleOfEach) {
  LoadWorldsWith(R"(, "role_world_ids": [
      {"world_id": "1", "level": "30", "role_name": "low"}, {"world_id": "1", "level": "40", "role_name": "high"},
      {"world_id": "1", "level": "40", "role_name": "later"}, {"world_id": "1", "level": "50", "role_name": ""},
      {"world_id": "10", "level": "1", "role_name": "x"}, {"world_id": "99", "level": "1", "role_name": "gone"}])");
  // Index 2, counted from zero, is the bare 7 among the worlds. It is logged and skipped, and the
  // others still load.
  EXPECT_EQ(log->Count("get serverlist[2] failed"), 1);
  ASSERT_EQ(Directory().GetServerAreaList().size(), 3u);
  // Worlds 1 and 10 share the first area, while 11 and 21 fall into two others. Within an area the
  // ids rise, but the recommended worlds and those with roles come highest first.
  EXPECT_THAT(IdsOf(Directory().GetSvrAreaData(1)->m_listServer), ElementsAre(1, 10));
  EXPECT_THAT(IdsOf(Directory().GetAllRecommendSvrInfo()), ElementsAre(21, 11));
  EXPECT_THAT(IdsOf(Directory().GetAllHaveRoleDataSvrInfo()), ElementsAre(10, 1));
  EXPECT_EQ(Directory().GetLastOpenWorldInfo()->world_id, 21);

  // A reply without the role key keeps the roles known from the load before; the next test shows
  // that an empty role list does not.
  LoadWorldsWith("");
  EXPECT_EQ(Directory().GetAccoundSvrLoginInfo(1)->m_playerName, "high");
}

TEST_F(ServerDirectory, PreselectsWhereThePlayerWasOrElseTheFirstNewWorld) {
  const std::string role = R"(, "role_world_ids": [{"world_id": "1", "level": "1", "role_name": "x"}])";
  const std::string visit = R"(, "last_vist_worlds": ["10", "1"])";
  // A reference into the saved data, so each assignment below is what the directory finds at its
  // next load.
  int& lastEntered = ClientSaveData::Instance().GetSaveData<LoginSaveData>().m_lastLoginSvrId;

  lastEntered = 99;
  LoadWorldsWith(role + visit);
  // World 21 is new as well, but its state lacks "run", so 11 is chosen. The visits to 10 and 1 do
  // not count here.
  EXPECT_EQ(Directory().SelectWorldId(), 11) << "a running new world, as the one last entered is gone";
  lastEntered = 1;
  LoadWorldsWith(role + visit);
  // The saved world is listed and the account has a role there, so it goes before the first
  // visited world, 10.
  EXPECT_EQ(Directory().SelectWorldId(), 1);
  lastEntered = LoginSaveData::kNoServer;
  LoadWorldsWith(role + visit);
  // With no world saved on the device, the first of the visited worlds decides.
  EXPECT_EQ(Directory().SelectWorldId(), 10);

  lastEntered = 1;
  LoadWorldsWith(R"(, "role_world_ids": [])");
  EXPECT_EQ(Directory().SelectWorldId(), 11) << "the device's last world belongs to another account";
  LoadWorldsWith(visit);
  EXPECT_EQ(Directory().SelectWorldId(), 10);
  // Neither world has a state, so there is no new or running one to prefer, and still one is
  // selected.
  Load(R"({"world_list": [{"world_id": 3}, {"world_id": 2}]})");
  EXPECT_EQ(Directory().SelectWorldId(), 3);
}

TEST_F(ServerDirectory, ABadReplyChangesNothingAndOffersToTryAgain) {
  LoadWorldsWith("");
  // The replies fail at different depths: no JSON, no list, a list of the wrong type, and wrong
  // values inside entries. The last two hold a valid but empty world list, so world 11 would be
  // gone if the list were taken over before the other keys had been read.
  for (const char* reply : {"", "<html>", "{}", R"({"world_list": 5})", R"({"world_list": [{"world_id": "1"}]})",
                            R"({"world_list": [], "last_vist_worlds": ["first"]})",
                            R"({"world_list": [], "role_world_ids": [{"world_id": "1", "level": "high"}]})"}) {
    SCOPED_TRACE(reply);
    Load(reply);
    EXPECT_EQ(DialogText(), Text(TextDefine::ID_LABEL_DIR_FAILED));
    EXPECT_NE(Directory().GetWorldInfo(11), nullptr);
    // Closed in each round, so that the next round's dialog can only come from its own reply.
    Tap(kDialog, "bkg/plaque/m_btnClose");
  }

  Load("");
  // The good answer is set before the tap, because confirming the dialog sends the request again.
  Answer("/directory", R"({"world_list": [{"world_id": 5}]})");
  Tap(kDialog, "bkg/m_btnComfirm");
  Await("the second try", [] { return Directory().SelectWorldId() == 5; });
}

// Signs in while the directory answers with nothing, so the login screen is reached without a
// world. The dialog about the failure has to be closed before the announcement beneath can be
// tapped.
TEST_F(ServerDirectory, WorldsThatNeverCameAreThereAfterTheNextRefresh) {
  Answer("/directory", "");
  LoginSys::Instance().SetFirstOpenUserPrivacy(false);
  ILoginUI::SetAgreeUserPrivacy(true);
  SignIn("ann", "secret");
  Tap(kDialog, "bkg/plaque/m_btnClose");
  Tap(kLogin, "Notify/m_btnKnow");
  // A good answer is ready from here on, but the start button does not fetch it; the large time
  // step below does, with no further tap.
  Answer("/directory", R"({"world_list": [{"world_id": 5}]})");
  TapStart();
  client.RunFor(0.5);
  EXPECT_EQ(Directory().SelectedWorld(), nullptr) << "without a world the start button does nothing";
  Frame::Step(121);
  Await("a world", [] { return Directory().SelectWorldId() == 5; });
}

// The checks rank the flags: without "open" a world is refused as not open, and without "run" as
// under maintenance. For the text "new" goes before "hot", though the icon still shows the
// crowding. Flags are compared as whole words, so "renewed" does not count as "new".
TEST_F(ServerDirectory, AWorldsStateGivesItsTextIconAndRefusal) {
  struct Case {
    const char* state;
    TextId text;
    const char* icon;
    std::string refusal;
  };
  const std::string notOpen = Text(TextDefine::ID_TIPS_SVR_STATE_NOT_OPEN);
  const Case cases[] = {
      {"hot", TextDefine::ID_LABEL_SVR_STATE_NOT_OPEN, "log_weihu", notOpen},
      {"run", TextDefine::ID_LABEL_SVR_STATE_NOT_OPEN, "log_liuchang", notOpen},
      {"open|hot", TextDefine::ID_LABEL_SVR_STATE_MAINTENANCE, "log_yongji",
       Text(TextDefine::ID_TIPS_SVR_STATE_MAINTENANCE)},
      {"open|run|new|hot", TextDefine::ID_LABEL_SVR_STATE_NEW, "log_yongji", ""},
      {"open|run|hot", TextDefine::ID_LABEL_SVR_STATE_HOT, "log_yongji", ""},
      {"open|run|renewed", TextDefine::ID_LABEL_SVR_STATE_NORMAL, "log_liuchang", ""},
  };
  for (const Case& expected : cases) {
    SCOPED_TRACE(expected.state);
    const WorldInfo world = {.state = WorldInfo::ParseState(expected.state)};
    // CanEnter fills this in when it refuses, so it starts empty for each case and must stay empty
    // for a world that can be entered.
    std::string refusal;
    EXPECT_EQ(world.CanEnter(refusal), expected.refusal.empty());
    EXPECT_EQ(refusal, expected.refusal);
    EXPECT_EQ(world.StateText(), Text(expected.text));
    EXPECT_EQ(world.StateIconName(), expected.icon);
  }
}

TEST_F(ServerDirectory, TheSelectorScrollsToTheSelectedWorldAndFollowsAReload) {
  constexpr const char* kSelector = "ServerSelectorUI";
  ReachStartButton();
  // Selected before the window opens, since the test is about where the list stands on opening.
  Directory().SetSelectWorldId(10);
  Tap(kLogin, "m_btnSelectSrv");
  client.RunFor(0.2);
  const UIWindow& selector = *UISys::Mgr().GetUIWindowByType(kSelector);
  const auto& scroll = *selector.FindChildComponent<ScrollView>("AllSvrNode/SvrListNode/m_scrollSvr");
  // Without this the next check would prove nothing, as a list that fits its window has a range
  // and an offset of 0.
  EXPECT_GT(scroll.ScrollRange(Axis::Vertical), 0);
  EXPECT_FLOAT_EQ(scroll.Scrolled(Axis::Vertical), scroll.ScrollRange(Axis::Vertical));

  Tap(kSelector, "m_btnRecommendSvr");
  // Loads anew while the selector is open, now with a role on world 1, and the open page has to
  // show it.
  LoadWorldsWith(R"(, "role_world_ids": [{"world_id": "1", "level": "42", "role_name": "x"}])");
  client.RunFor(0.1);
  // Looked up only after the reload has had time to reach the window, so it is an entry of the new
  // list.
  SceneObject& entry = *selector.FindChild("RecommendSvrNode/Scroll View/Viewport/m_rectReSvrList")->Children()[1];
  EXPECT_EQ(TextHandle(entry.Find("m_rectLevelLayout/m_textHeroLv")).text(), "42");
  EXPECT_EQ(Engine::Tap(entry), "");
  EXPECT_EQ(Directory().SelectWorldId(), 1);
}

}  // namespace
}  // namespace TzGame
