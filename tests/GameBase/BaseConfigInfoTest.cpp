/*
 * Reads build configurations from JSON text and checks the settings and the version query that
 * come out. The settings are static, so each test starts by reading its own text, and what an
 * earlier test set may linger.
 */
#include "GameBase/BaseConfigInfo.h"

#include "GameBase/json/JsonImp.h"
#include "GameBase/services/DPlatform.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

// The JSON service must be registered before the text can be parsed. Malformed text gives false
// and an error message; values of the wrong kind throw instead.
bool Init(std::string_view json, const std::string& platformName = "") {
  DJson::RegistImp(std::make_shared<JsonImp>());
  std::string error;
  const bool read = BaseConfigInfo::Init(platformName, json, error);
  EXPECT_EQ(error, read ? "" : "parse config json error");
  return read;
}

TEST(BuildConfiguration, EndsUpInTheVersionQuery) {
  ASSERT_TRUE(Init(R"({"channel":"a b","verurl":"http://v/check","version":"1.2","stage":2})"));
  EXPECT_EQ(BaseConfigInfo::Version(), "1.2");
  // Joined to the version with a dot, then escaped: "&" becomes %26 and the space %20.
  BaseConfigInfo::AbVersion = "3& x";
  EXPECT_EQ(
      DPlatform::GetCheckVersionUrl(true),
      "http://v/check?channel=a%20b&real_channel=&ver=1.2.3%26%20x&lua=0&stage=2&repairClient=1&pid=0&haveHotCode=0");
}

TEST(BuildConfiguration, SwitchesTestForTheirExactValue) {
  ASSERT_TRUE(Init(R"({"channel":"file","hide_fps":2,"crashtrace_debug":2,"disable_crashtrace":1,"obb_ver":3,
                       "local_area_name":"TW"})",
                   "host"));
  EXPECT_EQ(BaseConfigInfo::PlatformName, "host");
  EXPECT_FALSE(BaseConfigInfo::showFps);
  // A value of 2 does not switch this on, while disable_crashtrace does take effect with 1.
  EXPECT_FALSE(BaseConfigInfo::CrashTraceDebug);
  EXPECT_TRUE(BaseConfigInfo::CrashTraceDisable);
  EXPECT_TRUE(BaseConfigInfo::enableObbSplitMode());
  EXPECT_EQ(BaseConfigInfo::LocalAreaType, LocalAreaType::TW);
}

TEST(BuildConfiguration, RefusesWhatItCannotRead) {
  EXPECT_FALSE(Init("channel=x"));
  EXPECT_THROW(Init(R"({"stage":"2"})"), GameError);
  // Area names are matched by case: "TW" is known, "tw" is not.
  EXPECT_THROW(Init(R"({"local_area_name":"tw"})"), GameError);
}

}  // namespace
}  // namespace TzGame
