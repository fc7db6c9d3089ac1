// The files of one local folder. Whether a file exists is asked once and remembered.
#pragma once

#include <unordered_map>

#include "QorGameLib/vfs/VfsSystem.h"

namespace TzGame {

class VfsLocalFsDriver : public IVfsDriver {
 public:
  // The folder ends with a separator.
  explicit VfsLocalFsDriver(std::string folder) : m_fsFolderPath(std::move(folder)) {}

  std::string_view TypeName() const override { return "QorGame.VfsLocalFsDriver"; }
  std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo) override;
  void ClearFileExistCache() override { m_existCache.clear(); }
  bool IsFileExist(const std::string& fileName) override;
  OptionalText GetWWWPath(const std::string& fileName) override;

 private:
  std::string m_fsFolderPath;
  std::unordered_map<std::string, bool> m_existCache;
};

}  // namespace TzGame
