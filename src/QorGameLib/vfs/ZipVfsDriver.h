// The files inside the application package.
#pragma once

#include "QorGameLib/vfs/VfsSystem.h"
#include "QorGameLib/vfs/XMiniZipFile.h"

namespace TzGame {

class ZipVfsDriver : public IVfsDriver {
 public:
  explicit ZipVfsDriver(const std::string& zipFilePath) : m_zipFilePath(zipFilePath), m_zipFile(zipFilePath) {}

  std::string_view TypeName() const override { return "QorGame.ZipVfsDriver"; }
  std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo) override;
  void ClearFileExistCache() override {}
  bool IsFileExist(const std::string& fileName) override { return m_zipFile.IsFileExist(fileName); }
  // Answers whether or not the package has the file.
  OptionalText GetWWWPath(const std::string& fileName) override;

 private:
  std::string m_zipFilePath;
  XMiniZipFile m_zipFile;
};

}  // namespace TzGame
