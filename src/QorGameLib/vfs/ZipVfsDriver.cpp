/*
 * Joins the zip index to the driver interface. Opening only finds the entry; its content is
 * unpacked in Read, so a damaged entry shows there and not in OpenReader.
 */
#include "QorGameLib/vfs/ZipVfsDriver.h"

#include "Engine/Io/LocalAddress.h"

namespace TzGame {
namespace {

class ZipVfsReader : public IVfsFileReader {
 public:
  explicit ZipVfsReader(XMiniZipEntry entry) : m_zipEntry(std::move(entry)) {}
  std::optional<Bytes> Read(std::string&) override { return m_zipEntry.Read(); }

 private:
  XMiniZipEntry m_zipEntry;
};

}  // namespace

std::unique_ptr<IVfsFileReader> ZipVfsDriver::OpenReader(const std::string& fileName, std::string&) {
  std::optional<XMiniZipEntry> entry = m_zipFile.FindFileEntry(fileName);
  if (!entry) return nullptr;
  return std::make_unique<ZipVfsReader>(std::move(*entry));
}

OptionalText ZipVfsDriver::GetWWWPath(const std::string& fileName) {
  // Puts back the folder that NormalizeFilePath took off: "x.ab" becomes "assets/ab/x.ab".
  return Engine::LocalAddress::InArchive(m_zipFilePath, std::string(XMiniZipFile::kBundleFolder) + fileName);
}

}  // namespace TzGame
