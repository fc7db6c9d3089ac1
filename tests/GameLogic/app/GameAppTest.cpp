/*
 * Runs the whole game logic headless and checks its life cycle: start, login, notifications,
 * logout and the handling of features that fail. Messages pushed by a fake server change the role
 * or the world, and Probe objects registered as logic systems or data modules record which calls
 * reached them. Most tests need StartGame first, and those about a role log in after it. Platform,
 * host and log are fakes owned by the fixture, so that quitting or showing a tip can be observed.
 */
#include "GameLogic/app/GameApp.h"

#include <set>

#include "Engine/Io/Folders.h"
#include "GameBase/CSMsgResult.h"
#include "GameLogic/app/Composition.h"
#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IConfirmUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/root/GameLogicMain.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSGMRes.h"
#include "GameProto/net/CSNotifyEquipQiHun.h"
#include "GameProto/net/CSNotifyRoleDataDirty.h"
#include "GameProto/net/CSNotifySvrTime.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Text.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// Serves as a logic system or as a data module, and notes its calls.
struct Probe : ILogicSys, IDataCenterModule {
  // Modules are started through Init and systems through OnInit, which leaves no mark, so an "init
  // " in a trace comes from a module.
  void Init() override { calls += "init "; }
  bool OnInit() override { return startsUp; }
  void OnUpdate() override { Note("update "); }
  void OnRoleLogout() override { Note("logout "); }

  // The call is noted before it throws, so a failing probe still shows that it was reached.
  void Note(const char* call) {
    calls += call;
    if (throws) throw GameError("broken");
  }

  bool startsUp = true;
  bool throws = false;
  std::string calls;
};

using App = HeadlessGame;

// A second Init shows the login again but does not repeat the start, so the host has still
// received a single message.
TEST_F(App, StartsOnceAndShowsTheLoginAtEveryCall) {
  int logins = 0;
  GameEvent::AddListener(ILoginUI::ShowMainLogin, [&logins] { ++logins; });
  StartGame();
  GameLogicMain::Init();
  EXPECT_EQ(logins, 2);
  EXPECT_THAT(host->messages, ElementsAre("31:"));
}

TEST(CompositionRoot, ListsNothingTwice) {
  std::set<std::string_view> names;
  // The insert reports false for a name that is already in the set, and that name is then printed.
  for (const auto& system : AllLogicSystems()) EXPECT_TRUE(names.insert(system.name).second) << system.name;
}

TEST_F(App, OnlyTheEditorHasASkillEditor) {
  // Outside the editor the request is ignored. In the editor, the special start supplies a role
  // with attributes without a login.
  GameRuntime::SetSkillEditor(true);
  EXPECT_FALSE(GameRuntime::IsSkillEditor());

  platform->isEditor = true;
  GameLogicMain::InitInSkillEditorMode();
  EXPECT_EQ(Role().AttrData().FireAtk, 10);
}

// A system whose OnInit answers false is logged and never updated. Systems are updated in the
// order they were added, and an exception leaves the pass and reaches the caller, so the last one
// gets no call and the joined trace holds a single "update ". Adding the same system twice throws.
TEST_F(App, ASystemThatFailsToStartIsLeftOutAndOneThatThrowsEndsThePass) {
  StartGame();
  Probe failing, throwing, last;
  failing.startsUp = false;
  throwing.throws = true;
  EXPECT_FALSE(GameApp::Instance().AddLogicSys(failing, "Failing"));
  GameApp::Instance().AddLogicSys(throwing, "Throwing");
  GameApp::Instance().AddLogicSys(last, "Last");
  EXPECT_THROW(GameApp::Instance().AddLogicSys(last, "Last"), GameError);

  EXPECT_THROW(GameLogicMain::Update(), GameError);
  EXPECT_EQ(failing.calls + throwing.calls + last.calls, "update ");
  EXPECT_EQ(log->Count("Failing Init failed"), 1);
  EXPECT_EQ(log->Count("Repeat add logic system: Last"), 1);
}

// Registering a module twice initialises it once. Before login the money notification is dropped,
// not kept for later, while the server time is taken: 1000 + 3600 = 4600, the offset being added
// as seconds. Updates and cleaning also pass the module by until there is a role.
TEST_F(App, WithoutARoleOnlyTheWorldsNotificationsCountAndModulesRest) {
  StartGame();
  Probe module;
  DataCenterSys::Instance().RegisterModule(module);
  DataCenterSys::Instance().RegisterModule(module);
  server->Push(net::CSNotifyEquipQiHun{.EquipQiHun = 5});
  server->Push(net::CSNotifySvrTime{.SvrTime = 1000, .tz_minuteswest = 3600});
  GameLogicMain::Update();
  DataCenterSys::Instance().CleanClientData();
  EXPECT_EQ(TimeUtil::GetSvrLocalSec(), 4600);
  EXPECT_EQ(module.calls, "init ");

  LogIn();
  GameLogicMain::Update();
  EXPECT_EQ(Role().GetMoney(ResDef::CurrencyType::CURRENCY_EQUIP_QIHUN), 0u);
  EXPECT_EQ(module.calls, "init update ");
}

TEST_F(App, NothingOfARoleIsLeftAfterLogoutEvenWhenFeaturesFail) {
  StartGame();
  Probe brokenModule, module, brokenSystem, system;
  // The broken probes are registered ahead of the sound ones, so their exceptions come first and
  // would cut off the others if logout did not carry on.
  brokenModule.throws = brokenSystem.throws = true;
  DataCenterSys::Instance().RegisterModule(brokenModule);
  DataCenterSys::Instance().RegisterModule(module);
  GameApp::Instance().AddLogicSys(brokenSystem, "Broken");
  GameApp::Instance().AddLogicSys(system, "Sound");

  LogIn({.RoleID = 1, .Gold = 500});
  server->Push(net::CSNotifyEquipQiHun{.EquipQiHun = 5});
  // This reference turns null when the player is destroyed, which proves that the old role is
  // really gone and not just replaced.
  const Ref<PlayerData> first = Role();
  EXPECT_EQ(first->GetMoney(ResDef::CurrencyType::CURRENCY_EQUIP_QIHUN), 5u);

  server->Push(net::CSActLogoutRes{.GameReason = 6});
  EXPECT_EQ(first, nullptr);
  // The module adds "init logout " and the system "logout ", since a system's start leaves no
  // mark.
  EXPECT_EQ(module.calls + system.calls, "init logout logout ");

  LogIn({.RoleID = 2});
  EXPECT_EQ(Role().Gold(), 0u);
  EXPECT_EQ(Role().GetMoney(ResDef::CurrencyType::CURRENCY_EQUIP_QIHUN), 0u);
}

// Without its flag a part of the role data is ignored, so gold stays at 500 and no equipment
// change is announced. Attributes are replaced, not added: the same packet twice leaves MaxHP at
// 900, not 1800. Integer item 3 leaves CritAtkRatio at 0, and the odd id 500 does no harm.
TEST_F(App, ANotificationChangesOnlyThePartsThatItCarries) {
  StartGame();
  LogIn({.RoleID = 1, .Gold = 500});
  int equipChanges = 0;
  GameEvent::AddListener(IActorLogicEvent::OnMainPlayerEquipChange, [&equipChanges] { ++equipChanges; });

  net::CSNotifyRoleDataDirty dirty;
  dirty.RoleData.HaveKvAttrData = 1;
  dirty.RoleData.KvAttrData = {.AttrItem = {{1, 900}, {3, 7}, {500, 1}}, .AttrFloatItem = {{18, 2.5f}}};
  server->Push(dirty);
  server->Push(dirty);
  EXPECT_EQ(Role().Gold(), 500u);
  EXPECT_EQ(Role().AttrData().MaxHP, 900);
  EXPECT_EQ(Role().AttrData().CritAtkRatio, 0);
  EXPECT_EQ(Role().AttrData().MoveSpeed, 2.5f);
  EXPECT_EQ(Role().AttrImpactMgr().GetOneTypeData(ResDef::ActorAttrDataType::MaxHp)->m_value, 900);
  EXPECT_EQ(equipChanges, 0);

  // The bag flag alone is enough to announce a change, exactly once for this packet.
  dirty.RoleData.HaveBagData = 1;
  server->Push(dirty);
  EXPECT_EQ(equipChanges, 1);
}

// The result code and the package are checked independently, and each fault gives its own tip: a
// timeout without a package gives two. The log counts below run over all four cases, two with a
// null package and two with an error code.
TEST_F(App, TheResponseCheckTellsOfEachThingThatIsWrong) {
  StartGame();
  const net::CSPkg package;
  struct Case {
    CSMsgResult result;
    const net::CSPkg* package;
    size_t tips;
  };
  const Case cases[] = {{CSMsgResult::NoError, &package, 0},
                        {CSMsgResult::NoError, nullptr, 1},
                        {CSMsgResult::InternalError, &package, 1},
                        {CSMsgResult::MsgTimeOut, nullptr, 2}};
  for (const Case& c : cases) {
    EXPECT_EQ(QorUtil::CheckHaveError<net::CSGMRes>(c.result, c.package), c.tips > 0);
    EXPECT_EQ(TakeTips(), std::vector(c.tips, Text(TextDefine::ID_LABEL_NETWORK_ERROR) + "CSGMRes"));
  }
  EXPECT_EQ(log->Count("package net.CSGMRes null!"), 2);
  EXPECT_EQ(log->Count("package net.CSGMRes error!"), 2);
}

TEST_F(App, ADesktopClientRefusesToRunFromANetworkShare) {
  // Changes nothing but the working directory, which the check reads at the time of the call.
  const auto isValidIn = [](const char* folder) {
    Engine::Folders folders = Engine::Folders::Current();
    folders.workingDirectory = folder;
    Engine::Folders::Set(folders);
    return QorUtil::CheckValidClient();
  };
  // The platform is not yet a desktop, so the same kind of drive path is accepted.
  EXPECT_TRUE(isValidIn("Z:\\game"));

  platform->isDesktop = true;
  StartGame();
  // Stands in for the user by pressing the first button at once, after which the program is
  // expected to quit.
  GameEvent::AddListener(IConfirmUI::ShowTipTitleConfirmUI,
                         [](const ButtonTipTitleConfirmUIParam& notice) { notice.m_arrBtnAction[0](); });
  // An unknown folder counts as valid, and so does a path that merely has "share" in it. The check
  // must not lock out ordinary installations.
  for (const char* folder : {"", "D:\\game", "/home/li/.local/share/game"}) EXPECT_TRUE(isValidIn(folder)) << folder;
  EXPECT_FALSE(Contains(Engine::Folders::Inside("/usr/share/game").workingDirectory, "/usr/share/game"));
  EXPECT_FALSE(platform->hasQuit);
  EXPECT_FALSE(isValidIn("m:\\game"));
  EXPECT_TRUE(platform->hasQuit);
}

}  // namespace
}  // namespace TzGame
