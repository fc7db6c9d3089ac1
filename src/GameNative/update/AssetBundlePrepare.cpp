/*
 * Brings the bundle index files from the installed package into the external bundle folder when
 * the two don't belong to the same build. CheckNeedPrepare must finish first, because
 * StartPrepareAb does nothing unless it has set m_isNeedPrepare. The build stamp is both the test
 * and the seal: it is compared at the start and copied only after everything else has succeeded.
 * Failures end up in m_error, which is checked between the steps.
 */
#include "GameNative/update/AssetBundlePrepare.h"

#include "Engine/Io/Folders.h"
#include "Engine/Io/LocalAddress.h"
#include "GameNative/http/WWWEx.h"
#include "GameNative/update/InstalledUpdate.h"
#include "GameNative/update/ReleaseUtil.h"
#include "GameNative/update/StartupUI.h"
#include "QorGameLib/XFileUtil.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/vfs/XMiniZipFile.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

std::string PackagedFolder() {
  return LocalAddress::InArchive(Folders::Current().dataPath, XMiniZipFile::kBundleFolder);
}

const std::string& TargetFolder() { return AssetBundleUtil::GetExternAssetBundleDir(); }

// None both for a file that can't be read and for one that can't be parsed; callers log the path
// themselves.
std::optional<std::vector<AssetMd5FileInfo>> ReadIndex(const std::string& path) {
  const OptionalText text = AssetBundleUtil::ReadTextFile(path);
  std::string ignored;
  return text ? AssetBundleUtil::ParseAssetMd5List(path, *text, ignored) : std::nullopt;
}

}  // namespace

Routine AssetBundlePrepare::CheckNeedPrepare() {
  const OptionalText installedStamp = AssetBundleUtil::ReadTextFile(TargetFolder() + IndexFiles::kBuildStamp);
  // No stamp means that nothing was prepared or that it was cut off, so the package's stamp need
  // not be read.
  if (IsNullOrEmpty(installedStamp)) {
    m_isNeedPrepare = true;
    co_return;
  }
  WebReply packagedStamp;
  co_await AwaitWebReply(PackagedFolder() + IndexFiles::kBuildStamp, packagedStamp);
  if (!packagedStamp.error.empty()) {
    BLogger::Error("read {0} failed: {1}", PackagedFolder(), packagedStamp.error);
    Fail(ID_STARTUP_PACKAGE_DAMAGED, IndexFiles::kBuildStamp);
    co_return;
  }
  bool isWhole = AsText(packagedStamp.body) == *installedStamp;
  if (isWhole) co_await InstalledUpdate::Clean(isWhole);
  // Derived from the flag only once Clean has finished with it, not from the stamp comparison
  // alone.
  m_isNeedPrepare = !isWhole;
}

Routine AssetBundlePrepare::StartPrepareAb(StartupUI& process) {
  if (IsHaveErr() || !m_isNeedPrepare) co_return;
  // Takes the old stamp away along with the old files, so an interruption from here on leads to a
  // new preparation.
  XFileUtil::DeleteDir(TargetFolder());
  process.SetProgress(0, 1);
  process.ShowProgressBar(true);
  co_await NextFrame();

  co_await PrepareIndexFile();
  // The stamp comes last, so that a preparation that was cut off is repeated at the next start.
  if (!IsHaveErr()) co_await CopyFile(IndexFiles::kBuildStamp);
}

Routine AssetBundlePrepare::PrepareIndexFile() {
  // The root index has to arrive first, since its copy in the target folder names the index files
  // to copy next.
  co_await CopyFile(IndexFiles::kRoot);
  if (IsHaveErr()) co_return;
  co_await CopyFile(IndexFiles::kCompressed);
  if (IsHaveErr()) co_return;

  const std::string rootPath = TargetFolder() + IndexFiles::kRoot;
  const auto indexFiles = ReadIndex(rootPath);
  if (!indexFiles) {
    BLogger::Error("ParseAssetMd5List {0} failed", rootPath);
    Fail(ID_STARTUP_PACKAGE_DAMAGED, IndexFiles::kRoot);
    co_return;
  }
  // A failed copy does not stop this loop, but its error stays in m_error and keeps the stamp from
  // being written.
  for (const AssetMd5FileInfo& indexFile : *indexFiles) co_await CopyFile(indexFile.m_md5FilePath);
  for (const AssetMd5FileInfo& indexFile : *indexFiles) {
    const std::string path = TargetFolder() + indexFile.m_md5FilePath;
    // The parsed content is dropped: this only proves that each copied index is readable before
    // the stamp confirms it.
    if (!ReadIndex(path)) {
      BLogger::Error("read index file failed:{0}", path);
      Fail(ID_STARTUP_PACKAGE_DAMAGED, indexFile.m_md5FilePath);
      co_return;
    }
  }
}

// Takes the name by value, so that the routine holds its own copy while it is suspended.
Routine AssetBundlePrepare::CopyFile(std::string fileName) {
  const std::string address = PackagedFolder() + fileName;
  WebReply file;
  co_await AwaitWebReply(address, file);
  if (!file.error.empty()) {
    BLogger::Error("read {0} error: {1}", address, file.error);
    Fail(ID_STARTUP_PACKAGE_DAMAGED, fileName);
  } else if (!ReleaseUtil::WriteFile(TargetFolder(), fileName, file.body, std::ssize(file.body), m_error)) {
    Fail(ID_STARTUP_UPDATE_WRITE_FAILED, fileName);
  }
}

// The first failure is told: the later ones only follow from it.
void AssetBundlePrepare::Fail(StartupTextDefine textId, const std::string& fileName) {
  if (m_error.empty()) m_error = StartupText(textId, fileName);
  // The text may come back empty, for instance when the table was not read. The file name then
  // stands in, so that the failure still leaves a message.
  if (m_error.empty()) m_error = fileName;
}

}  // namespace TzGame
