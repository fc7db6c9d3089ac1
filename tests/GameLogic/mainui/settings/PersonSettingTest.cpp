/*
 * Drives the settings window and the dialogs behind it and follows each change to where it must
 * arrive: the audio and effect systems, the stored settings, the role on the server, the host or
 * an HTTP route. Some settings act while the window is open, but storing waits until it closes,
 * the player logs out or the program pauses. The tests therefore compare the live state with a
 * copy loaded afresh from storage.
 */
#include "Engine/Frame/Frame.h"
#include "Engine/Host/ScriptedHost.h"
#include "Engine/Ui/Handles.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/ISettingUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

class PlayedSettings : public PlayedGame {
 protected:
  void OpenSettings() {
    Tap("m_btnClickIcon");
    Wait(1);
  }

  // As the next start of the game would find them.
  static std::vector<int> StoredSettings() {
    // A new object filled by Init holds what was stored, whereas ClientSaveData::Instance() would
    // give the live values, which may not have been written yet.
    SystemSaveData stored;
    stored.Init(ClientSaveData::GetDataKey<SystemSaveData>());
    return stored.settingParams;
  }
};

TEST_F(PlayedSettings, SoundActsAtOnceAndAllIsStoredWhenTheWindowCloses) {
  ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams[SystemSaveData::kSoundVolume] = 53;
  OpenSettings();
  Tap("m_tfVolumes/m_toggleCom[1]", "m_tfSwitches/m_toggleCom[4]", "m_tfSwitches/m_toggleCom[7]");
  Drag("m_sliderCom[0]/Handle", {-300, 0});
  EXPECT_TRUE(AudioSys::Instance().GameMgr().GetEffectMuteState());
  // The effect switches wait for the window to close, unlike the sound, which is already mute.
  EXPECT_FALSE(EffectForbiddenSys::Instance().IsForbiddenFashion);

  Tap("m_btnClose");
  // Index 4 still holds the 53 set above: switching the sound off leaves its volume alone.
  EXPECT_THAT(StoredSettings(), ElementsAre(1, 1, 0, 0, 53, 1, 0, 1, 0, 0, 0, 1));
  EXPECT_TRUE(EffectForbiddenSys::Instance().IsForbiddenFashion && EffectForbiddenSys::Instance().IsForbiddenGod);
  OpenSettings();
  EXPECT_FALSE(Engine::ToggleHandle(&Node("m_tfVolumes/m_toggleCom[1]")).on());
  EXPECT_EQ(Engine::SliderHandle(&Node("m_sliderCom[0]")).value(), 0);
}

TEST_F(PlayedSettings, ALogoutFromTheWindowLosesNoSwitch) {
  OpenSettings();
  Tap("m_tfSwitches/m_toggleCom[2]", "m_tfSwitches/m_toggleCom[3]", "m_btnLogout");
  Await("MainLoginUI");
  // Switch 3 is stored by the client, while switch 2 belongs to the role and must come back with
  // it after the restart.
  EXPECT_EQ(StoredSettings()[SystemSaveData::kHideAllEffects], 1);
  Restart();
  EXPECT_TRUE(CurrentRole()->IsHideInfo());
}

TEST_F(PlayedSettings, NothingIsLostWhenTheProgramIsClosedOverTheWindow) {
  OpenSettings();
  Tap("m_tfSwitches/m_toggleCom[2]");
  Drag("m_sliderCom[0]/Handle", {-300, 0});
  // The window is never closed here, so the pause itself has to store the settings and pass on the
  // role's switch. The server gets one frame of 0.02 seconds to hear of it.
  Engine::Frame::NotifyPause(true);
  EXPECT_EQ(StoredSettings()[SystemSaveData::kMusicVolume], 0);
  Step(0.02);  // the last frame
  Act([](const StandIn::Player& player) { EXPECT_EQ(player.Base().IsHideInfo, 1); });
}

TEST_F(PlayedSettings, AChannelsBuildLeavesTheLogoutToItsHostAndTheAmericanOneTheFeedbackToo) {
  const auto host = ScriptedHost::Install();
  const auto library = host->Activity()->AnswerObject("GetQorLib");
  library->Answer("IsSDKVersion", true);
  const auto sdk = host->Class("com.qorwin.platform.PlatformInterface");
  for (const char* method : {"GameToPlatformLogout", "DealMessage"}) sdk->Answer(method);
  // Init comes after the answers are scripted, so that it meets a host that already calls itself
  // an SDK version.
  QorPlatform::Init();

  OpenSettings();
  Tap("m_btnLogout");
  EXPECT_EQ(sdk->CallsOf("GameToPlatformLogout").size(), 1u);

  BaseConfigInfo::LocalAreaType = LocalAreaType::US;
  Tap("m_btnFeedback", "m_btnLogout");
  // Message 29 comes from the feedback button and 13 from the logout, in the order of the taps.
  EXPECT_THAT(sdk->CallsOf("DealMessage"),
              ElementsAre(HostArguments{29, std::string()}, HostArguments{13, std::string()}));
  EXPECT_EQ(TopWindow(), "PersonSettingUI");
}

TEST_F(PlayedSettings, TheCardShowsTheRoleAndItsNewSign) {
  OpenSettings();
  EXPECT_EQ(TextOf("m_textID"), ToText(CurrentRole()->roleNo()));
  EXPECT_THAT(TextOf("m_textLevelProgressNum"), testing::StartsWith("0/"));
  Tap("m_btnPersonSign");
  Type("m_inputField", "仗剑走天涯");
  Tap("m_btnOK");
  EXPECT_EQ(TextOf("m_textSign"), "仗剑走天涯");
}

TEST_F(PlayedSettings, FeedbackArrivesAsItWasWritten) {
  StandIn::HttpRequest received;
  int status = 200;
  // The handler holds references, so the status changed further down makes the same route fail the
  // second sending.
  Server().Http().Route("/feedback", [&](const StandIn::HttpRequest& request) {
    received = request;
    return StandIn::HttpResponse::Status(status);
  });
  Tap("m_btnClickIcon", "m_btnFeedback");
  // A space, &, = and + have a meaning of their own in a query, so the text survives only if it is
  // encoded.
  Type("m_inputField", "剑太短 a&b=1+2");
  Tap("m_btnSend");
  EXPECT_EQ(received.Query("Content"), "剑太短 a&b=1+2");
  EXPECT_EQ(received.Query("roleid"), ToText(CurrentRole()->roleid()));
  EXPECT_EQ(received.Query("worldid"), ToText(CurrentRole()->WorldID()));
  EXPECT_THAT(TakeTips(), ElementsAre("已收到，多谢少侠指点"));

  status = 500;
  Tap("m_btnSend");
  Wait(1);
  EXPECT_THAT(TakeTips(), ElementsAre("反馈未能送达（NetworkError）"));
  TakeProblems();  // the failed request is logged
}

TEST_F(PlayedSettings, AGiftCodePaysOnce) {
  Tap("m_btnClickIcon", "m_btnExchange");
  const auto redeem = [this](const std::string& code) {
    Type("m_inputField", code);
    Tap("m_btnExChange");
    return TakeTips();
  };
  EXPECT_THAT(redeem("！- "), ElementsAre("请输入兑换码"));
  EXPECT_THAT(redeem(std::string(40, '7')), ElementsAre("兑换码不存在"));
  redeem("qingya-666");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_EQ(CurrentRole()->Diamond(), 400u);

  Restart();
  Tap("m_btnClickIcon", "m_btnExchange");
  // Case and hyphen do not matter, so this is the same code as qingya-666, and its use is
  // remembered across the restart.
  EXPECT_THAT(redeem("QINGYA666"), ElementsAre("这个兑换码已经使用过了"));
  Tap("m_btnClose", "m_btnClose");
  Gm("endact 1");
  OpenSettings();
  EXPECT_FALSE(IsShown("m_btnExchange"));
}

TEST_F(PlayedSettings, TheThirdTapOnTheGiftDialogShowsTheFrameRate) {
  int openings = 0;
  const EventSubscription listening = GameEvent::Subscribe(ISettingUI::OpenFpsPannel, [&] { ++openings; });
  Tap("m_btnClickIcon", "m_btnExchange");
  for (const int expected : {0, 0, 1}) {
    TapAt(PlaceOf("gift"));
    EXPECT_EQ(openings, expected);
  }
}

}  // namespace
}  // namespace TzGame
