// The addresses of the running platform's web services and the key of the packet cipher:
// content/Config/PlatformInfo.bytes.
#pragma once

#include <string>
#include <string_view>

#include "QorProtoBase/Singleton.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

// What an entry lacks is none.
struct PlatformInfo {
  OptionalText DirChannelName;
  OptionalText AuthPath;
  OptionalText NoticePath;
  OptionalText VaviRiRoPath;  // where payments are reported
  OptionalText CreateOrderPath;
  OptionalText StopReasonPath;
  OptionalText DirPath;
  OptionalText FeedBackPath;
  OptionalText DownloadMusicPath;
  OptionalText UploadImageUrlPath;
  OptionalText DownloadImageUrlPath;
  OptionalText CheckCommentPath;
  OptionalText UserPrivacyPath;
};

// Throws, and stays unmade, when the file is missing or has no entry for the build's platform name.
class PlatformConfigMgr : public Singleton<PlatformConfigMgr> {
 public:
  PlatformConfigMgr();
  explicit PlatformConfigMgr(const OptionalText& configuration);

  // A build without a platform name has none of these.
  const OptionalText& AuthUrl() const { return m_current.AuthPath; }
  const OptionalText& DirUrlPath() const { return m_current.DirPath; }
  const OptionalText& DirChannelName() const { return m_current.DirChannelName; }
  const OptionalText& NoticeUrl() const { return m_current.NoticePath; }
  const OptionalText& VaviRiRoUrl() const { return m_current.VaviRiRoPath; }
  const OptionalText& CreateOrderUrl() const { return m_current.CreateOrderPath; }
  const OptionalText& StopReasonPath() const { return m_current.StopReasonPath; }
  const OptionalText& FeedBackUrl() const { return m_current.FeedBackPath; }
  const OptionalText& UploadImageUrlPath() const { return m_current.UploadImageUrlPath; }
  const OptionalText& CheckCommentPath() const { return m_current.CheckCommentPath; }
  const OptionalText& UserPrivacyPath() const { return m_current.UserPrivacyPath; }

  const std::string& EncryptKey() const { return m_encKey; }

  // Both are empty without an image address, the second also for a name that does not begin with six hex digits.
  std::string GetDownloadImagePath() const;
  std::string ConvertImagePath(std::string_view md5FileName) const;

 private:
  PlatformInfo m_current;
  std::string m_encKey;
};

// The device's uuid for the account service. No platform has shared storage to keep one in, so it starts empty.
class GuidMgr : public Singleton<GuidMgr> {
 public:
  std::string QorGameUUID;
};

}  // namespace TzGame
