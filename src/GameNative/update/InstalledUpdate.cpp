#include "GameNative/update/InstalledUpdate.h"

#include "Engine/Io/Folders.h"
#include "Engine/Io/LocalAddress.h"
#include "GameBase/EngineNames.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/cipher/Crc32.h"
#include "QorGameLib/vfs/XMiniZipFile.h"

namespace TzGame::InstalledUpdate {
namespace {

// Out of the bundle folder or the package. Empty when there is none.
Bytes Read(const std::string& name) {
  std::string ignored;
  return AssetBundleFileMgr::Instance().ReadNormalFile(name, ignored).value_or(Bytes());
}

std::vector<AssetMd5FileInfo> ListIn(const std::string& name, const Bytes& index) {
  std::string ignored;
  return AssetBundleUtil::ParseAssetMd5List(name, AsText(index), ignored).value_or(std::vector<AssetMd5FileInfo>());
}

bool IsSound(const AssetMd5FileInfo& listed, const Bytes& content) {
  return listed.m_crc == 0 || Crc32::ComputeChecksum(content) == listed.m_crc;
}

// The package guards its own files.
bool IsPackagesOwn(const Bytes& root) {
  const std::string folder = LocalAddress::InArchive(Folders::Current().dataPath, XMiniZipFile::kBundleFolder);
  return root == LocalAddress::Read(folder + IndexFiles::kRoot);
}

}  // namespace

std::string FindDamage() {
  const Bytes root = Read(IndexFiles::kRoot);
  if (IsPackagesOwn(root)) return {};
  const XMiniZipFile package(Folders::Current().dataPath);
  for (const AssetMd5FileInfo& list : ListIn(IndexFiles::kRoot, root)) {
    const Bytes content = Read(list.m_md5FilePath);
    if (!IsSound(list, content)) return list.m_md5FilePath;
    for (const AssetMd5FileInfo& file : ListIn(list.m_md5FilePath, content)) {
      const std::string& name = file.m_md5FilePath;
      const bool isNeeded = name.ends_with(".bytes") || (name.ends_with(".ab") && !package.IsFileExist(name));
      if (isNeeded && !IsSound(file, Read(name))) return name;
    }
  }
  return {};
}

}  // namespace TzGame::InstalledUpdate
