#include "GameNative/update/InstalledUpdate.h"

#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "GameNative/update/AssetInstaller.h"
#include "GameNative/update/AssetVersionMgr.h"
#include "GameNative/update/Breather.h"
#include "GameNative/update/CodeFiles.h"
#include "GameNative/update/ReleaseUtil.h"
#include "QorGameLib/XFileUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/vfs/XMiniZipFile.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame::InstalledUpdate {
namespace {

const std::string& Folder() { return AssetBundleUtil::GetExternAssetBundleDir(); }

// An index may leave the checksums out.
bool HasDigest(const std::optional<Bytes>& content, const AssetMd5FileInfo& listed) {
  return listed.m_md5Content.empty() ||
         AssetBundleUtil::Md5Sum(content.value_or(Bytes())) == ToLower(listed.m_md5Content);
}

bool IsSound(const AssetMd5FileInfo& listed) {
  const std::string path = Folder() + listed.m_md5FilePath;
  return listed.m_crc == 0 ? HasDigest(Files::TryRead(path), listed) : AssetInstaller::CheckFileCrc(path, listed.m_crc);
}

bool IsSame(std::optional<XMiniZipEntry> packaged, const AssetMd5FileInfo& listed) {
  return packaged && (listed.m_crc == 0 ? HasDigest(packaged->Read(), listed) : packaged->Crc() == listed.m_crc);
}

bool ReadIndexes(AssetVersionMgr& versions) {
  if (!versions.ReadBaseInfo()) return false;
  for (const auto& [name, indexFile] : versions.Installed()) {
    if (!IsSound(indexFile)) return false;
  }
  return versions.LoadLocalAllAssetMd5() && !versions.haveErr();
}

void DeleteUnlisted(const AssetVersionMgr& versions) {
  for (const std::string& name : Files::List(Folder(), Files::Depth::Recursive)) {
    const bool isKnown =
        name == IndexFiles::kRoot || name == IndexFiles::kBuildStamp || versions.Installed().Find(name);
    if (!isKnown) XFileUtil::DeleteFile(Folder() + name);
  }
}

}  // namespace

Routine Clean(bool& isWhole) {
  AssetVersionMgr& versions = AssetVersionMgr::Instance();
  isWhole = ReadIndexes(versions);
  if (!isWhole) co_return;
  DeleteUnlisted(versions);
  DeleteItsDownloads();

  const XMiniZipFile package(Folders::Current().dataPath);
  Breather breather;
  for (const auto& [name, file] : versions.Installed()) {
    if (breather.IsDue()) co_await NextFrame();
    const bool isInstalled = Files::Exists(Folder() + name);
    if (isInstalled && IsSound(file)) continue;
    if (isInstalled) XFileUtil::DeleteFile(Folder() + name);
    // The program itself lies elsewhere in the package.
    const bool isProgram = !isInstalled && CodeFiles::IsCodeFile(name);
    if (isProgram || IsSame(package.FindFileEntry(name), file)) continue;
    BLogger::Warning("{0} of version {1} is damaged", name, versions.assetVersion());
    isWhole = false;
    co_return;
  }
}

void DeleteItsDownloads() {
  const std::string downloads = ReleaseUtil::GetDownTempDir();
  const std::optional<Bytes> root = Files::TryRead(downloads + IndexFiles::kRoot);
  if (!root || root != Files::TryRead(Folder() + IndexFiles::kRoot)) return;
  // The root index goes last: by it the others are known, should this be cut off.
  for (const std::string& name : Files::List(downloads, Files::Depth::Recursive)) {
    if (name != IndexFiles::kRoot) XFileUtil::DeleteFile(downloads + name);
  }
  XFileUtil::DeleteDir(downloads);
  XFileUtil::DeleteDir(ReleaseUtil::GetDownloadCompressDir());
}

Routine FindDamageInPackage(std::string& damaged) {
  AssetVersionMgr& versions = AssetVersionMgr::Instance();
  versions.LoadLocalAllAssetMd5();
  const XMiniZipFile package(Folders::Current().dataPath);
  Breather breather;
  for (const auto& [name, file] : versions.Installed()) {
    if (breather.IsDue()) co_await NextFrame();
    if (Files::Exists(Folder() + name)) continue;
    std::optional<XMiniZipEntry> packaged = package.FindFileEntry(name);
    const bool isThere = packaged && (packaged->Read() || packaged->lastError() == XMiniZipEntry::kErrorEmpty);
    // The program itself lies elsewhere in the package.
    if (isThere || (!packaged && CodeFiles::IsCodeFile(name))) continue;
    damaged = name;
    co_return;
  }
}

}  // namespace TzGame::InstalledUpdate
