/*
 * Drives the bundle loader through real bundle files in a temporary folder, from mounting to
 * synchronous and asynchronous loads. A test first writes bundles and index files, then mounts the
 * folder, which fails unless the shader bundle loads. Asynchronous requests advance only while
 * frames are run, and their callbacks append to one shared list of answers, so the tests can check
 * order as well as content. Failures show up as empty assets plus messages in the captured log.
 */
#include "QorGameLib/bundle/AssetBundleLoader.h"

#include <gmock/gmock.h>

#include "Engine/Assets/Shader.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Frame/Frame.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/cipher/FastXXTEA.h"
#include "QorProtoBase/Format.h"
#include "Support/Engine/LogCapture.h"
#include "Support/QorGameLib/BundleFolder.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

std::string TextOf(const Asset& asset) { return asset ? std::string(asset.As<TextAsset>()->Text()) : "nothing"; }

class BundleLoader : public testing::Test {
 protected:
  std::string Load(const std::string& path) {
    return TextOf(m_loader.LoadResource(path, AssetType::Any(), WhenMissing::Log));
  }

  // The callback runs for failed loads too and then notes "nothing", so the number of answers
  // matches the number of requests. With a null oper the request has nothing that could cancel it.
  void Request(const std::string& path, const BAsyncOper* oper = nullptr) {
    const auto note = [this](const Asset& asset) { m_answers.push_back(TextOf(asset)); };
    m_loader.StartLoadResourceAsync(path, AssetType::Any(), nullptr, note, BAsyncTicket(oper));
  }

  // Clears earlier answers first, so the result holds just this request; a callback that ran twice
  // would show as two texts joined by a comma.
  std::string LoadAsync(const std::string& path) {
    m_answers.clear();
    Request(path);
    RunFrames(10);
    return Join(m_answers, ",");
  }

  // Enciphers the file in place, so the bundle has to be written before this is called.
  void Encipher(const std::string& fileName, FastXXTEA::Key key) {
    Bytes content = ToBytes(m_folder.Read(fileName));
    FastXXTEA::DoxxV2(content, key);
    m_folder.Write(fileName, AsText(content));
  }

  BundleFolder m_folder;
  LogCapture m_log;
  AssetBundleLoader& m_loader = AssetBundleLoader::Instance();
  std::vector<std::string> m_answers;
};

TEST_F(BundleLoader, RefusesToWorkUntilTheShaderBundleHasLoaded) {
  m_folder.AddText("a");
  EXPECT_FALSE(m_loader.Init());
  m_folder.Write("zeph_shader.ab", "torn");
  EXPECT_FALSE(m_folder.Mount());
  EXPECT_EQ(Load("a"), "nothing");
  // While the loader is not ready, a load merely gives nothing, but this query throws.
  EXPECT_THROW(m_loader.IsResourceAbExist("a"), GameError);

  // A failed start is not final: once a sound shader bundle replaces the torn one, Init succeeds.
  m_folder.AddBundle("zeph_shader", {});
  EXPECT_TRUE(m_loader.Init());
  EXPECT_EQ(Load("a"), "a");
}

TEST_F(BundleLoader, AMissingDependencyIsReportedAndSkipped) {
  m_folder.AddText("a", {"missing", "c"});
  // Closes a circle, a to c and back to a, which loading has to survive.
  m_folder.AddText("c", {"a"});
  // Gives the key a a readable path for the log. The key missing has no entry, so the message
  // below shows it as it is.
  m_folder.Write("md5map.bytes", R"({"list": [{"md5": "a", "path": "Readable/A"}]})");
  ASSERT_TRUE(m_folder.Mount());

  EXPECT_EQ(Load("a"), "a");

  EXPECT_TRUE(m_loader.GetAssetBundle("c"));
  EXPECT_FALSE(m_loader.IsAllDependAbLoaded("a"));
  EXPECT_TRUE(m_log.Has("CreateAssetBundle failed: missing"));
  EXPECT_TRUE(m_log.Has("DoLoadAllDependsAsset failed, parent assetPath:Readable/A, subAssetPath:missing"));
}

TEST_F(BundleLoader, ABrokenBundleGetsItsMessageAndEverythingElseGoesOn) {
  for (const char* key : {"sound", "cut", "flipped", "otherkey", "unlisted"}) m_folder.AddText(key);
  // The first 30 bytes are enough for the file to be recognised as a bundle, hence "cut short"
  // rather than "not a bundle".
  m_folder.Write("cut.ab", m_folder.Read("cut.ab").substr(0, 30));
  // Changes letters but not the length, so only a check of the content can notice it.
  m_folder.Write("flipped.ab", ReplaceAll(m_folder.Read("flipped.ab"), ".txt", ".TXT"));
  m_folder.Write("foreign.ab", "PK this is something else");
  Encipher("sound.ab", AssetBundleUtil::GetEncodeKey());
  Encipher("unlisted.ab", AssetBundleUtil::GetEncodeKey());
  Encipher("otherkey.ab", std::vector<uint32_t>{1, 2, 3, 4});
  // Only listed files are deciphered. That is why unlisted.ab, though enciphered with the right
  // key, is reported as plain "not a bundle", while otherkey.ab gets the message about the key.
  // Naming sound.ab twice must do no harm.
  m_folder.Write("enc_list.bytes", R"(["sound.ab", "otherkey.ab", "sound.ab"])");
  ASSERT_TRUE(m_folder.Mount());

  const std::pair<std::string, std::string> cases[] = {{"cut", "the bundle is cut short"},
                                                       {"flipped", "the bundle is damaged"},
                                                       {"foreign", "not a bundle"},
                                                       {"otherkey", "not a bundle, or enciphered with another key"},
                                                       {"unlisted", "not a bundle"}};
  for (const auto& [key, reason] : cases) {
    EXPECT_EQ(Load(key), "nothing");
    EXPECT_TRUE(m_log.Has(key + ".ab: " + reason)) << key;
    EXPECT_EQ(LoadAsync(key), "nothing");
    EXPECT_TRUE(m_log.Has("AssetBundle CreateFromMemory failed: " + key));
  }
  EXPECT_EQ(LoadAsync("sound"), "sound");
  // Without this the next load would be answered from the bundle in memory, and the synchronous
  // path would not decipher the file again.
  AssetBundlePool::Instance().ForceUnloadAll();
  EXPECT_EQ(Load("sound"), "sound");
}

TEST_F(BundleLoader, AFolderBundleGivesItsAssetsInTheListedOrder) {
  // The bundle holds X before y, while the list names y first and spells x in lower case. The
  // result follows the list, and the names match regardless of case.
  m_folder.AddBundle("data_all", {{"Data/x.txt", {"X"}, ToBytes("x")}, {"Data/y.txt", {"y"}, ToBytes("y")}});
  m_folder.Write("resources_dir.bytes", R"({"data_all": ["y", "absent", "x"]})");
  ASSERT_TRUE(m_folder.Mount());

  const std::vector<Asset> assets = m_loader.LoadAllResource("Data/All", AssetType::Any()).value();

  // The absent asset leaves an empty place, so positions in the result still correspond to
  // positions in the list.
  EXPECT_THAT(assets, ElementsAre(testing::ResultOf(TextOf, "y"), Asset(), testing::ResultOf(TextOf, "x")));
  EXPECT_FALSE(m_loader.LoadAllResource("Data/Other", AssetType::Any()));
}

TEST_F(BundleLoader, ShadersAreFoundByTheirOwnNamesWithOrWithoutWarmup) {
  m_folder.AddBundle("zeph_shader", {{"Glow.shader", {"Glow.shader"}, ToBytes("shader \"Fx/Glow\"\n")}});
  // Maps the asset's name in the bundle to the name that the shader declares for itself, which is
  // the one used to look it up.
  m_folder.Write("shader_path_info.bytes", R"({"Glow.shader": "Fx/Glow"})");
  // Has to be set before Mount, so that the shaders are not yet warmed up and the first lookup
  // finds nothing.
  GameCoreConfig::InitWarmupShader = false;
  ASSERT_TRUE(m_folder.Mount());
  EXPECT_EQ(m_loader.FindShader("Fx/Glow"), nullptr);

  // With warmup disabled, a lookup loads the shader on demand instead of answering only from the
  // warmed ones.
  GameCoreConfig::DisableWarmupShader = true;
  const std::shared_ptr<const Shader> onDemand = m_loader.FindShader("Fx/Glow");
  ASSERT_TRUE(onDemand);
  EXPECT_EQ(onDemand->name, "Fx/Glow");
  EXPECT_EQ(m_loader.FindShader("Other"), nullptr);

  m_loader.WarmupAllShaders();
  EXPECT_TRUE(m_log.Has("Preload shader count:1"));
}

TEST_F(BundleLoader, BundleLoadsTakeTurnsAndReportProgress) {
  m_folder.AddText("a", {"missing", "shared"});
  m_folder.AddText("shared");
  ASSERT_TRUE(m_folder.Mount());
  const auto progress = [this](float share) { m_answers.push_back(Format("{0:F2}", share)); };
  const auto loaded = [this](const std::string& key, AssetBundle* bundle) { m_answers.push_back(bundle ? key : "-"); };

  // Without a budget, a slow machine reports no steps between.
  for (const char* key : {"a", "shared"}) {
    m_loader.StartLoadAssetBundleAsync(
        {.key = key, .progress = progress, .loadedAction = loaded, .frameBudgetSeconds = std::nullopt});
  }
  // Both tasks are counted from the moment they are requested, although they take turns.
  EXPECT_EQ(m_loader.GetAsyncLoadingTaskCount(), 2);
  RunFrames(3);

  // Both progress reports come before the answer for a. By then shared has been loaded as a
  // dependency, so its own request answers without reporting any progress.
  EXPECT_THAT(m_answers, ElementsAre("0.33", "1.00", "a", "shared"));
  EXPECT_EQ(m_loader.GetAsyncLoadingTaskCount(), 0);
}

TEST_F(BundleLoader, WhatWaitsWhileTheDeviceSleepsIsLoadedAfterwards) {
  for (const char* key : {"first", "second", "third"}) m_folder.AddText(key);
  ASSERT_TRUE(m_folder.Mount());
  Frame::Step();
  for (const char* key : {"first", "second", "third"}) {
    m_loader.StartLoadAssetBundleAsync(
        {.key = key, .loadedAction = [this](const std::string& loaded, AssetBundle*) { m_answers.push_back(loaded); }});
  }

  // One very long frame stands for the sleep. The three requests are still waiting when it comes
  // and must neither be dropped nor change their order.
  Frame::Step(21);
  RunFrames(3);

  EXPECT_THAT(m_answers, ElementsAre("first", "second", "third"));
  // A count above zero would mean that a load frame was left open and went on holding its bundles.
  EXPECT_EQ(AssetBundlePool::Instance().GetStat().abLoadingStackCount, 0);
}

TEST_F(BundleLoader, SixResourceLoadsRunAtOnceButNeverTwoOfOnePath) {
  for (const char* key : {"1", "2", "3", "4", "5", "6", "7"}) m_folder.AddText(key);
  ASSERT_TRUE(m_folder.Mount());
  Request("1");
  Request("1");
  RunFrames(1);
  // The second request for the same path does not run beside the first, yet it gets its own answer
  // later.
  EXPECT_EQ(m_loader.GetAsyncLoadingResourceCount(), 1);
  RunFrames(10);

  for (const char* key : {"1", "2", "3", "4", "5", "6", "7"}) Request(key);
  RunFrames(1);
  // Seven different paths are requested, so one has to wait until one of the six places is free.
  EXPECT_EQ(m_loader.GetAsyncLoadingResourceCount(), 6);
  RunFrames(20);

  EXPECT_THAT(m_answers, ElementsAre("1", "1", "1", "2", "3", "4", "5", "6", "7"));
}

TEST_F(BundleLoader, ACancelledOrOrphanedRequestLoadsNothing) {
  m_folder.AddText("a");
  ASSERT_TRUE(m_folder.Mount());
  BAsyncOper cancelled;
  Request("a", &cancelled);
  cancelled.Cancel();
  // The operation is destroyed at the end of this statement, before any frame runs, so the ticket
  // has to notice that its operation is gone.
  Request("a", std::make_unique<BAsyncOper>().get());

  RunFrames(5);

  EXPECT_THAT(m_answers, ElementsAre("nothing", "nothing"));
  // Both callbacks were answered, but the bundle itself was not even loaded.
  EXPECT_FALSE(m_loader.GetAssetBundle("a"));
}

}  // namespace
}  // namespace TzGame
