/*
 * Passes reads and existence checks on to one VfsSystem, built by a registered factory.
 * RegCustomCreateVfs must come before Init, which otherwise has nothing to build with and returns
 * false. Until Init has succeeded, existence checks answer false and reads give nothing but an
 * error text.
 */
#include "QorGameLib/bundle/AssetBundleFileMgr.h"

#include "GameBase/util/StringUtility.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"

namespace TzGame {

bool AssetBundleFileMgr::Init() {
  // A file system that exists is kept. After a failed attempt the pointer is still null, so the
  // next call tries again.
  if (!m_abVfs) m_abVfs = CreateVfs();
  return m_abVfs != nullptr;
}

std::unique_ptr<VfsSystem> AssetBundleFileMgr::CreateVfs() const {
  return m_customCreateSystem ? m_customCreateSystem() : nullptr;
}

bool AssetBundleFileMgr::IsAbExist(std::string_view key) const {
  return IsFileExist(AssetBundleUtil::GetAssetBundleFileName(key));
}

bool AssetBundleFileMgr::IsFileExist(const std::string& fileName) const {
  return m_abVfs && m_abVfs->IsFileExist(fileName);
}

void AssetBundleFileMgr::ClearFileExistCache() {
  if (m_abVfs) m_abVfs->ClearFileExistCache();
}

std::optional<Bytes> AssetBundleFileMgr::ReadNormalFile(const std::string& fileName, std::string& errInfo) const {
  if (!m_abVfs) {
    errInfo = "vfs init failed";
    return std::nullopt;
  }
  const std::unique_ptr<IVfsFileReader> reader = m_abVfs->OpenReader(fileName, errInfo);
  return reader ? reader->Read(errInfo) : std::nullopt;
}

OptionalText AssetBundleFileMgr::ReadTextFile(const std::string& fileName, std::string& errInfo) const {
  const std::optional<Bytes> content = ReadNormalFile(fileName, errInfo);
  if (!content) return std::nullopt;
  return StringUtility::UTF8BytesToString(*content);
}

bool AssetBundleFileMgr::ReplaceDamaged(const std::string& fileName) const {
  const std::string& installed = AssetBundleUtil::GetExternAssetBundleDir();
  // Without a copy in the package nothing is passed over, as no other source could then serve the
  // file.
  if (!m_abVfs || !AssetBundleUtil::IsFileExist(installed + fileName)) return false;
  return m_abVfs->PassOver(fileName);
}

void AssetBundleFileMgr::Destroy() {
  if (m_abVfs) m_abVfs->Destroy();
}

}  // namespace TzGame
