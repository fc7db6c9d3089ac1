/*
 * Indexes a zip archive by normalized entry name and hands out entries that read their content on
 * demand. GameError from the archive ends here, as an error code or a log line.
 */
#include "QorGameLib/vfs/XMiniZipFile.h"

#include "Engine/Io/ZipArchive.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {

std::optional<Bytes> XMiniZipEntry::Read() {
  try {
    Bytes content = m_archive->Read(m_entryId);
    // An entry of zero length counts as a failure, told from a damaged one by its code.
    if (!content.empty()) return content;
    m_lastErr = kErrorEmpty;
  } catch (const GameError&) {
    m_lastErr = kErrorRead;
  }
  return std::nullopt;
}

uint32_t XMiniZipEntry::Crc() const { return m_archive->StatedCrc(m_entryId); }

XMiniZipFile::XMiniZipFile(const std::string& zipFilePath) {
  try {
    m_archive = Engine::ZipArchive::Shared(zipFilePath);
    const int count = m_archive->EntryCount();
    m_mapEntry.reserve(static_cast<size_t>(count));
    for (int entryId = 0; entryId < count; ++entryId) {
      std::string name = NormalizeFilePath(m_archive->EntryName(entryId));
      // The entry of the folder itself, "assets/ab/", becomes empty and is left out. When two
      // entries end up with the same name, the first stays.
      if (!name.empty()) m_mapEntry.try_emplace(std::move(name), entryId);
    }
  } catch (const GameError& error) {
    BLogger::Error("open zip failed: {0}", error.what());
  }
}

std::string XMiniZipFile::NormalizeFilePath(std::string_view entryName) {
  if (entryName.starts_with(kBundleFolder)) entryName.remove_prefix(kBundleFolder.size());
  return std::string(entryName);
}

std::optional<XMiniZipEntry> XMiniZipFile::FindFileEntry(const std::string& fileName) const {
  const auto found = m_mapEntry.find(fileName);
  if (found == m_mapEntry.end()) return std::nullopt;
  // The entry shares the archive, so it can outlive this object.
  return XMiniZipEntry(m_archive, found->second);
}

}  // namespace TzGame
