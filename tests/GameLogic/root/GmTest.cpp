/*
 * Drives the GM windows as a tester would, by typing lines, pressing keys and tapping labelled
 * buttons, then looks at the console output and at the lines sent to the server. Lines that start
 * with a dollar sign are handled by the client, the others go to the server. Open must come first
 * in a window test, since it starts the game before showing the window. The last tests cover the
 * debug overlay and the rewriting of battle commands.
 */
#include <set>

#include "Engine/Frame/Input.h"
#include "Engine/Render/Quality.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/RecyclingList.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/debug/ActorDebugerBehaviour.h"
#include "GameBase/debug/DebugOnGuiBehaviour.h"
#include "GameBase/debug/FPSBehaviour.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/root/gm/DebugSys.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/root/gm/GmCmdHandle.h"
#include "GameLogic/root/gm/GmGrantWindows.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/net/CSGMReq.h"
#include "GameProto/net/CSGMRes.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Gm : public HeadlessGame {
 protected:
  template <class Window>
  SceneObject& Open() {
    StartGame();
    Enter();
    SceneObject& root = *Ref(UISys::Mgr().ShowWindow<Window>())->rootObject();
    // A frame has to pass before the window's contents are used.
    RunFrame();
    return root;
  }

  static InputField& Field(SceneObject& below, std::string_view name) {
    return *below.FindBelow(name)->Get<InputField>();
  }
  static std::string Output(SceneObject& console) { return TextHandle(console.FindBelow("TextDisplay")).text(); }

  static void Submit(SceneObject& console, std::string_view text) {
    InputField& input = Field(console, "InputText");
    // Goes through focus, typing and Enter, because setting the text alone would not submit it.
    input.Focus();
    input.Type(text);
    input.PressKey(Key::Enter);
  }

  // The parent of the shown text that reads so.
  static SceneObject& Labelled(SceneObject& root, std::string_view label) {
    for (Engine::Text* text : root.GetAllBelow<Engine::Text>()) {
      if (text->GetText() == label) return *text->Object().Parent();
    }
    // Throws instead of returning, since there is no object to refer to; the test then fails with
    // the label that was missing.
    throw GameError(Format("nothing is labelled {0}", label));
  }

  std::vector<std::string> ServerLines() {
    std::vector<std::string> lines;
    for (const net::CSPkg& package : server->TakeSent()) lines.push_back(package.Body.Get<net::CSGMReq>().input);
    return lines;
  }
};

TEST_F(Gm, TheConsoleRoutesEachLineAndShowsWhatComesBack) {
  SceneObject& console = Open<GMPanel>();
  EXPECT_THAT(FindLayoutFaults(console), IsEmpty());

  // One submission mixes good and bad lines. Spaces are trimmed, blank lines skipped, and a bare
  // dollar sign, an unknown command or a bad number neither stops the rest nor reaches the server.
  Submit(console, "$  bt   7 \n seetime \n\n$bt seven\n$\n$unknown\n$testbattle\n$DebugNScreen");
  server->Push(net::CSGMRes{.msg = "noon"});
  EXPECT_THAT(ServerLines(), ElementsAre("seetime"));
  EXPECT_EQ(Output(console), "\r\ncurr: 7\r\nnot in battle\r\nnoon");
  EXPECT_TRUE(QorPlatform::IsNotchScreen());
  BattleCoreSys::ShowGmText("from the battle");
  EXPECT_THAT(Output(console), testing::EndsWith("noon\r\nfrom the battle"));

  Submit(console, "$addexp\n$visitbattle");
  // The panel has closed itself by now, so the console reference must not be used any more.
  EXPECT_EQ(UISys::Mgr().GetWindow<GMPanel>(), nullptr);
}

TEST_F(Gm, AnSdkBuildSendsServerLinesButHasNoClientCommands) {
  // Set before the window opens. The client command is then neither run nor passed on to the
  // server, and the debug notch switch loses its effect too.
  host->isSdk = true;
  SceneObject& console = Open<GMPanel>();
  Submit(console, "$bt 7\nadditem 1001 1");
  EXPECT_THAT(ServerLines(), ElementsAre("additem 1001 1"));
  EXPECT_EQ(Output(console), "");
  QorPlatform::debugNotchScreen = true;
  EXPECT_FALSE(QorPlatform::IsNotchScreen());
}

TEST_F(Gm, TheUpKeyWalksTheHistoryAndStartsOver) {
  SceneObject& console = Open<GMPanel>();
  const auto recall = [&] {
    // The key is only reported here; the frame that follows lets the panel react to it.
    Input::ReportKeyDown(Key::Up);
    RunFrame();
    return Field(console, "InputText").GetText();
  };
  EXPECT_EQ(recall(), "");
  Submit(console, "older");
  Submit(console, "newer");
  // The newest line comes first, and after the oldest the walk begins again at the newest.
  for (const char* text : {"newer", "older", "newer", "older"}) EXPECT_EQ(recall(), text);
}

TEST_F(Gm, QuickButtonsSendTheirLinesAndTheLogSwitchRenamesItself) {
  // POSIX reverses the sign, so EAST-8 is eight hours ahead of UTC. The server time below is then
  // 2021-03-09 16:05:07, and the button asks for the same time one day later.
  setenv("TZ", "EAST-8", 1);
  tzset();
  SceneObject& console = Open<GMPanel>();
  TimeUtil::SetServerTime(1615277107, 0);
  for (const char* label : {"清理背包", "服务器时间加24H", "解锁关卡", "不死伤害", "关闭日志"}) {
    EXPECT_EQ(Tap(Labelled(console, label)), "");
  }
  EXPECT_THAT(ServerLines(), testing::IsSupersetOf({"clearbag", "settime 2021-03-10 16:05:07", "finchapter 1"}));
  EXPECT_TRUE(DLogger::IsCloseLog());
  RunFor(0.4);  // or its new name could not have been seen
  // The button is found by its new label, which shows that the first tap renamed it.
  EXPECT_EQ(Tap(Labelled(console, "打开日志")), "");
  EXPECT_FALSE(DLogger::IsCloseLog());

  EXPECT_EQ(Tap(Labelled(console, "装备大全")), "");
  RunFrame();
  EXPECT_THAT(FindLayoutFaults(*Ref(UISys::Mgr().GetWindow<GMEquipUI>())->rootObject()), IsEmpty());
}

TEST_F(Gm, TheQualityButtonsStayWithinTheLevelsAndShowTheShadows) {
  SceneObject& console = Open<GMPanel>();
  Engine::Quality::Current().level = 0;
  for (const char* label : {"降低画质", "提高画质"}) EXPECT_EQ(Tap(Labelled(console, label)), "");
  // Lowering at level 0 must stay at 0. Had it gone to -1, raising would give 0 and not 1.
  EXPECT_EQ(Engine::Quality::Current().level, 1);
  EXPECT_THAT(Output(console), testing::EndsWith("shadowCascades:0\r\nshadowDistance:0\r\nshadowProjection:None"));
}

TEST_F(Gm, TheGoodsListFindsByIdOrNameAndGrantsOnlyANumberOfThem) {
  tables.Put<ResDef::GoodsConfig>({{1901, "洗髓丹"}, {9001, "玄铁"}, {9002, "还魂丹"}});
  SceneObject& window = Open<GMGoodsUI>();
  const auto search = [&](std::string_view key) {
    window.Find("bkg/m_inputField")->Get<InputField>()->SetText(key);
    EXPECT_EQ(Tap(window, "bkg/m_btnSearch"), "");
    RunFrame();
    std::set<std::string> ids;
    for (ListItem* row : window.GetAllBelow<ListItem>()) ids.insert(TextHandle(row->Object().Find("m_textId")).text());
    return ids;
  };
  // An ID has to begin with the key: 1901 contains 90 as well but is not listed. A name may
  // contain the key anywhere, as the next search shows.
  EXPECT_THAT(search("90"), ElementsAre("ID:9001", "ID:9002"));
  EXPECT_THAT(search("丹"), ElementsAre("ID:1901", "ID:9002"));

  SceneObject& row = Labelled(window, "还魂丹");
  for (const char* count : {"", "abc", "25"}) {
    Field(row, "m_inputField").SetText(count);
    EXPECT_EQ(Tap(row, "m_btnGet"), "");
  }
  // Three taps send two lines, so one of the two inputs without a number is sent as 1 and the
  // other is dropped.
  EXPECT_THAT(ServerLines(), ElementsAre("additem 9002 1", "additem 9002 25"));
  EXPECT_EQ(Tap(window, "bkg/m_btnClose"), "");
  EXPECT_EQ(UISys::Mgr().GetWindow<GMGoodsUI>(), nullptr);
}

TEST_F(Gm, TheBuildConfigurationOpensTheFrameRateOverlay) {
  StartGame();
  EXPECT_EQ(SceneObject::FindInScene("DebugGO"), nullptr);
  BaseConfigInfo::showFps = true;
  // Run by hand after the switch is set, because starting the game without it made no debug
  // object.
  DebugSys::Instance().OnInit();
  RunFrame();
  EXPECT_NE(DebugSys::Instance().GetDebugGo().Get<FPSBehaviour>(), nullptr);

  int passes = 0;
  DebugSys::Instance().GetOnGuiBehaviour().m_onGui = [&] { ++passes; };
  DebugSys::Instance().GetGlobalDebug().SetDebugInfo("move", "speed", "3");
  // Asking for "move" again returns the component that already holds the speed, not an empty new
  // one.
  EXPECT_EQ(DebugSys::Instance().GetGlobalDebug().AddDebugCmpt("move").m_info.size(), 1u);
  DebugSys::Instance().GetOnGuiBehaviour().OnDebugWindows();
  EXPECT_EQ(passes, 1);
}

TEST(GmBattleLine, OnlyASkillSpeedTravelsInHundredths) {
  // 1.5 becomes 150, while the second argument stays as it is. Text that is no number gives no
  // line at all, and other commands keep their decimals.
  EXPECT_EQ(GmCmdHandle::BattleLine("setskillspeed", {"1.5", "2"}), "setskillspeed 150 2");
  EXPECT_EQ(GmCmdHandle::BattleLine("setskillspeed", {"fast"}), std::nullopt);
  EXPECT_EQ(GmCmdHandle::BattleLine("addbuff", {"10", "2.5"}), "addbuff 10 2.5");
}

}  // namespace
}  // namespace TzGame
