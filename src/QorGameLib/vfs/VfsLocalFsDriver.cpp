/*
 * Serves files by putting the folder path before their names. OpenReader reads the whole file at
 * once, so a failure shows there and not in Read, and it doesn't consult the remembered answers
 * that IsFileExist and GetWWWPath use.
 */
#include "QorGameLib/vfs/VfsLocalFsDriver.h"

#include "Engine/Io/Files.h"
#include "GameBase/services/DFileUtil.h"

namespace TzGame {
namespace {

// Holds the content as it was when the file was opened.
class VfsLocalFsFileReader : public IVfsFileReader {
 public:
  explicit VfsLocalFsFileReader(Bytes content) : m_content(std::move(content)) {}
  std::optional<Bytes> Read(std::string&) override { return m_content; }

 private:
  Bytes m_content;
};

}  // namespace

std::unique_ptr<IVfsFileReader> VfsLocalFsDriver::OpenReader(const std::string& fileName, std::string& errInfo) {
  std::optional<Bytes> content = DFileUtil::ReadFile(m_fsFolderPath + fileName, errInfo);
  if (!content) return nullptr;
  return std::make_unique<VfsLocalFsFileReader>(std::move(*content));
}

bool VfsLocalFsDriver::IsFileExist(const std::string& fileName) {
  // A new entry starts as false and is filled from the disk. A file that appears later stays
  // unknown until ClearFileExistCache.
  const auto [answer, isNew] = m_existCache.try_emplace(fileName);
  if (isNew) answer->second = Engine::Files::Exists(m_fsFolderPath + fileName);
  return answer->second;
}

OptionalText VfsLocalFsDriver::GetWWWPath(const std::string& fileName) {
  if (!IsFileExist(fileName)) return std::nullopt;
  return m_fsFolderPath + fileName;
}

}  // namespace TzGame
