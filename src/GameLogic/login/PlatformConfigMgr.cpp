/*
 * Reads the platform configuration once, in the constructor, and keeps the entry whose name
 * matches this build's platform. The other login code takes its service addresses from that entry.
 * Loading does not throw on the failures it checks: it logs them and leaves the fields unset, so
 * callers must expect missing addresses. The image methods derive a download address from the same
 * entry and return empty text when they cannot.
 */
#include "GameLogic/login/PlatformConfigMgr.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/login/ServiceReply.h"

namespace TzGame {
namespace {

PlatformInfo ReadPlatform(const DJsonData& entry) {
  return {.DirChannelName = entry.GetStringDataByKey("DirChannelName"),
          .AuthPath = entry.GetStringDataByKey("AuthPath"),
          .NoticePath = entry.GetStringDataByKey("NoticePath"),
          .VaviRiRoPath = entry.GetStringDataByKey("PayPath"),
          .CreateOrderPath = entry.GetStringDataByKey("CreateOrderPath"),
          .StopReasonPath = entry.GetStringDataByKey("StopReasonPath"),
          .DirPath = entry.GetStringDataByKey("DirPath"),
          .FeedBackPath = entry.GetStringDataByKey("FeedBackPath"),
          .DownloadMusicPath = entry.GetStringDataByKey("DownloadMusicPath"),
          .UploadImageUrlPath = entry.GetStringDataByKey("UploadImageUrlPath"),
          .DownloadImageUrlPath = entry.GetStringDataByKey("DownloadImageUrlPath"),
          .CheckCommentPath = entry.GetStringDataByKey("CheckCommentPath"),
          .UserPrivacyPath = entry.GetStringDataByKey("UserPrivacyPath")};
}

// When entries have the same name, the last one counts.
PlatformInfo FindPlatform(const DJsonData& platforms, const std::string& name) {
  // Walking from the end lets the search stop at the first match. Elements that are not objects
  // give null and are passed over.
  for (int index = platforms.ArrayCount() - 1; index >= 0; --index) {
    const DJsonDataPtr entry = ServiceReply::ObjectAt(platforms, index);
    if (entry && entry->GetStringDataByKey("Name") == name) return ReadPlatform(*entry);
  }
  DLogger::Fatal("read platform failed, find platform name[{0}] failed", name);
  return {};
}

}  // namespace

PlatformConfigMgr::PlatformConfigMgr() : PlatformConfigMgr(DResources::LoadTextResource("Config/PlatformInfo")) {}

PlatformConfigMgr::PlatformConfigMgr(const OptionalText& configuration) {
  if (!configuration) {
    DLogger::Fatal("load platform failed, read Config/PlatformInfo.bytes asset failed!!");
    return;
  }
  const DJsonDataPtr root = DJson::Deserialize(*configuration);
  if (root == nullptr) {
    DLogger::Error("load platform json error!");
    return;
  }
  // Read before the platform list, so the key is available even when the list is missing.
  m_encKey = ServiceReply::Text(*root, "EncKey");

  const DJsonDataPtr platforms = ServiceReply::NodeOrNull(*root, "Platform");
  if (platforms == nullptr) {
    DLogger::Error(root->ContainsKey("Platform") ? "no platform" : "parse platform json error!");
  } else if (!BaseConfigInfo::PlatformName.empty()) {
    m_current = FindPlatform(*platforms, BaseConfigInfo::PlatformName);
  }
}

std::string PlatformConfigMgr::GetDownloadImagePath() const {
  const OptionalText& url =
      IsNullOrEmpty(m_current.DownloadImageUrlPath) ? m_current.UploadImageUrlPath : m_current.DownloadImageUrlPath;
  // The last part of the address is replaced: "a/b/upload" becomes "a/b/image". Without a slash,
  // rfind gives npos and the whole text is kept before "/image".
  return IsNullOrEmpty(url) ? "" : url->substr(0, url->rfind('/')) + "/image";
}

// Images lie in two levels of 1024 folders, each chosen by three digits of the name.
std::string PlatformConfigMgr::ConvertImagePath(std::string_view md5FileName) const {
  constexpr size_t kDigitsPerFolder = 3;
  constexpr int kHexadecimal = 16;
  // Three hexadecimal digits give 4096 values, and dividing by 4 leaves folders 0 to 1023. For a
  // name starting with "a3f0c1", a3f is 2623 and gives folder 655, and 0c1 is 193 and gives folder
  // 48, so the path is base/655/48/name.
  constexpr unsigned kNamesPerFolder = 4;

  const std::string base = GetDownloadImagePath();
  // The name must have at least six characters, or the second substr would be short or out of
  // range.
  if (base.empty() || md5FileName.size() < 2 * kDigitsPerFolder) return "";
  const auto outer = ParseNumber<unsigned>(md5FileName.substr(0, kDigitsPerFolder), kHexadecimal);
  const auto inner = ParseNumber<unsigned>(md5FileName.substr(kDigitsPerFolder, kDigitsPerFolder), kHexadecimal);
  if (!outer || !inner) return "";
  return Format("{0}/{1}/{2}/{3}", base, *outer / kNamesPerFolder, *inner / kNamesPerFolder, md5FileName);
}

}  // namespace TzGame
