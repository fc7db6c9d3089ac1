#include "Engine/Frame/Clock.h"
#include "Engine/Io/ZipArchive.h"
#include "Engine/Scene/Scenes.h"
#include "StartupFixture.h"
#include "startup/ZephStartup.h"
#include "startup/obb/AndroidObbImp.h"
#include "startup/obb/EditorObbImp.h"
#include "startup/obb/ObbMgr.h"

namespace TzGame {
namespace {

using enum ObbDownloadState;

class Obb : public StartupFixture {
 protected:
  Obb() {
    PretendAndroid();
    m_client.Folder().Write("StreamingAssets/Config.bytes",
                            R"({"version":"99","verurl":"http://any/version","obb_ver":3,"obb_size":4})");
    m_manager = m_host->Class(AndroidObbImp::kHostClass)->AnswerObject("Instance");
    for (const char* method : {"OnCreate", "ContinueDownLoadObb", "PauseDownload"}) m_manager->Answer(method);
    m_manager->Answer("GetMainObbFilePath", m_client.Folder().Path("main.obb"));
    m_manager->Answer("StartDownLoadObb", int32_t{DOWNLOAD_REQUIRED});
    m_manager->Answer("GetStateString", std::string("the host's words"));
    m_manager->Answer("IsHaveProgress", true);
    const auto progress = m_manager->AnswerObject("GetProgress");
    progress->SetStatic("mOverallTotal", int64_t{4} << 20);
    progress->SetStatic("mOverallProgress", int64_t{1} << 20);
    progress->SetStatic("mTimeRemaining", int64_t{0});
    progress->SetStatic("mCurrentSpeed", 2.5f);
    m_manager->Answer("GetState", static_cast<int32_t>(STATE_CONNECTING));
  }

  void Report(ObbDownloadState state) {
    m_manager->Answer("GetState", static_cast<int32_t>(state));
    m_client.RunFor(0.1);
  }

  std::shared_ptr<ScriptedObject> m_manager;
};

TEST_F(Obb, TheScreenFollowsTheDownloaderAndLeadsBackToTheStart) {
  m_client.Folder().Write("main.obb", "cut");
  m_client.Launch();
  EXPECT_EQ(AwaitDialog("Message"), "the host's words");

  Report(STATE_DOWNLOADING);
  EXPECT_EQ(TextAt("Title"), "25%");
  EXPECT_EQ(TextAt("Message/Content"), "已下载 1.000M / 4.000M，速度 2.5");

  const struct {
    ObbDownloadState state;
    const char* label;
    const char* call;
    HostArguments arguments;
  } cases[] = {
      {STATE_DOWNLOADING, "暂停", "PauseDownload", {}},
      {STATE_PAUSED_BY_REQUEST, "继续下载", "ContinueDownLoadObb", {false}},
      {STATE_PAUSED_NEED_CELLULAR_PERMISSION, "继续下载", "ContinueDownLoadObb", {true}},
      {STATE_MAX, "重试", "ContinueDownLoadObb", {false}},
      {STATE_IDLE, "开始下载", "StartDownLoadObb", {}},
  };
  for (const auto& [state, label, call, arguments] : cases) {
    Report(state);
    m_client.RunFor(0.4);  // or its new words could not have been seen
    EXPECT_EQ(TextAt("Control/Title"), label);
    const size_t callsBefore = m_manager->CallsOf(call).size();
    Press("Control");
    ASSERT_EQ(m_manager->CallsOf(call).size(), callsBefore + 1) << label;
    EXPECT_EQ(m_manager->CallsOf(call).back(), arguments);
  }

  m_client.Folder().Write("main.obb", "full");
  Report(STATE_COMPLETED);
  EXPECT_TRUE(m_client.RunIntoGame());
}

TEST_F(Obb, UnpackingStopsAtANameThatLeavesTheFolder) {
  m_client.Launch();
  WriteZip(m_client.Folder().Path("main.obb"),
           {{"assets/ab/good.ab", {'g'}}, {"assets/ab/../../evil", {'e'}}, {"assets/ab/later.ab", {'l'}}});
  Routines::Start(ObbMgr::Instance().DecompressAllObb(*Screen().Get<ZephStartup>()));
  EXPECT_EQ(Installed("good.ab"), "g");
  EXPECT_EQ(Installed("later.ab") + m_client.Folder().Read("data/evil"), "");
  EXPECT_TRUE(m_log.Has("unsafe name"));
}

TEST(ObbSimulation, ConnectsAndDownloadsForFiveSecondsEach) {
  EditorObbImp simulation;
  simulation.StartDownLoadObb();
  for (const ObbDownloadState expected : {STATE_CONNECTING, STATE_DOWNLOADING, STATE_DOWNLOADING, STATE_COMPLETED}) {
    Clock::StartFrameByHand(2.6);
    EXPECT_EQ(simulation.GetState(), expected);
  }
  EXPECT_EQ(simulation.GetProgress().mOverallProgress, simulation.GetProgress().mOverallTotal);
}

}  // namespace
}  // namespace TzGame
