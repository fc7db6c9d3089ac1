// Holds the file system through which bundles and their index files are read.
#pragma once

#include "QorGameLib/vfs/VfsSystem.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class AssetBundleFileMgr : public Singleton<AssetBundleFileMgr> {
 public:
  void RegCustomCreateVfs(VfsCreateSystem factory) { m_customCreateSystem = std::move(factory); }
  // Builds the file system unless it exists; false when there is none afterwards.
  bool Init();
  std::unique_ptr<VfsSystem> CreateVfs() const;
  VfsSystem* GetVfsSystem() const { return m_abVfs.get(); }

  bool IsAbExist(std::string_view key) const;
  bool IsFileExist(const std::string& fileName) const;
  void ClearFileExistCache();

  std::optional<Bytes> ReadNormalFile(const std::string& fileName, std::string& errInfo) const;
  // Up to the first zero byte.
  OptionalText ReadTextFile(const std::string& fileName, std::string& errInfo) const;

  // For a bundle that can't be opened. If an update has brought it, the package's own copy serves until the next start.
  // False when there is none.
  bool ReplaceDamaged(const std::string& fileName) const;

  // The file system stays, without its sources.
  void Destroy();

 private:
  std::unique_ptr<VfsSystem> m_abVfs;
  VfsCreateSystem m_customCreateSystem;
};

}  // namespace TzGame
