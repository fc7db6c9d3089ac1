// The names of the distribution channels for which features have rules of their own. A deployment sets its own here.
#pragma once

namespace TzGame {

// Compared with BaseConfigInfo::PlatformName, or searched for inside it.
struct PlatformNameDefine {
  static constexpr const char* kCorvath = "corvath";
  static constexpr const char* kVelmor = "velmor";
  static constexpr const char* kVelmorIos = "velmor_ios";
  static constexpr const char* kPartner = "partner";
};

// Channels of the platform SDK; compared with BaseConfigInfo::PlatformName.
struct TzPlatformNameDefine {
  static constexpr const char* kOfficial = "official";
  static constexpr const char* kOfficialIos = "official_ios";
};

// Compared with DQorLib::GetStatisticsName().
struct TzStatisticsNameDefine {
  static constexpr const char* kOfficialStore = "official_store";
};

}  // namespace TzGame
