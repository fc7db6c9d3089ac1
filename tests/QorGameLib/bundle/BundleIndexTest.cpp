/*
 * Checks how resource paths become bundle keys and how the index files and the downloadable file
 * list are read. The bundle index is forgiving: it skips faulty parts and answers from the rest.
 * The file list is strict about its entries, and one faulty entry refuses the whole document with
 * an error naming the address or the entry.
 */
#include <gmock/gmock.h>

#include "QorGameLib/bundle/AssetBundleDepend.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/CommHelper.h"
#include "Support/Engine/LogCapture.h"
#include "Support/QorGameLib/BundleFolder.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

TEST(BundleNames, KeysHaveTwoForms) {
  EXPECT_EQ(AssetBundleUtil::GetPathHash("a/b"), "a7e86136543b019d72468ceebf71fb8e");
  // A name without a separator is its own key in both forms and even keeps its capitals.
  EXPECT_EQ(AssetBundleUtil::GetPathHash("Plain"), "Plain");
  // Switches from hashed keys to readable ones, in which letters become lower case and both kinds
  // of slash become underscores.
  AssetBundleUtil::m_abHashMd5 = false;
  EXPECT_EQ(AssetBundleUtil::GetPathHash("UI/Main\\Btn"), "ui_main_btn");
  EXPECT_EQ(AssetBundleUtil::GetPathHash("Plain"), "Plain");
}

TEST(BundleNames, OnlyPathsBelowResourcesLoseTheirExtension) {
  // Only the last extension goes, so a.b.tpl becomes a.b.
  EXPECT_EQ(CommHelper::NormalFilePath("Assets/Resources/UI/Main/a.b.tpl"), "UI/Main/a.b");
  EXPECT_EQ(CommHelper::NormalFilePath("Art\\Tex\\x.png"), "Art/Tex/x.png");
}

TEST(BundleIndex, AnswersFromWhatIsSoundInItsFiles) {
  BundleFolder folder;
  const LogCapture log;
  // Holds a resource listed twice, a number among the names and an owner that is not a list. The
  // first owner of ui_a wins, and the repetition is logged.
  folder.Write("resources.bytes", R"({"first": ["ui_a", 7, "fx_glow.shader"], "odd": 1, "second": ["ui_a"]})");
  folder.Write("resources_dir.bytes", "[not json");
  // Mixes three kinds of line end; the empty line ends the list, so four is not part of it.
  folder.Write("never_expire.bytes", "one\r\ntwo\rthree\n\nfour");
  folder.AddText("a", {"b", "c", "a"});
  folder.AddText("b", {"d", "a"});
  ASSERT_TRUE(folder.Mount());
  AssetBundleDepend& index = AssetBundleDepend::Instance();

  EXPECT_EQ(index.GetOwnerAbHashPathFromResourcePath("UI/A"), "first");
  // A resource without an owner is taken to have a bundle of its own, named by its key.
  EXPECT_EQ(index.GetOwnerAbHashPathFromResourcePath("UI/Unlisted"), "ui_unlisted");
  // The ending .shader, in any case, leads to the shader bundle even though the list gives this
  // resource to first.
  EXPECT_EQ(index.GetOwnerAbHashPathFromResourcePath("Fx/Glow.SHADER"), "zeph_shader");
  EXPECT_EQ(index.GetOwnerAbHashPathFromResourcePath(""), std::nullopt);
  // Both a and b lead back to a, yet the walk ends and names each bundle once.
  EXPECT_THAT(index.GetAssetAllDeps("a"), ElementsAre("a", "b", "c", "d"));
  EXPECT_TRUE(index.IsNeverExpireAb("three"));
  EXPECT_FALSE(index.IsNeverExpireAb("four"));
  EXPECT_TRUE(log.Has("invalid resource, repeated: ui_a"));
  EXPECT_TRUE(log.Has("parse resource_dir json error"));
}

TEST(FileIndex, ReadsHeadAndEntries) {
  const char* document = R"({"ver": "12", "plat": "android", "lua": 2, "list": [
      {"path": "a.ab", "md5": "aa", "size": 4294967301, "crc": 4294967295, "com": 2, "down": 2},
      {"path": 5, "size": 1, "crc": "x", "down": 1}]})";
  std::string error;

  const AssetRootMetaInfo head = AssetBundleUtil::ParseRootMeta(document);
  const std::vector<AssetMd5FileInfo> files = AssetBundleUtil::ParseAssetMd5List("url", document, error).value();

  EXPECT_EQ(std::tie(head.m_version, head.m_platform, head.m_isLua), std::tuple("12", "android", false));
  // The size 4294967301 is 2^32 + 5 and is kept in 32 bits, which leaves 5. The value 2 counts as
  // true for com but as false for down and lua. A path or crc of the wrong type falls back to
  // empty or 0.
  EXPECT_THAT(files, ElementsAre(testing::FieldsAre("a.ab", "aa", "", 5, 0xFFFFFFFFu, true, false),
                                 testing::FieldsAre("", "", "", 1, 0u, false, true)));
}

TEST(FileIndex, OneFaultyEntryFailsTheDocument) {
  const std::pair<const char*, const char*> cases[] = {
      {"<html>", "parse md5 file failed[url] Content[<html>]"},
      {R"({"list": {}})", "parse md5 file failed[url]"},
      {R"({"list": [{"size": 1}, {"path": "a"}]})", R"(parse list error, url[url] content[{"path":"a"}])"},
      {R"({"list": [{"size": 1.5}]})", "parse list error"},
      {R"({"list": [{"size": 1, "down": "1"}]})", "parse list error"},
      {R"({"list": [3]})", "parse list error"},
  };
  for (const auto& [document, expected] : cases) {
    std::string error;
    EXPECT_FALSE(AssetBundleUtil::ParseAssetMd5List("url", document, error)) << document;
    EXPECT_THAT(error, StartsWith(expected));
  }
}

}  // namespace
}  // namespace TzGame
