/*
 * Checks how PlatformConfigMgr picks its entry from a JSON text by the build's platform name, and
 * how it turns image names into addresses. The name lives in a static of BaseConfigInfo, so it
 * outlasts each LoadAs and also governs a config constructed directly afterwards.
 */
#include "GameLogic/login/PlatformConfigMgr.h"

#include <gtest/gtest.h>

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/json/JsonImp.h"
#include "QorProtoBase/GameError.h"
#include "Support/GameLogic/GameLog.h"

namespace TzGame {
namespace {

class PlatformConfig : public testing::Test {
 protected:
  PlatformConfig() { DJson::RegistImp(std::make_shared<JsonImp>()); }

  static PlatformConfigMgr LoadAs(const std::string& platformName) {
    BaseConfigInfo::PlatformName = platformName;
    return PlatformConfigMgr(R"({"EncKey": "key", "Platform": [
        {"Name": "a", "AuthPath": "first", "DirPath": "first"},
        {"Name": "a", "AuthPath": "second", "PayPath": "pay", "UploadImageUrlPath": "http://h/up/img.php"},
        {"Name": "b", "UploadImageUrlPath": "http://h/up/img.php", "DownloadImageUrlPath": "http://cdn/get"}]})");
  }

  GameLog log;
};

// The last "a" entry replaces the first as a whole: DirPath stands only in the first and so is
// absent. An empty name selects no entry, yet the shared key is still read, while an unknown name
// such as "c" throws.
TEST_F(PlatformConfig, TakesTheLastEntryOfTheBuildsName) {
  const PlatformConfigMgr config = LoadAs("a");
  EXPECT_EQ(config.AuthUrl(), "second");
  EXPECT_EQ(config.VaviRiRoUrl(), "pay");
  EXPECT_EQ(config.DirUrlPath(), std::nullopt);

  EXPECT_EQ(LoadAs("").AuthUrl(), std::nullopt);
  EXPECT_EQ(LoadAs("").EncryptKey(), "key");
  EXPECT_THROW(LoadAs("c"), GameError);
  EXPECT_THROW(PlatformConfigMgr{OptionalText()}, GameError);
  // The platform name is still "c" here, left by the LoadAs that threw, but a Platform that is no
  // list does not throw.
  EXPECT_EQ(PlatformConfigMgr(R"({"EncKey": "key", "Platform": 1})").EncryptKey(), "key");
  EXPECT_EQ(log.Count("no platform"), 1);
}

TEST_F(PlatformConfig, FindsAnImagesFoldersFromItsName) {
  // The folders agree with a quarter of each group of three hex digits, rounded down: fff is 4095
  // and gives 1023, 004 is 4 and gives 1. The last part of the upload address gives way to
  // "image".
  EXPECT_EQ(LoadAs("a").ConvertImagePath("fff004ab.png"), "http://h/up/image/1023/1/fff004ab.png");
  EXPECT_EQ(LoadAs("b").GetDownloadImagePath(), "http://cdn/image");
  // Five digits are too few and "g" is no hex digit. In the last case the name is well formed, but
  // no platform entry supplies an address.
  EXPECT_EQ(LoadAs("a").ConvertImagePath("fff00"), "");
  EXPECT_EQ(LoadAs("a").ConvertImagePath("fff0g0"), "");
  EXPECT_EQ(LoadAs("").ConvertImagePath("fff000"), "");
}

}  // namespace
}  // namespace TzGame
