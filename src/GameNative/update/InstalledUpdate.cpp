#include "GameNative/update/InstalledUpdate.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "GameNative/update/AssetInstaller.h"
#include "GameNative/update/AssetVersionMgr.h"
#include "GameNative/update/CodeFiles.h"
#include "QorGameLib/XFileUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/vfs/XMiniZipFile.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame::InstalledUpdate {
namespace {

// Lets a frame pass now and then, while many files are read; also when the device's clock is set back.
class Breather {
 public:
  bool IsDue() {
    if (Clock::Real() < m_last + kSecondsBetween) return false;
    m_last = Clock::Real();
    return true;
  }

 private:
  static constexpr double kSecondsBetween = 0.05;
  double m_last = Clock::Real();
};

const std::string& Folder() { return AssetBundleUtil::GetExternAssetBundleDir(); }

bool IsSound(const AssetMd5FileInfo& listed) {
  return listed.m_crc == 0 || AssetInstaller::CheckFileCrc(Folder() + listed.m_md5FilePath, listed.m_crc);
}

bool IsSame(const std::optional<XMiniZipEntry>& packaged, const AssetMd5FileInfo& listed) {
  return packaged && (listed.m_crc == 0 || packaged->Crc() == listed.m_crc);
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

Routine FindDamageInPackage(std::string& damaged) {
  AssetVersionMgr& versions = AssetVersionMgr::Instance();
  versions.LoadLocalAllAssetMd5();
  const XMiniZipFile package(Folders::Current().dataPath);
  Breather breather;
  for (const auto& [name, file] : versions.Installed()) {
    if (breather.IsDue()) co_await NextFrame();
    if (Files::Exists(Folder() + name)) continue;
    std::optional<XMiniZipEntry> packaged = package.FindFileEntry(name);
    if (!packaged || packaged->Read() || packaged->lastError() == XMiniZipEntry::kErrorEmpty) continue;
    damaged = name;
    co_return;
  }
}

}  // namespace TzGame::InstalledUpdate
