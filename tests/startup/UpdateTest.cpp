#include <thread>

#include "Engine/Host/Application.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/Regex.h"
#include "Engine/Io/SevenZip.h"
#include "Engine/Net/Network.h"
#include "Engine/Scene/Scenes.h"
#include "GameBase/AssetVerInfo.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameNative/update/CodeFiles.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorProtoBase/Format.h"
#include "StartupFixture.h"
#include "Support/FullDisk.h"
#include "standin/services/VersionService.h"

namespace TzGame {
namespace {

using StandIn::HttpResponse;
using testing::HasSubstr;

constexpr std::string_view kCancel = "ConfirmUI/GoButton/ButtonCancel";

class Update : public StartupFixture {
 protected:
  // Takes precedence over the published file of that name. A later call replaces an earlier one,
  // by which a test mends or spoils an answer between two tries.
  void Serve(const std::string& name, HttpResponse response) {
    m_client.Server().Http().Route("/assets/" + name, [response](const auto&) { return response; });
  }
  // Assets travel as 7z archives, while the index files are served as they are. The entries are
  // named separately from the archive, so it can hold something other than what its name promises.
  void ServeArchive(const std::string& name, const Contents& files) {
    std::vector<SevenZip::File> entries;
    for (const auto& [entry, content] : files) entries.push_back({entry, ToBytes(content)});
    Serve(name, {CopyText(SevenZip::Pack(entries))});
  }
  void SignWith(const Bytes& privateKey) { m_client.Server().State<StandIn::Release>().signingKey = privateKey; }

  // Reads the release itself and not the answers set by Serve, so a test can take the sound text
  // and alter it.
  std::string PublishedFile(const std::string& name) {
    return CopyText(m_client.Server().State<StandIn::Release>().files.at(name));
  }
  static std::string PackagedFile(const std::string& name) {
    return CopyText(StandIn::Release::FromPackage(Folders::Current().dataPath).files.at(name));
  }

  // In a process of its own, as the game's instances live as long as that.
  [[noreturn]] void StartAndQuit() {
    m_client.Launch();
    // Leaves without running destructors, so the child does not tear down the fixture that the
    // parent goes on using. Code 0 tells the parent that the game was reached.
    std::_Exit(m_client.RunIntoGame() ? 0 : 1);
  }

  void ExpectAllInstalled() {
    for (const auto& [name, content] : kThreeFiles) EXPECT_EQ(Installed(name), content);
    EXPECT_EQ(BaseConfigInfo::AbVersion, "next");
  }

  // The last path has a folder and characters beyond ASCII, so both are covered wherever these
  // files are used.
  const Contents kThreeFiles = {{"a.ab", "first"}, {"b.ab", "second"}, {"sub/青崖.ab", "third"}};
  const Bytes kPublisherKey = Bytes(32, 1);
};

TEST_F(Update, FetchesOnlyWhatChanged) {
  Publish(kThreeFiles);
  ASSERT_TRUE(m_client.Boot());
  ExpectAllInstalled();
  EXPECT_EQ(RequestsFor("/assets/a.ab"), 1);
  // The package brings deps.bytes along, so a release that leaves it unchanged must not cause a
  // request.
  EXPECT_EQ(RequestsFor("/assets/deps.bytes"), 0);
  EXPECT_FALSE(Files::FolderExists(m_client.Folder().Path("data/download")));
}

TEST_F(Update, AsksFirstOnMobileData) {
  Network::SetReachability(Reachability::CarrierData);
  Publish(kThreeFiles);
  m_client.Launch();
  // The dialog counts the files to fetch, which are the three published ones; none may be
  // requested before the player agrees.
  EXPECT_THAT(AwaitDialog(), HasSubstr("3 个更新文件"));
  EXPECT_EQ(RequestsFor("/assets/a.ab"), 0);
  Press(kOk);
  ASSERT_TRUE(m_client.RunIntoGame());
  ExpectAllInstalled();
}

// The first run is a process of its own, which dies as soon as this file holds its new content.
class CutOffUpdate : public Update, public testing::WithParamInterface<const char*> {
 protected:
  [[noreturn]] void RunAndDie(const std::string& name) {
    // The parameter names the place of arrival, the server only the file: StreamingAssets/ab/a.ab
    // is compared with the published a.ab. Comparing the whole content keeps an older or
    // half-written file from counting as arrived.
    const std::string published = PublishedFile(Files::NamePart(name));
    const auto hasArrived = [&] { return m_client.Folder().Read("data/" + name) == published; };
    // Several files are installed in one frame.
    std::thread watcher([&] {
      while (!hasArrived()) std::this_thread::yield();
      // Ends the process from this thread while the main one is still at work, so the folder stays
      // as a sudden death leaves it.
      std::_Exit(0);
    });
    m_client.Launch();
    // Arrival gives 0 whichever thread sees it first; 1 means that the file did not come, and
    // fails the test in the parent.
    std::_Exit(m_client.RunUntil(hasArrived) ? 0 : 1);
  }
};

TEST_P(CutOffUpdate, IsCompletedAtTheNextStart) {
  Publish(kThreeFiles);
  ASSERT_EXIT(RunAndDie(GetParam()), testing::ExitedWithCode(0), "");
  // At the moment of death a.ab may still lie in the download folder or be installed already.
  // Either way the next start has to use it.
  const bool hasArrived = m_client.Folder().Read("data/download/a.ab") == "first" || Installed("a.ab") == "first";
  ASSERT_TRUE(m_client.Boot());
  ExpectAllInstalled();
  // Only this process's requests count, so a file that the child had finished must show none.
  EXPECT_EQ(RequestsFor("/assets/a.ab"), hasArrived ? 0 : 1);
}

TEST_P(CutOffUpdate, LeavesNothingBehindOnceItIsWithdrawn) {
  const std::string shipped = PackagedFile("deps.bytes");
  // The added line break makes deps.bytes differ from the packaged one, which shows later whose
  // copy is being served.
  Publish({{"a.ab", "first"}, {"b.ab", "second"}, {"deps.bytes", shipped + "\n"}, {"sub/青崖.ab", "third"}});
  ASSERT_EXIT(RunAndDie(GetParam()), testing::ExitedWithCode(0), "");
  // The installed root.bytes decides what the next start must show: the update as a whole, or the
  // package as if there had been no update.
  const bool isComplete = Installed("root.bytes") == PublishedFile("root.bytes");
  // From here on the server has nothing with which an unfinished update could be completed.
  m_client.Server().State<StandIn::Release>() = {};
  ASSERT_TRUE(m_client.Boot());
  EXPECT_EQ(BaseConfigInfo::AbVersion == "next", isComplete);
  std::string ignored;
  const std::string served = AssetBundleFileMgr::Instance().ReadTextFile("deps.bytes", ignored).value_or("");
  EXPECT_EQ(served, isComplete ? shipped + "\n" : shipped);
  EXPECT_EQ(Installed("sub/青崖.ab"), isComplete ? "third" : "");
}

// The process dies at downloads as well as at installed files, up to the root.bytes that makes the
// update count.
INSTANTIATE_TEST_SUITE_P(At, CutOffUpdate,
                         testing::Values("download/root.bytes", "download/b.ab", "StreamingAssets/ab/a.ab",
                                         "StreamingAssets/ab/files.bytes", "StreamingAssets/ab/root.bytes"));

// One file fails at three stages in turn: download, unpacking and checksum.
TEST_F(Update, AFaultyFileInstallsNothingAndCanBeTriedAgain) {
  Publish(kThreeFiles);
  Serve("b.ab", HttpResponse::Status(503));
  m_client.Launch();
  EXPECT_THAT(AwaitDialog(), HasSubstr("下载 b.ab 失败"));
  // The new answer must be in place before the press, which starts the next try at once.
  Serve("b.ab", {"no archive"});
  Press(kOk);
  EXPECT_THAT(AwaitDialog(), HasSubstr("解压文件 b.ab 失败"));
  // The wrong content is as long as the right one, six bytes, so the length cannot give it away.
  ServeArchive("b.ab", {{"b.ab", "sec0nd"}});
  Press(kOk);
  EXPECT_THAT(AwaitDialog(), HasSubstr("b.ab 校验失败"));
  // By now a.ab has had three chances to arrive soundly, yet nothing is installed while another
  // file is missing.
  EXPECT_EQ(Installed("a.ab"), "");

  ServeArchive("b.ab", {{"b.ab", "second"}});
  Press(kOk);
  ASSERT_TRUE(m_client.RunIntoGame());
  ExpectAllInstalled();
}

TEST_F(Update, AFileMayBecomeAFolderAndAFolderAFile) {
  // The next release swaps the kinds of a and b, so the old file a must go before the folder a can
  // be made, and the old folder b before the file b.
  Publish({{"a", "file"}, {"b/c", "in a folder"}});
  ASSERT_EXIT(StartAndQuit(), testing::ExitedWithCode(0), "");
  Publish({{"a/c", "in a folder"}, {"b", "file"}});
  // Both releases are called next, so the answer is fixed here to demand an update of a client
  // that has that version already.
  AnswerVersionCheck(R"({"update":1,"asseturl":")" + m_client.Server().Http().Address() + R"(/assets"})");
  ASSERT_TRUE(m_client.Boot());
  EXPECT_EQ(Installed("a/c"), "in a folder");
  EXPECT_EQ(Installed("b"), "file");
}

TEST_F(Update, ASizeInTheIndexIsOnlyShown) {
  Publish(kThreeFiles);
  Serve("files.bytes", {ReplaceAll(PublishedFile("files.bytes"), R"("size":5)", R"("size":1)")});
  // The altered files.bytes would not match a sum of the published one, so this root lists it
  // without any.
  Serve("root.bytes", {R"({"ver":"next","list":[{"path":"files.bytes","size":1}]})"});
  ASSERT_TRUE(m_client.Boot());
  ExpectAllInstalled();
}

TEST_F(Update, AFullDiskIsNamedWithTheRoomThatIsNeeded) {
  Publish(kThreeFiles);
  m_client.Launch();
  // Waits for the download to begin, so that the full disk meets the update and not the start
  // before it.
  ASSERT_TRUE(m_client.RunUntil([&] { return RequestsFor("/assets/a.ab") > 0; }));
  {
    // The disk is full only within this block, so the press below starts a try that has room
    // again.
    const FullDisk full;
    EXPECT_THAT(AwaitDialog(), HasSubstr("存储空间不足，请至少腾出 1M"));
  }
  Press(kOk);
  ASSERT_TRUE(m_client.RunIntoGame());
  ExpectAllInstalled();
}

class DamagedUpdate : public Update, public testing::WithParamInterface<const char*> {};

TEST_P(DamagedUpdate, IsWholeAgainAtTheNextStart) {
  Publish(kThreeFiles);
  ASSERT_EXIT(StartAndQuit(), testing::ExitedWithCode(0), "");
  std::string content = PublishedFile(GetParam());
  // Flips the lowest bit of the middle byte and keeps the length. In b.ab, with six bytes, that is
  // index 3: second becomes secnnd.
  content[content.size() / 2] ^= 1;
  m_client.Folder().Write(Format("data/StreamingAssets/ab/{0}", GetParam()), content);
  EXPECT_EXIT(StartAndQuit(), testing::ExitedWithCode(0), "");
  for (const auto& [name, expected] : kThreeFiles) EXPECT_EQ(Installed(name), expected);
}

INSTANTIATE_TEST_SUITE_P(Of, DamagedUpdate, testing::Values("resources.bytes", "files.bytes", "b.ab"));

TEST_F(Update, WithoutChecksumsTheDigestsTellWhatIsDamaged) {
  Publish(kThreeFiles);
  // Replaces the checksums alone; the digests stay and are all that can tell a damaged file from a
  // sound one.
  const auto none = [](const auto&) { return R"("crc":0)"; };
  Serve("files.bytes", {Regex(R"("crc":\d+)").Replace(PublishedFile("files.bytes"), none)});
  Serve("root.bytes", {R"({"ver":"next","list":[{"path":"files.bytes","size":1}]})"});
  ASSERT_EXIT(StartAndQuit(), testing::ExitedWithCode(0), "");
  m_client.Folder().Write("data/StreamingAssets/ab/b.ab", "sec0nd");
  EXPECT_EXIT(StartAndQuit(), testing::ExitedWithCode(0), "");
  EXPECT_EQ(Installed("b.ab"), "second");
  ASSERT_TRUE(m_client.Boot());
  // The child before this repaired the file, so this start has to find it sound by its digest.
  EXPECT_EQ(RequestsFor("/assets/b.ab"), 0) << "a sound file is not fetched again";
}

TEST_F(Update, OfAPathThatIsListedTwiceTheFirstEntryCountsForGood) {
  Publish(kThreeFiles);
  // Appends a second entry for a.ab whose sum does not fit the served file. Were it to count, the
  // update could not succeed.
  Serve("files.bytes", {ReplaceAll(PublishedFile("files.bytes"), "]", R"(,{"path":"a.ab","size":1,"crc":1}])")});
  Serve("root.bytes", {R"({"ver":"next","list":[{"path":"files.bytes","size":1},{"path":"files.bytes","size":2}]})"});
  ASSERT_EXIT(StartAndQuit(), testing::ExitedWithCode(0), "");
  // With the release gone, a start that held a.ab against the second entry would find it damaged
  // and have nowhere to fetch it from.
  m_client.Server().State<StandIn::Release>() = {};
  ASSERT_TRUE(m_client.Boot());
  ExpectAllInstalled();
}

// Who has it from the package keeps it: the other sum is of no file that exists.
TEST_F(Update, WhatAnUnchangedIndexListsNoLaterOneChanges) {
  Publish({});
  std::string root =
      Regex(R"("ver":"[^"]*")").Replace(PackagedFile("root.bytes"), [](const auto&) { return R"("ver":"next")"; });
  // The first closing bracket ends the list, so the new index comes after the packaged ones, whose
  // own entries stay as they are.
  root.insert(root.find(']'), R"(,{"path":"more.bytes","size":1})");
  Serve("root.bytes", {root});
  // Both files are listed by an unchanged index of the package already. A client that believed
  // these entries would look for content that does not exist.
  Serve("more.bytes", {R"({"list":[{"path":"deps.bytes","md5":"x","size":1,"crc":1},
                                   {"path":"resources.bytes","md5":"x","size":1,"crc":1}]})"});
  ASSERT_TRUE(m_client.Boot());
  EXPECT_EQ(BaseConfigInfo::AbVersion, "next");
  EXPECT_TRUE(m_log.Has("file entry repeated: deps.bytes, resources.bytes"));
}

TEST_F(Update, AFileWithoutADigestComesWithEachUpdate) {
  const auto publishWithoutDigest = [this](const std::string& content) {
    Publish({{"a.ab", content}});
    // The digest is computed from the content only to find its text in the index and cut it out
    // there.
    const std::string digest = Digest::Md5Hex(AsBytes(content));
    Serve("files.bytes", {ReplaceAll(PublishedFile("files.bytes"), digest, "")});
    Serve("root.bytes", {R"({"ver":"next","list":[{"path":"files.bytes","size":1}]})"});
    AnswerVersionCheck(R"({"update":1,"asseturl":")" + m_client.Server().Http().Address() + R"(/assets"})");
  };
  publishWithoutDigest("old");
  ASSERT_EXIT(StartAndQuit(), testing::ExitedWithCode(0), "");
  publishWithoutDigest("new");
  ASSERT_TRUE(m_client.Boot());
  EXPECT_EQ(Installed("a.ab"), "new");
}

TEST_F(Update, AnOlderProgramIsToldToInstallTheNewOneInstead) {
  const std::string config = m_client.Folder().Read("StreamingAssets/Config.bytes");
  // Puts a zero in front of the program's version, so that one such as 1.4 becomes 0.1.4 and is
  // older than the release demands.
  m_client.Folder().Write("StreamingAssets/Config.bytes", ReplaceAll(config, R"("version": ")", R"("version": "0.)"));
  Publish(kThreeFiles);
  m_client.Launch();
  EXPECT_THAT(AwaitDialog(), HasSubstr("请安装新版客户端"));
  EXPECT_EQ(Installed("a.ab"), "");
}

TEST_F(Update, RefusesIndexesThatWouldDoHarm) {
  Publish({});
  // Only brings up the first dialog; after that, each press tries the root served just before it.
  Serve("root.bytes", {"garbled"});
  m_client.Launch();
  // In order: no version, a version of a thousand digits, a path out of the folder, a library in
  // place of an index, the same library with a dot behind it, a wrong sum, and an index that
  // itself lists a path out of the folder.
  const std::string harmfulRoots[] = {
      R"({"list":[]})",
      R"({"ver":")" + std::string(1000, '9') + R"(","list":[]})",
      R"({"ver":"next","list":[{"path":"../../escaped","size":1}]})",
      R"({"ver":"next","list":[{"path":"libclient.so","size":1}]})",
      R"({"ver":"next","list":[{"path":"libclient.so/.","size":1}]})",
      R"({"ver":"next","list":[{"path":"files.bytes","size":1,"crc":1}]})",
      R"({"ver":"next","list":[{"path":"evil.bytes","size":1}]})",
  };
  Serve("evil.bytes", {R"({"list":[{"path":"../evil.ab","size":1}]})"});
  // These names answer with a proper empty index, so the refusal comes from the path and not from
  // a failed download.
  for (const char* name : {"../../escaped", "libclient.so", "libclient.so/."}) Serve(name, {R"({"list":[]})"});
  for (const std::string& root : harmfulRoots) {
    ASSERT_NE(AwaitDialog(), "");
    Serve("root.bytes", {root});
    Press(kOk);
    ASSERT_THAT(AwaitDialog(), HasSubstr("获取更新内容失败")) << root;
  }
}

TEST_F(Update, InstallsOnlySignedCodeOfItsOwnArchitectureAndThenRestarts) {
  const auto library = PretendAndroid();
  library->Answer("RestartApp");
  CodeFiles::publicKeyHex = Digest::ToHex(Signature::PublicKeyOf(kPublisherKey));
  Publish({{"arm64_libclient.so", "signed code"}, {"x86_libclient.so", "other"}, {"z.ab", "last"}});
  // This archive also holds an entry named like the library. What is installed in the end must
  // still be the signed code.
  ServeArchive("z.ab", {{"arm64_libclient.so", "smuggled code"}, {"z.ab", "last"}});
  m_client.Launch();
  // The key is changed after the dialog, so the first round fails with the release's initial key
  // and the second with the key of twos. The press of the second round then starts the try signed
  // by the publisher.
  for (const Bytes& nextKey : {Bytes(32, 2), kPublisherKey}) {
    EXPECT_THAT(AwaitDialog(), HasSubstr("arm64_libclient.so 校验失败"));
    EXPECT_EQ(Installed("arm64_libclient.so"), "");
    SignWith(nextKey);
    Press(kOk);
  }
  EXPECT_THAT(AwaitDialog(), HasSubstr("重新启动"));
  EXPECT_EQ(Installed("arm64_libclient.so"), "signed code");
  EXPECT_EQ(Installed("x86_libclient.so"), "");
  // The restart waits for this press, and the program asks for its own end as well.
  Press(kOk);
  EXPECT_EQ(library->CallsOf("RestartApp").size(), 1u);
  EXPECT_TRUE(Application::IsQuitRequested());
}

TEST_F(Update, AGrayVersionSucceedsAfterAFailedTry) {
  AnswerVersionCheck(R"({"update":3,"err":"stop here"})");
  m_client.Launch();
  ASSERT_TRUE(m_client.RunUntil([] { return TextAt("Title") == "stop here"; }));

  // These values are static and outlast the scene, so the startup that begins with the next load
  // finds them.
  ZephStartParamData::fromGrayUpdate = true;
  ZephStartParamData::grayVerInfo.m_updateType = AssetUpdateType::UPDATE_PROGRAME;
  Scenes::Load("SceneRelease");
  EXPECT_THAT(AwaitDialog(), HasSubstr("请安装新版客户端"));
  // Changed while the dialog is open: the press goes on with the new values. Nothing is published
  // yet, so this try has to fail, too.
  ZephStartParamData::grayVerInfo.m_updateType = AssetUpdateType::UPDATE_ASSET;
  ZephStartParamData::grayVerInfo.m_assetUrl = "http://gray/assets";
  Press(kOk);
  EXPECT_THAT(AwaitDialog(), HasSubstr("资源更新失败"));
  EXPECT_TRUE(Screen().Find(kCancel)->IsActive());
  Publish(kThreeFiles);
  Press(kOk);
  EXPECT_THAT(AwaitDialog(), HasSubstr("重新启动"));
  EXPECT_EQ(Installed("b.ab"), "second");
}

}  // namespace
}  // namespace TzGame
