/*
 * Chooses the downloader for the platform, decides whether the expansion file has to be fetched,
 * and unpacks it into the external asset bundle folder. Both the check and the unpacking ask the
 * downloader for the path of the configured version, so they look at the same file.
 */
#include "startup/obb/ObbMgr.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/ZipArchive.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DPlatform.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "GameNative/update/StartupUI.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/vfs/XMiniZipFile.h"
#include "QorProtoBase/BLogger.h"
#include "startup/obb/AndroidObbImp.h"
#include "startup/obb/EditorObbImp.h"

namespace TzGame {
namespace {

constexpr double kProgressIntervalSeconds = 1;

std::unique_ptr<IObbInterface> DownloaderOfThisPlatform() {
  // The editor is asked first, so it gets the simulated download whatever the Android test would
  // say.
  if (DPlatform::IsEditorPlatform()) return std::make_unique<EditorObbImp>();
  if (DPlatform::IsAndroidPlatform()) return std::make_unique<AndroidObbImp>();
  return std::make_unique<EmptyObbImp>();
}

std::unique_ptr<ZipArchive> TryOpen(const std::string& path) {
  try {
    return std::make_unique<ZipArchive>(path);
  } catch (const GameError&) {
    return nullptr;
  }
}

void UnpackEntry(const ZipArchive& archive, int index) {
  const std::string name = XMiniZipFile::NormalizeFilePath(archive.EntryName(index));
  // Folder entries carry no data and are skipped; an empty name counts as one.
  const bool isFolder = name.empty() || name.ends_with('/');
  if (isFolder) return;
  // The name comes from the archive and is joined to the target folder, so it is checked before
  // anything is written. A refused name or a failed write throws and ends the unpacking, leaving
  // the earlier entries in place.
  if (!Files::IsSafeRelativeName(name)) throw GameError("unsafe name in the expansion file: " + name);
  if (!AssetBundleUtil::WriteToFile(AssetBundleUtil::GetExternAssetBundleDir(), name, archive.Read(index))) {
    throw GameError("can't unpack " + name + " from the expansion file");
  }
}

}  // namespace

ObbMgr::ObbMgr() : m_obbImp(DownloaderOfThisPlatform()) {}

bool ObbMgr::IsNeedDownloadObb() const {
  const int size = BaseConfigInfo::obbSize;
  const std::string path = m_obbImp->GetMainObbFilePath(BaseConfigInfo::obbVer);
  BLogger::Info("obb iObbVer: {0}  iObbFileSize: {1}  obbPath:{2}", BaseConfigInfo::obbVer, size, path);
  // The file counts as present only if its length equals the configured size exactly; a partial or
  // older one of another length is fetched again.
  if (!AssetBundleUtil::IsFileExist(path)) {
    BLogger::Info("Obb file not exist: {0}", path);
  } else if (const int64_t length = AssetBundleUtil::ReadFileLen(path); length != size) {
    BLogger::Warning("obb file len is not match[{0}-{1}] path:{2}", length, size, path);
  } else {
    BLogger::Info("obb file len is match[{0}-{1}] path:{2}", size, size, path);
    return false;
  }
  BLogger::Info("the obb file has to be downloaded");
  return true;
}

// The routine keeps a reference to the screen across frames, so the screen must live until it
// ends.
Routine ObbMgr::DecompressAllObb(StartupUI& process) const {
  const std::unique_ptr<ZipArchive> archive = TryOpen(m_obbImp->GetMainObbFilePath(BaseConfigInfo::obbVer));
  // A file that is missing or can't be opened as an archive ends the routine quietly, with nothing
  // unpacked.
  if (!archive) co_return;
  const int count = archive->EntryCount();
  double lastShown = Clock::Real();
  for (int index = 0; index < count; ++index) {
    UnpackEntry(*archive, index);
    // Entries are unpacked back to back, and a frame is given up only about once a second. Waiting
    // after each would cost one frame per entry, some 33 seconds for 2000 entries at 60 frames a
    // second.
    if (Clock::Real() - lastShown < kProgressIntervalSeconds) continue;
    process.SetProgress(index, count);
    process.ShowText(StartupText(ID_STARTUP_UNCOMPRESS_RES, index + 1, count));
    lastShown = Clock::Real();
    co_await NextFrame();
  }
}

}  // namespace TzGame
