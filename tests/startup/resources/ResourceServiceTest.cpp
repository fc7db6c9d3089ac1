/*
 * Checks how resources are found by path and given back, how scenes load together with their
 * bundles, and how binary tables are read. The services under test are static, so a test first
 * sets up what they read from: a folder of packed resources, bundles of its own, or files mounted
 * as builtin assets. Failures are told by empty results and by the reason in the log or in the
 * scene loader.
 */
#include <gmock/gmock.h>

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Assets/ContentFolder.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Scenes.h"
#include "GameBase/XResBinUtil.h"
#include "GameBase/services/DFileUtil.h"
#include "GameBase/services/DResources.h"
#include "QorGameLib/scene/SceneAssetLoader.h"
#include "QorProtoBase/Format.h"
#include "Support/Engine/LogCapture.h"
#include "Support/Paths.h"
#include "Support/QorGameLib/BundleFolder.h"
#include "Support/startup/GameResources.h"
#include "startup/ServiceRegistration.h"
#include "startup/resources/EditorNotRunResourcesImp.h"
#include "startup/resources/EngineSceneLoader.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

TEST(ResourceService, EveryTableAndTemplateLoadsFromThePackageAloneAndIsFreedAgain) {
  const GameResources resources;
  // Bundles that are loaded from the start are no leak, so the count is compared with this one and
  // not with zero.
  const int bundlesAtFirst = DResources::GetAllAssetBundleCount();
  int loaded = 0;
  for (const std::string& folder : {TestPaths::PackedTables(), TestPaths::Content()}) {
    for (const ContentFile& content : ReadContentFolder(folder)) {
      const std::string& path = content.file.path;
      if (!path.starts_with("Config/ResBin") && !path.ends_with(".ui")) continue;
      if (path.starts_with("UI/models/")) continue;  // the viewer's alone
      for (const std::string& resPath : content.file.assetNames) {
        EXPECT_TRUE(DResources::LoadResourceAsset(resPath, AssetType::Any())) << resPath;
        ++loaded;
      }
    }
  }
  // Without any matching file the loops would pass and prove nothing.
  EXPECT_GT(loaded, 0);

  // Bundles that never expire have to go as well, or the count would stay above the first one.
  DResources::UnloadUnusedAb(NeverExpireBundles::Unload);

  EXPECT_EQ(DResources::GetAllAssetBundleCount(), bundlesAtFirst);
}

TEST(ResourceService, AStreamingTextEndsAtItsFirstZeroByte) {
  const GameResources resources;
  // The length is given, 4 + 1 + 4 = 9, because a string made from the literal alone would end at
  // the zero byte and the file would lack the rest.
  EXPECT_TRUE(DFileUtil::WriteToFile(resources.Folder().Path("StreamingAssets/a.txt"), std::string("text\0more", 9)));
  EXPECT_TRUE(DFileUtil::WriteToFile(resources.Folder().Path("StreamingAssets/empty.txt"), ""));

  EXPECT_EQ(DResources::LoadStreamTextAsset("a.txt"), "text");
  // An empty file gives nothing at all, not an empty text.
  EXPECT_EQ(DResources::LoadStreamTextAsset("empty.txt"), std::nullopt);
}

TEST(ResourceService, WithoutAnImplementationOnlyAssetLoadsCallBack) {
  std::vector<std::string> calls;
  DResources::LoadResourceAssetAsync("a", AssetType::Any(), [&](const Asset&) { calls.push_back("load"); });
  DResources::PreloadResourceAssetAsync("a", [&] { calls.push_back("preload"); });
  DResources::AllocObjectAsync("a", [&](SceneObject*) { calls.push_back("alloc"); });
  // No frame has run, so these two must call back within the call itself. Who waits for an object
  // hears nothing.
  EXPECT_THAT(calls, ElementsAre("load", "preload"));
}

TEST(ResourceService, ToolsGetPlainCopiesOfBuiltinTemplates) {
  BuiltinAssets::Mount({{"Fx/a.ui", {"Fx/Spark"}, ToBytes("object Spark at=1,2,3\n")}});
  DResources::RegistImp(std::make_shared<EditorNotRunResourcesImp>());

  // The position and the inactive state asked for here are not applied: the copy stands at the
  // template's 1, 2, 3 and is active.
  const SceneObject* spark = DResources::AllocObject("Fx/Spark", nullptr, {9, 9, 9}, {}, Activation::Inactive);

  ASSERT_TRUE(spark && spark->IsActive());
  EXPECT_EQ(spark->GetTransform().LocalPosition(), (Vector3{1, 2, 3}));
}

class SceneLoading : public testing::Test {
 protected:
  SceneLoading() {
    // The bundle is named after the scene's path, in small letters and with underscores for
    // slashes. The scene asset in it holds the path of the template that describes the scene.
    m_folder.AddBundle("assets_scenes_town.scene", {{"Scenes/Town.ui", {}, ToBytes("scene Town\n  Well\n")},
                                                    {"Assets/Scenes/Town.scene", {}, ToBytes("Scenes/Town")}});
    m_folder.Mount();
  }

  // The progress values, then "loaded" when the completion came.
  static std::string LoadAsync(const std::string& sceneName) {
    std::vector<std::string> calls;
    Routines::Start(EngineSceneLoader::LoadSceneAsync(
        sceneName, [&](float share) { calls.push_back(ToText(share)); }, [&] { calls.push_back("loaded"); }));
    // The callbacks refer to locals of this method, so the load has to be over, or have failed,
    // within these frames.
    RunFrames(10);
    return Join(calls, " ");
  }

  BundleFolder m_folder;
  LogCapture m_log;
  // One instance serves all tests, so an error stays visible until another load clears it.
  SceneAssetLoader& m_assets = SceneAssetLoader::Instance();
};

TEST_F(SceneLoading, BundlesTakeTheFirstHalfOfTheProgress) {
  // Up to 0.5 the bundles load, from there the scene itself. Values may repeat while frames pass,
  // but they do not fall.
  EXPECT_EQ(LoadAsync("Town"), "0 0.5 0.5 0.5 1 loaded");
  EXPECT_TRUE(SceneObject::FindInScene("Well"));
  EXPECT_FALSE(m_assets.haveError());
}

TEST_F(SceneLoading, AFailureStopsTheProgressAndLeavesItsReasonUntilTheNextLoad) {
  // The bundle half counts as done although there is no such bundle; then neither 1 nor the
  // completion follows.
  EXPECT_EQ(LoadAsync("Nowhere"), "0.5 0.5");
  EXPECT_EQ(m_assets.lastError(), "Load depends asset failed, scene path[Assets/Scenes/Nowhere.scene]");

  GameCoreConfig::UseAssetBundle = false;
  EXPECT_EQ(LoadAsync("Town"), "");
  EXPECT_EQ(m_assets.lastError(), "LoadLevelAsync failed: Town");

  GameCoreConfig::UseAssetBundle = true;
  EngineSceneLoader::LoadScene("Town", Persist::No);
  // The scene changes with the next frame, not within the call.
  RunFrames(1);
  EXPECT_EQ(Scenes::CurrentName(), "Town");
  EXPECT_FALSE(m_assets.haveError());
}

// The smallest row that can be told apart: one number of two bytes.
struct NumberRow {
  static constexpr std::string_view kName = "NumberRow";
  PbResult unpack(PbReadBuf& in) { return in.read(number); }
  uint16_t number = 0;
};

void AddBuiltin(const std::string& path, Bytes file) {
  BuiltinAssets::Mount({{path + ".bytes", {path}, std::move(file)}});
}

TEST(ResourceService, TablesAreReadWholeOrNotAtAll) {
  BaseLibMgr::InitLibForEditorNotRun();
  const LogCapture log;
  const auto table = [](uint8_t tagEnd, uint8_t countStart, uint8_t countEnd) {
    // Numbers are stored with the high byte first. The tag comes first and the row count at byte
    // 12; rows start at byte 20, here 7 and 8, and a lone byte 9 is left over.
    return Bytes{0, 0, 0x2D, tagEnd, 0, 0, 0, 0, 0, 0, 0, 0, countStart, 0, 0, countEnd, 0, 0, 0, 0, 0, 7, 0, 8, 9};
  };
  AddBuiltin("whole", table(0xEF, 0, 2));
  AddBuiltin("foreign", table(0xEE, 0, 2));
  // The count bytes FF 00 00 00 make 4278190080 rows. Rows 0 and 1 can be read, but for row 2 only
  // one byte is left, so reading stops there.
  AddBuiltin("boastful", table(0xEF, 0xFF, 0));
  AddBuiltin("rowless", table(0xEF, 0, 0));

  EXPECT_EQ(XResBinUtil::ReadResBinFromInternelResource<NumberRow>("whole").value().at(1).number, 8);
  for (const char* path : {"foreign", "boastful", "rowless", "missing"}) {
    EXPECT_FALSE(XResBinUtil::ReadResBin<NumberRow>(path)) << path;
  }
  EXPECT_TRUE(log.Has("ResDefUtil.ParseHead[foreign] failed"));
  EXPECT_TRUE(log.Has("ParseItem failed, Index[2] ResNum[4278190080] Type[NumberRow] path[boastful]"));
  EXPECT_TRUE(log.Has("XResource.LoadBin[missing] failed"));
  // A table without rows gives no result either, but it is not logged as a failure.
  EXPECT_FALSE(log.Has("rowless"));
}

}  // namespace
}  // namespace TzGame
