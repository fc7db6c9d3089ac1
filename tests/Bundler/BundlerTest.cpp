/*
 * Packs small content folders as the build does and loads the result back through the game's own
 * asset classes. A test writes content and rule files into a temporary folder, and from there
 * either asks for the plan or package alone, or has the zip written, mounted and read through the
 * bundle loader. The mounted file system, the folders and the asset libraries are shared
 * singletons, so content and rules must be written before the package is mounted.
 */
#include <gmock/gmock.h>

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/Pictures.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Template/TemplateLibrary.h"
#include "QorGameLib/XResource.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/vfs/ZipVfsDriver.h"
#include "QorProtoBase/GameError.h"
#include "Support/Engine/LogCapture.h"
#include "Support/TempFolder.h"
#include "bundler/Package.h"

namespace Bundler {
namespace {

using namespace TzGame;

class Packing : public testing::Test {
 protected:
  void Author(const std::string& path, std::string_view text) { m_folder.Write("content/" + path, text); }
  void Rule(const std::string& name, std::string_view text) { Author("Config/AbEditorConfig/" + name + ".txt", text); }

  // The rules are read from the same files as the content, so a Rule written after this call has
  // no effect on the plan.
  BundlePlan Plan() {
    const std::vector<ContentFile> content = ReadContentFolder(m_folder.Path("content"));
    return BundlePlan::Make(content, PackingRules::Read(content));
  }

  // The folders come first because the zip is written to, and read from, the data path they give.
  // The file system must be registered before Init, which brings up the loader on top of it. The
  // return type is void because ASSERT_TRUE needs that.
  void PackAndMount() {
    Folders::Set(Folders::Inside(m_folder.Path()));
    WriteZip(Folders::Current().dataPath, MakePackage(Plan(), {.version = "7"}));
    GameCoreConfig::UseAssetBundle = true;
    AssetBundleFileMgr::Instance().RegCustomCreateVfs([] {
      auto system = std::make_unique<VfsSystem>();
      system->AddVfsDriver(std::make_unique<ZipVfsDriver>(Folders::Current().dataPath));
      return system;
    });
    ASSERT_TRUE(AssetBundleLoader::Instance().Init());
  }

  // Gives the raw bytes as they lie in the package, before any loader works on them. If nothing
  // could be read, value() throws and the test fails.
  static std::string Packaged(const std::string& name) {
    std::string errInfo;
    return CopyText(AssetBundleFileMgr::Instance().ReadNormalFile(name, errInfo).value());
  }

  TempFolder m_folder;
  LogCapture m_log;
};

TEST_F(Packing, TheRulesNameEachFilesBundle) {
  Rule("PackToDirRule",
       R"([{"asset": "Fx", "priority": 3, "deep": 1}, {"asset": "Fx/Boss", "priority": 1, "deep": 1}])");
  // What follows the blank line does not count here: Sound/step_12 loses its number, while
  // Text/page_1 keeps it.
  Rule("PackToDirNumExt", "Sound\n\nText");
  Rule("ResourceDir", "Skill");
  const PackingRules rules = PackingRules::Read(ReadContentFolder(m_folder.Path("content")));

  // With deep 1 a bundle reaches one folder below the named one, so Fx/Hero/Sword falls into
  // Fx/Hero. Under Fx/Boss both rules fit, and the one with priority 1 beats the one with 3, which
  // would have given Fx/Boss. FxOther shows that whole folder names are compared, not just their
  // first letters.
  const std::pair<const char*, const char*> cases[] = {
      {"Fx/a.ui", "Fx"},
      {"Fx/Hero/Sword/a.ui", "Fx/Hero"},
      {"Fx/Boss/Dragon/a.ui", "Fx/Boss/Dragon"},
      {"FxOther/a.ui", "FxOther/a"},
      {"Sound/step_12.ogg", "Sound/step"},
      {"Text/page_1.txt", "Text/page_1"},
      {"Skill/deep/1.json", "Skill"},
      {"Fx/Glow.shader", "zeph_shader"},
  };
  for (const auto& [file, bundle] : cases) EXPECT_EQ(rules.BundlePathOf(file), bundle);
  EXPECT_TRUE(AssetBundleConfig::InitConfig(RuleUse::RunTime).m_listPack2Dir.empty());
  EXPECT_EQ(AssetBundleRuleMgr::Instance().Rules().size(), 1u);
}

// An asset key joins folders and name with underscores, so a/b_c and a_b/c both become a_b_c. The
// plan itself throws, before a package is made.
TEST_F(Packing, AssetsThatCouldNotBeToldApartStopTheBuild) {
  Author("a/b_c.txt", "1");
  Author("a_b/c.txt", "2");
  EXPECT_THAT([&] { Plan(); },
              testing::ThrowsMessage<GameError>("a/b_c.txt and a_b/c.txt both have the asset key a_b_c"));
}

TEST_F(Packing, AFileThatNoUpdateCouldBringStopsTheBuild) {
  // The names all begin with a, so one expected message fits them all. The long one still fits on
  // disk with its ending, at 244 bytes.
  for (const std::string& name :
       {std::string("a:b"), std::string("a?"), std::string("a\xff"), std::string("a.dll"), std::string(240, 'a')}) {
    Author("Text/" + name + ".txt", "1");
    EXPECT_THAT([&] { MakePackage(Plan(), {}); },
                testing::ThrowsMessage<GameError>(testing::HasSubstr("no update could bring the file text_a")));
    // Without this the file left from the last round would make the next round throw, whatever its
    // own name.
    Files::Delete(m_folder.Path("content/Text/" + name + ".txt"));
  }
}

TEST_F(Packing, EveryKindOfAssetTravelsThroughThePackage) {
  Rule("SharedDependAsset", "UI/Art");
  Rule("EncipheredAsset", "Secret");
  Rule("IgnorAsset", "*.md");
  // Shop needs Cell from another file, and Cell needs the sprite dot from a third, so loading the
  // shop proves that dependencies cross bundles.
  Author("UI/Art/all.art", "sprite dot\n  box #ffffff\n");
  Author("UI/shop/Shop.ui", "widget Shop\n  m_item =Cell\n");
  Author("UI/common/Cells.ui", "cell Cell 10x10\n  icon fill img=dot\n");
  Author("UI/bag/Rows.ui", "cell Row\n");
  Author("Secret/table.bytes", "a secret of more than sixteen bytes");
  Author("Pictures/logo.png", AsText(Pictures::EncodePng({1, 1, {1, 2, 3, 4}})));
  Author("Glow.shader", "shader \"Fx/Glow\"\n");
  Author("README.md", "for people");
  PackAndMount();

  EXPECT_TRUE(XResource::AllocOrNewInstanceGo("UI/Shop", {})->Find("m_item/icon"));
  // Templates go by their own name and the top folder: Row is found as UI/Row although it lies in
  // UI/bag/Rows.ui.
  EXPECT_TRUE(TemplateLibrary::Instance().Find("UI/Row"));
  EXPECT_EQ(XResource::LoadAsset<TextAsset>("Secret/table")->Text(), "a secret of more than sixteen bytes");
  // The loader gave the plain text just above, while the bytes in the package do not show it.
  EXPECT_THAT(Packaged("secret_table.ab"), testing::Not(testing::HasSubstr("secret")));
  EXPECT_TRUE(XResource::LoadAsset<Sprite>("Pictures/logo"));
  // Asking for the wrong type gives nothing, even though the picture is there.
  EXPECT_FALSE(XResource::LoadAsset<TextAsset>("Pictures/logo"));
  EXPECT_TRUE(XResource::FindShader("Fx/Glow"));
  EXPECT_FALSE(XResource::LoadAsset<TextAsset>("README"));
  EXPECT_THAT(m_log.Problems(), testing::IsEmpty());
}

// Only the start scene is named as builtin. UI/Logo comes along because the scene refers to it,
// and UI/Shop stays out because nothing builtin does.
TEST_F(Packing, BuiltinAssetsBringWhatTheyNeedAndNothingElse) {
  Rule("BuiltinAsset", "Assets/Scenes/Start");
  Author("Scenes/Start.ui", "scene Start\n  Screen =UI/Logo\n");
  Author("UI/Logo.ui", "object Logo\n");
  Author("UI/Shop.ui", "widget Shop\n");
  PackAndMount();

  ASSERT_TRUE(BuiltinAssets::MountPackage());

  EXPECT_TRUE(BuiltinAssets::Load<SceneObject>("UI/Logo"));
  EXPECT_FALSE(BuiltinAssets::Load<SceneObject>("UI/Shop"));
}

TEST_F(Packing, TheRootIndexLeadsToEveryFileWithItsChecksum) {
  Author("Text/a.txt", "a");
  PackAndMount();
  std::string error;

  const std::string root = Packaged("root.bytes");
  std::vector<AssetMd5FileInfo> files = AssetBundleUtil::ParseAssetMd5List("", root, error).value();
  const auto listed = AssetBundleUtil::ParseAssetMd5List("", Packaged(files.at(0).m_md5FilePath), error).value();
  // The first entry of the root names a second list. Joining the two means the loop checks the
  // checksum of that list as well as those of the files it leads to.
  files.insert(files.end(), listed.begin(), listed.end());

  EXPECT_EQ(AssetBundleUtil::ParseRootMeta(root).m_version, "7");
  EXPECT_THAT(files, testing::Contains(testing::Field(&AssetMd5FileInfo::m_md5FilePath, "text_a.ab")));
  for (const AssetMd5FileInfo& file : files) {
    EXPECT_EQ(Digest::Crc32(AsBytes(Packaged(file.m_md5FilePath))), file.m_crc) << file.m_md5FilePath;
  }
}

TEST_F(Packing, AnUpdatedFileReplacesTheSpritesAndTemplatesOfTheBuiltinOne) {
  // The second round mounts the same paths with other content. The child's name carries the size,
  // so finding size20x20 proves that the new template is used and not the one kept from the first
  // round.
  for (const std::string size : {"10x10", "20x20"}) {
    BuiltinAssets::Mount({{"UI/a.art", {}, ToBytes("sprite dot " + size + "\n")},
                          {"UI/a.ui", {"UI/A"}, ToBytes("widget A\n  size" + size + "\n")}});
    EXPECT_TRUE(BuiltinAssets::Load<SceneObject>("UI/A")->Find("size" + size));
  }
  EXPECT_EQ(SpriteLibrary::Instance().Find("dot")->size.x, 20);
  EXPECT_THAT(m_log.Problems(), testing::IsEmpty());
}

}  // namespace
}  // namespace Bundler
