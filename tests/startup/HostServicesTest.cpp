#include "Engine/Frame/Frame.h"
#include "Engine/Host/ScriptedHost.h"
#include "Engine/Io/Files.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/SDKCallback.h"
#include "QorProtoBase/Format.h"
#include "Support/TempFolder.h"
#include "startup/ServiceRegistration.h"
#include "startup/host/QorLib.h"
#include "startup/host/QorLibNative.h"
#include "startup/host/QorSdkListener.h"
#include "startup/services/CrashTraceImp.h"
#include "startup/services/PhotoGalleryImp.h"
#include "startup/services/VoiceImImp.h"

namespace TzGame {
namespace {

using namespace std::string_literals;
using testing::ElementsAre;
using testing::IsEmpty;

void RegisterServices() {
  QorNativeMgr::Init();
  BaseLibMgr::InitLib();
}

void Deliver(const std::string& object, const std::string& method, const std::string& text) {
  HostBridge::PostMessage(object, method, text);
  Frame::Step();
}

TEST(DesktopServices, AnswerQuietlyWithoutAHost) {
  EXPECT_EQ(DQorLib::GetBattaryLevel(), 100);
  EXPECT_TRUE(DQorAdLib::HaveAdLib());
  RegisterServices();
  EXPECT_EQ(DQorLib::GetBattaryLevel(), 0);
  DQorAdLib::Init(nullptr);
  EXPECT_FALSE(DQorAdLib::HaveAdLib());
  EXPECT_FALSE(DQorLib::ExitGame());
  EXPECT_FALSE(DQorLib::SaveStringToClipboard("x"));
  EXPECT_TRUE(DQorLib::SupportSwitchAccount());
  EXPECT_NE(DQorLib::GetDeviceID(), "");
  EXPECT_TRUE(DVoiceIm::IsDisableVoiceIm());
}

TEST(DesktopServices, AreRegisteredOnlyOnce) {
  RegisterServices();
  DQorLib::RegistImp(nullptr);
  RegisterServices();
  EXPECT_EQ(DQorLib::GetBattaryLevel(), 100);
}

class HostServices : public testing::Test {
 protected:
  HostServices() { RegisterServices(); }

  std::shared_ptr<ScriptedObject> Sdk() { return m_host->Class("com.qorwin.platform.PlatformInterface"); }

  std::shared_ptr<ScriptedObject> StartCrashReporter() {
    const auto sdk = m_host->Class(CrashTraceImp::kHostClass);
    for (const char* method : {"SetDebugMode", "SetDefaults", "SetAutoReportLevel", "SetQuitAfterException", "Start",
                               "SetExtraDataProvider", "ReportException"}) {
      sdk->Answer(method);
    }
    DCrashTrace::ReportException("too", "early", "");
    DCrashTrace::Init("channel", "1.2");
    return sdk;
  }

  std::shared_ptr<ScriptedHost> m_host = ScriptedHost::Install();
  std::vector<std::string> m_heard;
};

TEST_F(HostServices, FallBackWhereAChannelsHostLacksAMethod) {
  const auto library = m_host->Activity()->AnswerObject("GetQorLib");
  library->Answer("IsSDKVersion", true);
  m_host->Class("com.qorwin.qorlib.QorLibConfig")->Answer("GetChannelName");
  Sdk()->Answer("getChannelName", "oppo"s);
  Sdk()->AnswerObject("GetPlatformObj");
  Sdk()->Answer("GetQorSdkCfg", "13403701"s);

  EXPECT_EQ(DQorLib::GetChannelName(), "oppo");
  EXPECT_TRUE(DQorLib::IsYsdkChannel());
  EXPECT_EQ(DQorLib::GetArchName(), "");
  EXPECT_FALSE(DQorLib::NeedShowUserPrivcy());
  EXPECT_THROW(DQorLib::GetPackageID(), HostError);

  const auto forum = m_host->Class("com.qorwin.thirdPlatform.ThirdPlatform");
  EXPECT_FALSE(DQorLib::IsOppoChannelWithForum());
  forum->Answer("DoGetForumUrl");
  EXPECT_TRUE(DQorLib::IsOppoChannelWithForum());
}

TEST_F(HostServices, PayLoginAndExitKeepTheHostsConventions) {
  Sdk()->Answer("doSdkPay");
  Sdk()->Answer("doSdkLogin", 0);
  Sdk()->Answer("ExitGame", 0);
  DQorLib::VaviRiRo("item", "platform", "name", "url", 2, 6.5f, "ext");
  EXPECT_THAT(Sdk()->CallsOf("doSdkPay"), ElementsAre(HostArguments{"item"s, "name"s, "url"s, 2, 6.5f, "ext"s}));
  EXPECT_FALSE(DQorLib::Login());
  EXPECT_TRUE(DQorLib::ExitGame());
}

TEST_F(HostServices, SdkMessagesBecomeEvents) {
  Sdk()->Answer("SetListener");
  QorSdkListener::Init();
  const auto listener = std::get<std::string>(Sdk()->CallsOf("SetListener").at(0).at(0));
  SDKCallback::LoginSuccessAction += [&](const std::string& text) { m_heard.push_back(text); };
  SDKCallback::ExitAction += [&](bool show) { m_heard.push_back(ToText(show)); };

  Deliver(listener, "LoginSuccess", "token");
  for (const char* text : {R"({"showGameExit":1})", R"({"showGameExit":2})", R"({"showGameExit":"1"})", "{}", "x"}) {
    Deliver(listener, "OnPlatformExit", text);
  }
  EXPECT_THAT(m_heard, ElementsAre("token", "True", "False"));
}

TEST_F(HostServices, TheCrashReporterStartsOnceAndDescribesTheDevice) {
  const auto sdk = StartCrashReporter();
  DCrashTrace::Init("other", "9");
  EXPECT_THAT(sdk->CallsOf("SetDefaults"), ElementsAre(HostArguments{"channel"s, "1.2"s, ""s, 0}));
  EXPECT_THAT(sdk->CallsOf("ReportException"), IsEmpty());
  const auto provider = std::get<HostHandle>(sdk->CallsOf("SetExtraDataProvider").at(0).at(0));
  EXPECT_THAT(provider->Call<std::string>("GetExtraData"), testing::HasSubstr(R"("ScreenSolution":"750x1334")"));
}

TEST_F(HostServices, ADisabledCrashReporterSendsNothing) {
  BaseConfigInfo::CrashTraceDisable = true;
  EXPECT_THAT(StartCrashReporter()->CallsOf("Start"), IsEmpty());
}

struct AdvertLog : ADCallbackInterface {
  void OnError(int errCode, const std::string& error) override {
    heard.push_back(Format("error {0} {1}", errCode, error));
  }
  void OnSuccess(const std::string& param) override { heard.push_back("success " + param); }
  void OnTurnOff(const std::string& param) override { heard.push_back("off " + param); }

  std::vector<std::string> heard;
};

TEST_F(HostServices, AdvertResultsReachTheCallbackOrTheCrashReporter) {
  const auto reporter = StartCrashReporter();
  const auto helper = m_host->Class("com.qorwin.ad.QorADHelper")->AnswerObject("getInstance");
  const auto log = std::make_shared<AdvertLog>();
  DQorAdLib::Init(log);
  EXPECT_FALSE(DQorAdLib::HaveAdLib());
  helper->Answer("Init");
  DQorAdLib::Init(log);
  EXPECT_TRUE(DQorAdLib::HaveAdLib());

  const auto listener = std::get<std::string>(helper->CallsOf("Init").back().at(1));
  for (const char* text : {R"({"ret":0})", R"({"ret":"1"})", R"({"ret":-2,"msg":"x"})", R"({"ret":1.5})", "garbled"}) {
    Deliver(listener, "OnMessage", text);
  }
  EXPECT_THAT(log->heard, ElementsAre(R"(success {"ret":0})", R"(off {"ret":"1"})", "error -2 x"));
  EXPECT_EQ(reporter->CallsOf("ReportException").size(), 2u);
}

TEST_F(HostServices, ThereIsOneWebViewAndItLoadsOnlyWebPages) {
  const auto plugIn = m_host->Class(HostWebView::kHostClass);
  const auto view = plugIn->AnswerObject("Create");
  for (const char* method : {"LoadURL", "LoadH5URL", "Destroy"}) view->Answer(method);
  DWebView::OpenWebView(0, 0, 0, 0, "file:///data/secret");
  DWebView::OpenH5GameWebView("javascript:steal()", [&](const std::string& message) { m_heard.push_back(message); });
  EXPECT_THAT(std::exchange(m_heard, {}), ElementsAre("")) << "whoever waits for it goes on";
  DWebView::OpenH5GameWebView("https://a/game", [&](const std::string& message) {
    DWebView::CloseWebView();
    m_heard.push_back(message);
  });
  DWebView::OpenWebView(0, 0, 0, 0, "https://a/ignored");
  DWebView::OpenWebView("javascript:steal()");
  DWebView::OpenWebView("https://a/next");
  ASSERT_EQ(plugIn->CallsOf("Create").size(), 1u);
  EXPECT_THAT(view->CallsOf("LoadURL"), ElementsAre(HostArguments{"https://a/next"s}));

  Deliver(std::get<std::string>(plugIn->CallsOf("Create")[0][0]), "OnPageMessage", "done");
  EXPECT_THAT(m_heard, ElementsAre("done"));
  EXPECT_EQ(view->CallsOf("Destroy").size(), 1u);
}

TEST_F(HostServices, ASecondPickReplacesTheFirst) {
  const auto plugIn = m_host->Class(QorLib::kPhotoGalleryClass);
  plugIn->Answer("GetImageFromGallery");
  for (const std::string& name : {"first "s, "second "s}) {
    DPhotoGallery::GetImageFromGallery([this, name](auto path) { m_heard.push_back(name + path); }, "", "image/*", 128);
  }
  Deliver(std::get<std::string>(plugIn->CallsOf("GetImageFromGallery")[0][0]), "OnMediaPicked", "/a.png");
  EXPECT_THAT(m_heard, ElementsAre("second /a.png"));
}

class VoiceService : public HostServices {
 protected:
  VoiceService() {
    for (const char* method : {"Init", "SetVolume", "SetListener", "SetSpeechLanguage", "ClearAudioCache", "Login",
                               "DownloadAudioByUrl", "StartPlayAudio", "StartAudioSpeech"}) {
      m_sdk->Answer(method);
    }
    m_sdk->Answer("GetAudioCachePath", m_cache.Path());
    DVoiceIm::Init("42", {});
  }

  static void Tell(const std::string& event, const std::string& json) {
    Deliver(VoiceImImp::kListenerName, event, json);
  }

  TempFolder m_cache;
  std::shared_ptr<ScriptedObject> m_sdk = m_host->Class(QorLib::kVoiceImClass)->AnswerObject("Instance");
};

TEST_F(VoiceService, PlaysOnlyTheLastMessageOnceItIsLoggedIn) {
  DVoiceIm::StartPlayAudio("1", "http://v/1");
  DVoiceIm::StartPlayAudio("2", "http://v/2");
  Tell("OnLogin", R"({"code":4})");
  EXPECT_THAT(m_sdk->CallsOf("DownloadAudioByUrl"), IsEmpty());
  Tell("OnLogin", R"({"code":0})");
  EXPECT_THAT(m_sdk->CallsOf("DownloadAudioByUrl"), ElementsAre(HostArguments{"http://v/2"s, m_cache.Path("2.amr")}));

  DVoiceIm::StartPlayAudio("../../prefs", "http://v/3");
  EXPECT_EQ(Files::FolderPart(std::get<std::string>(m_sdk->CallsOf("DownloadAudioByUrl").back()[1])), m_cache.Path());
  Tell("OnDownloadByUrl", R"({"code":0,"url":"http://v/3","path":"three"})");
  Tell("OnDownloadByUrl", R"({"code":0,"url":"http://v/2","path":"two"})");
  EXPECT_THAT(m_sdk->CallsOf("StartPlayAudio"), ElementsAre(HostArguments{"three"s}));
}

TEST_F(VoiceService, TellsTheEndOfEachMessageOnceAlsoWhenItIsNeverHeard) {
  DVoiceIm::SetPlayCompleteCallback([&](bool success) { m_heard.push_back(success ? "heard" : "lost"); });
  DVoiceIm::StartPlayAudio("1", "http://v/1");
  DVoiceIm::StartPlayAudio("2", "http://v/2");
  EXPECT_THAT(m_heard, ElementsAre("lost"));
  Tell("OnLogin", R"({"code":0})");
  Tell("OnDownloadByUrl", R"({"code":1,"url":"http://v/2"})");
  EXPECT_THAT(m_heard, ElementsAre("lost", "lost"));
  DVoiceIm::StartPlayAudio("3", "http://v/3");
  Tell("OnDownloadByUrl", R"({"code":0,"url":"http://v/3","path":"three"})");
  Tell("OnPlayCompletion", R"({"code":0})");
  EXPECT_THAT(m_heard, ElementsAre("lost", "lost", "heard"));
}

TEST_F(VoiceService, RecordsOnlyWhileLoggedIn) {
  EXPECT_FALSE(DVoiceIm::StartAudioSpeech(true));
  m_sdk->Answer("Login", 7);
  EXPECT_TRUE(DVoiceIm::StartAudioSpeech(true));
  DVoiceIm::SetStopAudioSpeechCallback([&](const AudioSpeechResult& result) { m_heard.push_back(result.strText); });
  Tell("OnStopAudioSpeech", R"({"code":0,"text":"你好"})");
  EXPECT_THAT(m_heard, ElementsAre("你好"));
}

}  // namespace
}  // namespace TzGame
