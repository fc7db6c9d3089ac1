// The road from the login screen into the game and out again.
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/login/LoginRoad.h"

#include "Engine/Frame/Input.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/mainui/home/ChangeNameUI.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSGMReq.h"
#include "GameProto/net/CSRoleCreateReq.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/texts/LoginTexts.h"
#include "GameProto/texts/MainUiTexts.h"
#include "Support/startup/play/ShownNodes.h"
#include "standin/Login.h"
#include "standin/play/Hooks.h"
#include "standin/play/Player.h"
#include "standin/services/DirectoryService.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

constexpr const char* kSelector = "ServerSelectorUI";
constexpr const char* kWorldName = "m_btnSelectSrv/m_textSrvName";
constexpr const char* kNameInput = "m_rectContainer/m_inputName";
constexpr const char* kCommit = "m_rectContainer/m_btnCommit";
constexpr const char* kConfirm = "bkg/m_btnComfirm";

// Empty when no page is open, which the tests use to see that one has closed.
std::string ShownPage() {
  return ObjectHandle(SceneObject::FindInScene("TextWebView")).find<TextHandle>("Page/Viewport/Content/Text").text();
}

std::string NameAtHome() { return ShownNodes::TextOn(*ShownNodes::FindAll("m_itemRoleNode/m_textName").at(0)); }

// A list's entries are copies of its first child.
std::string TapEntry(std::string_view list, size_t index) {
  // Entry 0 is therefore child 1. Returns the obstacle as Engine::Tap does, empty when the tap has
  // arrived.
  return Engine::Tap(*UISys::Mgr().GetUIWindowByType(kSelector)->FindChild(list)->Children()[index + 1]);
}

TEST_F(LoginRoad, ANewcomerReachesTheRolesDataByTappingAlone) {
  // Boots directly and skips ReachLoginScreen, so nothing is agreed to or prepared in the player's
  // place. No name is typed either: the player comes in as a guest.
  ASSERT_TRUE(client.Boot());
  Tap(kLogin, "SwitchActFrame/m_btnLogin");
  Await("the terms", [] { return Contains(ShownPage(), "请阅读以下内容"); });
  Tap("UserPrivacyUI", "bottomNode/m_btnAgree");
  Await("the announcement", [] { return Contains(ShownPage(), "各位少侠"); });
  Tap(kLogin, "Notify/m_btnKnow");
  EXPECT_EQ(ShownPage(), "");
  EXPECT_EQ(TextAt(kLogin, kWorldName), "13区 云起青崖");

  Tap(kLogin, "m_btnSelectSrv");
  // Gives the selector time to fill its lists before a child is picked by index.
  client.RunFor(0.2);
  EXPECT_EQ(TapEntry("AllSvrNode/LeftNode/m_scrollLeft/Viewport/m_rectRootLeft", 0), "");
  client.RunFor(0.2);
  EXPECT_EQ(TapEntry("AllSvrNode/SvrListNode/m_scrollSvr/Viewport/m_rectSvrList", 2), "");
  EXPECT_EQ(TextAt(kLogin, kWorldName), "3区 松风听剑");
  TapStart();

  Tap(kCreation, "m_rectContainer/m_groupBodyType/m_toggleFemale");
  Tap(kCreation, kCommit);
  AwaitWindow(kHome);
  const StandIn::Role& stored = client.Server().State<StandIn::Players>().Roles().at(0);
  EXPECT_EQ(stored.Base().BodyType, static_cast<int>(ResDef::RoleBodyType::ROLE_BODY_FEMALE));
  EXPECT_EQ(NameAtHome(), stored.Base().RoleName);
  // World 3 was tapped, while 13 was the one offered: the choice has to carry through to the role.
  EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->WorldID(), 3u);
  EXPECT_FALSE(IsOpen(kLogin) || IsOpen(kCreation));
}

TEST_F(LoginRoad, TheChosenBodyBringsANameOfItsOwn) {
  ReachRoleCreation();
  const auto nameAfter = [this](const std::string& path) {
    Tap(kCreation, "m_rectContainer/" + path);
    client.RunFor(0.5);
    return TextAt(kCreation, std::string(kNameInput) + "/Text");
  };
  const std::string first = nameAfter("m_btnRandomName");
  EXPECT_NE(nameAfter("m_groupBodyType/m_toggleFemale"), first);
  // Even a name typed by hand gives way when the body changes.
  Type(kCreation, kNameInput, "Ann");
  EXPECT_NE(nameAfter("m_groupBodyType/m_toggleMale"), "Ann");
}

TEST_F(LoginRoad, AfterLoggingOutThePlayerComesBackToTheSameRoleAndWorld) {
  ReachStartButton();
  // Differs from the world offered by default, so finding it selected again later means that it
  // was remembered.
  Directory().SetSelectWorldId(5);
  ReachGame();
  const std::string name = NameAtHome();

  Auth().OnPlatformLogout();
  AwaitWindow(kLogin);
  // Leaves time for an automatic sign-in with the stored account, which must not follow a logout.
  client.RunFor(1);
  EXPECT_EQ(DataCenterSys::Instance().CurPlayerData(), nullptr);
  EXPECT_FALSE(Auth().IsAuthSuccess()) << "the screen has signed in again by itself";
  EXPECT_FALSE(IsOpen(kDialog) || IsOpen(kHome));

  Tap(kLogin, "SwitchActFrame/m_btnLogin");  // with the stored name and password
  Tap(kLogin, "Notify/m_btnKnow");
  EXPECT_EQ(Directory().SelectWorldId(), 5);
  TapStart();
  AwaitWindow(kHome);
  EXPECT_EQ(NameAtHome(), name);
  // Counted over both logins: the second one found the role and created none.
  EXPECT_EQ(Game().RequestCount(net::CSRoleCreateReq::kCmd), 1);
}

TEST_F(LoginRoad, TheHostHearsOfEveryStepInOrder) {
  ReachRoleCreation();
  Type(kCreation, kNameInput, "Ann");
  // The creation window is already open, so the road goes straight to the commit and keeps the
  // typed name.
  ReachGame();
  const PlayerData& role = *DataCenterSys::Instance().CurPlayerData();
  const std::string id = ToText(role.roleid());
  const std::string time = ToText(role.CreateTime());
  std::erase_if(host->messages,
                [](const std::string& line) { return line.starts_with("5:") || line.starts_with("10:"); });
  EXPECT_THAT(host->messages, ElementsAre("34:", StartsWith("20:{"), "35:", "1:13", "2:13区 云起青崖", "1:13",
                                          "2:13区 云起青崖", "4:Ann", "15:" + time, "3:" + id, "11:", "4:Ann",
                                          "3:" + id, "17:http://127.0.0.1:18080/pay", "12:" + time));
}

TEST_F(LoginRoad, WhoRefusesTheTermsCanStartOnlyAfterTickingTheBox) {
  ReachLoginScreen();
  SignIn("ann", "secret");
  Tap("UserPrivacyUI", "m_btnClose");
  Tap(kLogin, "Notify/m_btnKnow");
  // A refusal also counts as an answer: the terms do not open by themselves again, but the box
  // stays unticked.
  EXPECT_FALSE(LoginSys::Instance().IsFirstOpenUserPrivacy());
  TapStart();
  AwaitTip(Text(TextDefine::ID_TIPS_AGREE_USER_AND_PRIVACY_AGREEMENT));
  // The start was stopped in the client; the server has not even seen a session.
  EXPECT_THAT(Game().Sessions(), IsEmpty());

  Tap(kLogin, "userPrivcy/layout/UsePrivcyNode/Toggle/m_toggleUserPrivacy");
  EXPECT_TRUE(LoginSys::Instance().IsAgreeUserPrivacy());
  TapStart();
  AwaitWindow(kCreation);
}

TEST_F(LoginRoad, ANewcomersPageLiesInFrontOfTheLoadingScreenAndARefusedOneIsPassedOver) {
  std::string url;
  // The hook holds a reference to url and reads it at each login, so the address can be set or
  // changed after the hook is registered. Clearing IsFinGuide undoes what the fixture does to new
  // roles and sends this one into the first battle.
  StandIn::BeforeLogin(client.Server(), [&url](StandIn::Player& role) {
    role.Base().IsFinGuide = 0;
    role.Data().HaveH5GameData = 1;
    role.Data().H5GameData.Url = url;
  });
  url = client.Server().Http().Address() + "/vip";
  ReachRoleCreation();
  Tap(kCreation, kCommit);
  Await("the page", [] { return !ShownPage().empty(); });
  EXPECT_TRUE(IsOpen("LoadingUI"));
  // The page has to be closed before the battle shows, and the tap only arrives if the loading
  // screen lies behind it.
  EXPECT_EQ(Engine::Tap(*ObjectHandle(SceneObject::FindInScene("TextWebView")).find("Game/Close")), "");
  AwaitWindow("BattleMainUI");

  // An address that is not a web page. The second login must reach the battle although nobody
  // closes a page.
  url = "file:///etc/hostname";
  Auth().OnPlatformLogout();
  AwaitWindow(kLogin);
  client.RunFor(1);
  ReachStartButton();
  TapStart();
  AwaitWindow("BattleMainUI");
}

TEST_F(LoginRoad, AWorldThatCannotBeEnteredSaysWhy) {
  // Worlds count from 1 and the vector from 0, so this is world 2. Without "open" in its state the
  // client turns the player away by itself.
  client.Server().State<StandIn::Worlds>().all[1].state = "run";
  ReachStartButton();
  const auto start = [this](int worldId) {
    Directory().SetSelectWorldId(worldId);
    TapStart();
  };
  start(4);
  AwaitTip("例行维护中，请稍后再来");
  // The reason for the maintenance comes from a service of its own. If that reply is no JSON or
  // holds the wrong kind, the general text stands in.
  for (const char* garbled : {"<html>", R"({"stop_reason": 5})"}) {
    Answer("/directory/stop-reason", garbled);
    start(4);
    AwaitTip(Text(TextDefine::ID_TEXT_SELECT_SERVER_DOWN));
  }
  start(2);
  AwaitTip(Text(TextDefine::ID_TIPS_SVR_STATE_NOT_OPEN));

  start(1);  // takes no newcomers
  // Declining selects the new world instead, without having contacted the game server.
  Tap(kTwoButtonDialog, "bkg/BtnGrid/Cancel");
  EXPECT_EQ(Directory().SelectWorldId(), kNewWorld);
  EXPECT_THAT(Game().Sessions(), IsEmpty());

  // The client still works with the directory it loaded earlier and lets the player start, so this
  // time the refusal comes from the server.
  client.Server().State<StandIn::Worlds>().all[kNewWorld - 1].state = "open";  // since the directory was loaded
  TapStart();
  AwaitTip(Text(static_cast<int>(StandIn::Refusal::WorldClosed)));
}

TEST_F(LoginRoad, ARefusedLoginChangesNothingAndWhoseOwnHasLapsedSwitchesTheAccount) {
  ReachStartButton();
  // The client keeps its key but the server no longer knows it, so the login is refused although
  // the account looks signed in.
  client.Server().State<StandIn::Players>().FindAccountNamed("ann")->loginKey.clear();  // as a restart does
  TapStart();
  AwaitTip(Text(static_cast<int>(StandIn::Refusal::NotLoggedIn)));
  client.RunFor(1);
  EXPECT_TRUE(Auth().IsAuthSuccess());
  Tap(kLogin, "safe/m_btnSwitchAccount");
  // Signing in again fetches a new key, and with that the same start succeeds.
  Tap(kLogin, "SwitchActFrame/m_btnLogin");
  Tap(kLogin, "Notify/m_btnKnow");
  TapStart();
  AwaitWindow(kCreation);
}

TEST_F(LoginRoad, AGrayWorldOffersItsVersionAndTheOthersTheWayBack) {
  // World 2 is the gray one and world 1 an ordinary one; both are open, so only this difference
  // decides which dialog appears.
  Answer("/directory", R"({"world_list": [{"world_id": 1, "state": "open|run"}, {"world_id": 2, "state": "open|run"}],
      "gray_world": [2], "gray_update": {"update": 1, "asseturl": "http://gray"}, "ban_enter_other": 1})");
  ReachStartButton();
  Directory().SetSelectWorldId(1);
  TapStart();
  EXPECT_EQ(DialogText(), Text(TextDefine::ID_TIPS_GRAY_UPDATE_OLD_CONTENT));
  // Closing the dialog must leave the start parameters untouched.
  Tap(kDialog, "bkg/plaque/m_btnClose");
  EXPECT_FALSE(ZephStartParamData::fromGrayUpdate);

  Directory().SetSelectWorldId(2);
  TapStart();
  EXPECT_EQ(DialogText(), Text(TextDefine::ID_TIPS_GRAY_UPDATE_CONTENT));
  Tap(kDialog, kConfirm);
  // Confirming stores the asset address from the directory for the restart and closes the login
  // screen.
  EXPECT_TRUE(ZephStartParamData::fromGrayUpdate);
  EXPECT_EQ(ZephStartParamData::grayVerInfo.m_assetUrl, "http://gray");
  EXPECT_FALSE(IsOpen(kLogin));
}

TEST_F(LoginRoad, ANameThatIsEmptyTooLongOrTakenCreatesNoRole) {
  net::CSRoleData other;
  other.BaseData.RoleName = "Bob";
  client.Server().State<StandIn::Players>().AddRole(1, other);
  ReachRoleCreation();
  // The second name consists of characters that look blank but are not empty, so it passes the
  // client. The third is one letter longer than the seven characters accepted at the end.
  const std::pair<std::string, TextId> cases[] = {{"", TextDefine::ID_TIPS_PLS_ENTER_NAME},
                                                  {"　\u3164\u2800", static_cast<int>(StandIn::Refusal::NameMalformed)},
                                                  {"一二三四五六七a", TextDefine::ID_TIPS_EXCEED_MAX_ROLE_NAME_LEN},
                                                  {"1234567890123?", TextDefine::ID_TIPS_EXCEED_MAX_ROLE_NAME_LEN},
                                                  {"Bob", static_cast<int>(StandIn::Refusal::NameTaken)}};
  for (const auto& [name, tip] : cases) {
    Type(kCreation, kNameInput, name);
    Tap(kCreation, kCommit);
    AwaitTip(Text(tip));
  }
  // Only the blank-looking name and the taken one got as far as the server; the others were
  // stopped in the client.
  EXPECT_EQ(Game().RequestCount(net::CSRoleCreateReq::kCmd), 2);
  Type(kCreation, kNameInput, "一二三四五六七");
  ReachGame();
}

TEST_F(LoginRoad, AKickedPlayerIsToldWhyAndConfirmingQuits) {
  const std::pair<std::string, std::string> cases[] = {
      {"/kick?reason=3", "（代码3）"}, {"/kick?text=Closing", "Closing"}, {"/kick", "你已与服务器断开连接"}};
  ReachGame();
  for (const auto& [request, text] : cases) {
    // Calls the server's own handler directly, in place of a request from outside.
    client.Server().Http().Answer(StandIn::HttpRequest::For(request));
    EXPECT_THAT(DialogText(), HasSubstr(text));
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData(), nullptr);
    Tap(kDialog, kConfirm);
    // Quitting is only recorded, so the client runs on. The flag is reset for the next round.
    EXPECT_TRUE(std::exchange(platform->hasQuit, false));

    ReachStartButton();
    TapStart();
    // The role exists by now, so the start leads home and not to role creation, where ReachGame
    // would wait in vain.
    AwaitWindow(kHome);
  }
}

TEST_F(LoginRoad, TheBackKeyClosesAWindowAndThenAsksToQuit) {
  ReachStartButton();
  Tap(kLogin, "userPrivcy/layout/UsePrivcyNode/TextYinsi/m_btnYinsi");
  Await("the terms", [] { return Contains(ShownPage(), "请阅读以下内容"); });
  SDKCallback::OnBackBtnClick();
  EXPECT_FALSE(IsOpen("UserPrivacyUI"));
  EXPECT_EQ(ShownPage(), "");

  Tap(kLogin, "safe/m_btnNotify");
  Await("the announcement", [] { return Contains(ShownPage(), "各位少侠"); });
  // The announcement is part of the login screen and no window that the key could close, so the
  // question comes up at once.
  SDKCallback::OnBackBtnClick();
  Tap(kDialog, kConfirm);  // which lies over the page
  EXPECT_TRUE(std::exchange(platform->hasQuit, false));
  Tap(kLogin, "Notify/m_btnKnow");

  ReachRoleCreation();
  SDKCallback::OnBackBtnClick();
  EXPECT_TRUE(IsOpen(kCreation));
  EXPECT_EQ(DialogText(), Text(TextDefine::ID_LABEL_LOGIN_EXIT_GAME));
  Tap(kDialog, kConfirm);
  // With a session open, quitting first logs out at the server; on the login screen above it took
  // effect at once.
  EXPECT_FALSE(platform->hasQuit) << "before the server has answered the logout";
  Await("the end", [&] { return platform->hasQuit; });
}

TEST_F(LoginRoad, F1OpensTheGmConsoleOnTheDesktopOnly) {
  constexpr const char* kConsole = "GMPanel";
  // Reports the key and runs the client briefly, since the key takes effect in a later frame.
  const auto press = [this](Key key) {
    Input::ReportKeyDown(key);
    client.RunFor(0.1);
  };
  ReachStartButton();
  press(Key::F1);
  EXPECT_TRUE(IsOpen(kConsole)) << "without a role";
  press(Key::Escape);
  EXPECT_FALSE(IsOpen(kConsole));

  ReachGame();
  press(Key::F1);
  Type(kConsole, "center/InputText", "hello");
  // Leaving the field is what submits the command.
  InputField::Focused()->Unfocus();
  Await("the command at the server", [&] { return Game().RequestCount(net::CSGMReq::kCmd) == 1; });
  press(Key::Escape);

  platform->isDesktop = false;
  // The change of platform takes effect only when Init reads it again.
  QorPlatform::Init();
  press(Key::F1);
  EXPECT_FALSE(IsOpen(kConsole));
}

TEST_F(LoginRoad, ValuesOfTheWrongKindInAPageOrVersionReplyRaiseNoError) {
  ReachStartButton();
  // The replies are valid JSON with values of the wrong kind. They are set after the first
  // sign-in, so the road there is unaffected and each service is asked again below.
  Answer("/privacy", R"({"content_url": 5})");
  Answer("/notice", R"({"list": [{"title": 5, "url": []}]})");
  Answer("/version", R"({"update": "yes"})");
  LoginSys::Instance().LoadUserPrivacy();
  Tap(kLogin, "safe/m_btnNotify");
  Tap(kLogin, "Notify/m_btnKnow");
  ReachGame();
  EXPECT_EQ(log->Count("url is null"), 1);
  EXPECT_EQ(log->Count(R"(Deserialize json [{"update": "yes"}] failed)"), 1);
  // The errors stay in the log; the window that shows them to the player must not open.
  EXPECT_FALSE(IsOpen("LogUI"));
}

TEST_F(LoginRoad, APlayerKickedDuringRoleCreationCanSignInAndGoOn) {
  ReachRoleCreation();
  client.Server().Http().Answer(StandIn::HttpRequest::For("/kick"));
  // Closes the message instead of confirming it, since confirming quits the game.
  Tap(kDialog, "bkg/plaque/m_btnClose");
  ReachStartButton();
  TapStart();
  // No role was created before the kick, so the start leads to role creation once more.
  Tap(kCreation, kCommit);
  AwaitWindow(kHome);
}

TEST_F(LoginRoad, TheGameQuitsOnlyWhenItsLogoutIsAnswered) {
  ReachGame();
  // Loses a single logout answer. The client must neither quit without it, even after 12 seconds,
  // nor be stuck: the second attempt asks again and is answered.
  Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSActLogoutRes::kCmd};
  LoginSys::Instance().DoQuit();
  client.RunFor(12);
  EXPECT_FALSE(platform->hasQuit);
  LoginSys::Instance().DoQuit();
  client.RunFor(1);
  EXPECT_TRUE(platform->hasQuit);
}

TEST_F(LoginRoad, ARenamedRoleShowsItsNewNameAndTheDailyLimitHolds) {
  ReachGame();
  const auto rename = [this](const std::string& name) {
    ICommUI::ShowChangeNameUI();
    Type("ChangeNameUI", "bkg/m_inputField", name);
    Tap("ChangeNameUI", "bkg/m_btnComit");
  };
  // A leading space, markup and an emoji code all pass the client and are refused by the server,
  // which costs one request each.
  for (const char* malformed : {" Ann", "<b>Ann", "[大笑]Ann"}) {
    rename(malformed);
    AwaitTip(Text(static_cast<int>(StandIn::Refusal::NameMalformed)));
  }
  rename("Ann");
  AwaitTip("改名卡不足");
  // Gives the role the item whose lack the tip above has named.
  client.Server().RunGm(*client.Server().State<StandIn::Players>().FindRoleNamed(NameAtHome()), "additem 2001");
  rename("Ann");
  AwaitTip(Text(TextDefine::ID_TIPS_CHANGE_NAME_SUCC));
  client.RunFor(0.1);
  EXPECT_FALSE(IsOpen("ChangeNameUI"));
  EXPECT_EQ(NameAtHome(), "Ann");

  // Opened directly, so that there is a window to type into whatever ShowChangeNameUI decides
  // after a successful change.
  UISys::Mgr().ShowWindow<ChangeNameUI>();
  rename("Bob");
  client.RunFor(0.5);
  // Three malformed names, one try without the item and one with it make five. The try with "Bob"
  // must not reach the server.
  EXPECT_EQ(Game().RequestCount(net::CSRoleRenameReq::kCmd), 5);
}

}  // namespace
}  // namespace TzGame
