#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Input.h"
#include "Engine/Host/Application.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Pictures.h"
#include "Engine/Net/WebRequest.h"
#include "Engine/Ui/Image.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/SDKCallback.h"
#include "QorProtoBase/Format.h"
#include "StartupFixture.h"
#include "Support/FullDisk.h"
#include "standin/services/VersionService.h"
#include "startup/EditorRun.h"
#include "startup/screens/DownloadLine.h"

namespace TzGame {
namespace {

using testing::HasSubstr;

class Startup : public StartupFixture {
 protected:
  bool AwaitTitle(const std::string& piece) {
    return m_client.RunUntil([&] { return Contains(TextAt("Title"), piece); });
  }
};

TEST_F(Startup, ReachesTheGameFromThePackageOverRealHttp) {
  m_client.UseRealHttp();
  m_client.Folder().Write("StreamingAssets/Config.bytes", R"({"version":"3.1","verurl":"http://127.0.0.1:1/version"})");
  WebRequest::Reroute("http://127.0.0.1:1/", m_client.Server().Http().Address() + "/");
  ASSERT_TRUE(m_client.Boot());
  EXPECT_EQ(RequestsFor("/version"), 1);
  EXPECT_EQ(BaseConfigInfo::Version(), "3.1." + BaseConfigInfo::AbVersion);

  int backClicks = 0;
  SDKCallback::BackBtnClickAction += [&] { ++backClicks; };
  Input::ReportKeyDown(Key::Escape);
  m_client.RunFor(0.2);
  EXPECT_EQ(backClicks, 1);
}

TEST_F(Startup, MissesNeitherAHostNorOptionalFilesOnADesktop) {
  ASSERT_TRUE(m_client.Boot());
  for (const char* complaint : {"GetQorLib failed", "GetPlatformObjJO failed", "ReadFile failed"}) {
    EXPECT_FALSE(m_log.Has(complaint)) << complaint;
  }
}

TEST_F(Startup, ComplainsOfAHostThatLacksItsLibrary) {
  ScriptedHost::Install()->Activity()->Answer("GetQorLib");
  ASSERT_TRUE(m_client.Boot());
  EXPECT_TRUE(m_log.Has("GetQorLib failed"));
}

TEST_F(Startup, ANewPackageDiscardsWhatUpdatesInstalledForTheOldOne) {
  m_client.Folder().Write("data/StreamingAssets/ab/asset_time.bytes", "older");
  m_client.Folder().Write("data/StreamingAssets/ab/deps.bytes", "of the old package");
  ASSERT_TRUE(m_client.Boot());
  EXPECT_EQ(Installed("deps.bytes"), "");
  EXPECT_NE(Installed("asset_time.bytes"), "older");
}

TEST_F(Startup, WhateverStandsInPlaceOfAnIndexIsReplaced) {
  const auto package = StandIn::Release::FromPackage(m_client.Folder().Path("game.pak"));
  for (const char* name : {"root.bytes", "files.bytes", "asset_time.bytes"}) {
    for (const char* index : {"root.bytes", "files.bytes", "asset_time.bytes"}) {
      m_client.Folder().Write(Format("data/StreamingAssets/ab/{0}", index), AsText(package.files.at(index)));
    }
    const std::string path = m_client.Folder().Path(Format("data/StreamingAssets/ab/{0}", name));
    Files::Delete(path);
    Files::CreateFolder(path);
    EXPECT_EXIT(std::_Exit(m_client.Boot() ? 0 : 1), testing::ExitedWithCode(0), "") << name;
  }
}

TEST_F(Startup, AFullDiskIsNamedAtTheFirstStart) {
  m_client.Launch();
  const FullDisk full;
  EXPECT_THAT(AwaitDialog(), HasSubstr("存储空间不足，请至少腾出 1M"));
}

// Each holds something that every start needs.
TEST_F(Startup, ADamagedPackageIsNamed) {
  const std::string sound = m_client.Folder().Read("game.pak");
  Files::Delete(m_client.Folder().Path("game.pak"));  // which links to the build's own
  for (const char* name : {"resources.bytes", "assets_scenes_scenemain.ab", "ui_login_mainloginui.ab"}) {
    const std::string entry = Format("assets/ab/{0}", name);
    constexpr size_t kAfterTheName = 30;
    const size_t inTheDirectory = sound.rfind(entry) + entry.size() - 1;
    for (const size_t place : {sound.find(entry) + entry.size() + kAfterTheName, inTheDirectory}) {
      std::string damaged = sound;
      damaged.at(place) ^= 1;
      m_client.Folder().Write("game.pak", damaged);
      EXPECT_EXIT(
          {
            m_client.Launch();
            std::_Exit(AwaitDialog() == Format("游戏文件已损坏，请重新安装游戏。\n{0}", name) ? 0 : 1);
          },
          testing::ExitedWithCode(0), "")
          << name << " at " << place;
    }
  }
}

TEST_F(Startup, AFailedVersionCheckCanBeTriedAgain) {
  AnswerVersionCheck("{}");
  m_client.Launch();
  for (const char* next : {"[1]", "<html>", R"({"update":"a text reads as 0"})"}) {
    EXPECT_THAT(AwaitDialog(), HasSubstr("无法读取版本信息（1）"));
    AnswerVersionCheck(next);
    Press(kOk);
  }
  EXPECT_TRUE(m_client.RunIntoGame());
}

TEST_F(Startup, ASilentVersionServiceTimesOutAfterThreeTries) {
  m_client.Server().Http().Route("/version", [](const auto&) { return std::nullopt; });
  m_client.Launch();
  EXPECT_TRUE(AwaitTitle("正在检查更新..."));
  m_client.RunFor(45);
  EXPECT_THAT(AwaitDialog(), HasSubstr("连接超时"));
  EXPECT_EQ(RequestsFor("/version"), 3);
}

TEST_F(Startup, AServicesEndlessTextIsCut) {
  AnswerVersionCheck(R"({"update":3,"err":")" + std::string(100'000, 'x') + "\"}");
  m_client.Launch();
  EXPECT_TRUE(AwaitTitle("x…"));
}

TEST_F(Startup, StopsWithTheServicesErrorText) {
  AnswerVersionCheck(R"({"update":3,"err":"维护中"})");
  m_client.Launch();
  EXPECT_TRUE(AwaitTitle("维护中"));
}

TEST_F(Startup, AnUpdateWithoutANoticeStillSaysWhatToDo) {
  AnswerVersionCheck(R"({"update":2})");
  m_client.Launch();
  EXPECT_THAT(AwaitDialog(), HasSubstr("请安装新版客户端"));
}

TEST_F(Startup, StopsAtAnUpdateTypeWithoutAnAction) {
  AnswerVersionCheck(R"({"update":4})");
  m_client.Launch();
  EXPECT_TRUE(AwaitTitle("UPDATE_REPAIR_CLIENT"));
}

TEST_F(Startup, StopsWithoutADataFolder) {
  PretendAndroid()->Answer("GetDataDir");
  m_client.Launch();
  EXPECT_TRUE(AwaitTitle("存储空间"));
  EXPECT_EQ(RequestsFor("/version"), 0);
}

TEST_F(Startup, HandsAProgramUpdateToTheHost) {
  const auto library = PretendAndroid();
  library->Answer("ManualDownload", true);
  std::string opened;
  Application::SetUrlOpener([&](const std::string& url) { opened = url; });
  AnswerVersionCheck(R"({"update":2,"err":"请更新","prog_url":"http://a/new.apk","prog_help":"http://a/help"})");
  m_client.Launch();
  EXPECT_EQ(AwaitDialog("ConfirmUIIos"), "请更新");
  Press("ConfirmUIIos/GoButton/ButtonHelp");
  for (int tap = 0; tap < 2; ++tap) Press("ConfirmUIIos/GoButton/ButtonConfirm");
  EXPECT_EQ(opened, "http://a/help");
  EXPECT_EQ(library->CallsOf("ManualDownload"), std::vector<HostArguments>(2, {std::string("http://a/new.apk")}));
}

TEST_F(Startup, AnEndlessNoticeOfAnUpdateLeavesRoomForItsButtons) {
  std::string notice;
  for (int i = 0; i < 10'000; ++i) notice += "请更新";
  AnswerVersionCheck(R"({"update":2,"prog_help":"http://a/help","err":")" + notice + "\"}");
  m_client.Launch();
  EXPECT_THAT(AwaitDialog("ConfirmUIIos"), testing::EndsWith("…"));
}

TEST_F(Startup, SaysSoWhenTheGameSceneDoesNotLoad) {
  EditorRun::scene = "SceneOfNoBundle";
  m_client.Launch();
  EXPECT_THAT(AwaitDialog(), HasSubstr("进入游戏失败"));
}

TEST_F(Startup, ThePackagesOwnCopyServesForABundleThatIsDamagedMeanwhile) {
  m_client.Launch();
  ASSERT_TRUE(m_client.RunUntil([&] { return !Installed("asset_time.bytes").empty(); }));
  for (const char* bundle : {"assets_scenes_scenemain.scene", "zeph_shader", "ui_mainloginui"}) {
    m_client.Folder().Write(Format("data/StreamingAssets/ab/{0}.ab", bundle), "damaged");
  }
  EXPECT_TRUE(m_client.RunIntoGame());
}

TEST_F(Startup, ShowsTheReleasesOwnLogoAtItsSize) {
  m_client.Folder().Write("StreamingAssets/logo.png", AsText(Pictures::EncodePng({3, 2, Bytes(24, 255)})));
  m_client.Folder().Write("StreamingAssets/start.png", "no picture");
  m_client.Launch();
  EXPECT_EQ(UiRect::Of(Screen().Find("Logo"))->Size(), (Vector2{3, 2}));
  EXPECT_EQ(Screen().Find("Background1")->Get<Image>()->GetSprite()->name, "bg_login");
}

TEST_F(Startup, WritesSizesAndSpeeds) {
  m_client.Launch();
  EXPECT_EQ(GetDownDataSize(1024), "1024B");
  EXPECT_EQ(GetDownDataSize(1025), "1.00KB");
  EXPECT_EQ(GetDownDataSize(1048576), "1024.00KB");
  EXPECT_EQ(GetDownDataSize(1048577), "1.00M");
  const DownloadLine beforeAnyTimeHasPassed = {int64_t{3} << 30, 1572864, 500};
  EXPECT_EQ(beforeAnyTimeHasPassed.ToString(), "正在下载 1.500M / 3072.000M（0%）  0B/s");
}

}  // namespace
}  // namespace TzGame
