// The entries of the package or of an expansion file, with those of the bundle folder known by their bare names.
#pragma once

#include <memory>
#include <unordered_map>

#include "QorProtoBase/Text.h"

namespace Engine {
class ZipArchive;
}

namespace TzGame {

class XMiniZipEntry {
 public:
  static constexpr int kErrorRead = -1000;
  static constexpr int kErrorEmpty = -10000;

  XMiniZipEntry(std::shared_ptr<const Engine::ZipArchive> archive, int entryId)
      : m_archive(std::move(archive)), m_entryId(entryId) {}

  // None for an empty or damaged entry: never a part of its content.
  std::optional<Bytes> Read();
  // As the package states it.
  uint32_t Crc() const;
  int lastError() const { return m_lastErr; }

 private:
  std::shared_ptr<const Engine::ZipArchive> m_archive;
  int m_entryId;
  int m_lastErr = 0;
};

class XMiniZipFile {
 public:
  static constexpr std::string_view kBundleFolder = "assets/ab/";

  // A file that can't be opened has no entries.
  explicit XMiniZipFile(const std::string& zipFilePath);

  // "assets/ab/x.ab" gives "x.ab"; other names stay whole.
  static std::string NormalizeFilePath(std::string_view entryName);

  std::optional<XMiniZipEntry> FindFileEntry(const std::string& fileName) const;
  bool IsFileExist(const std::string& fileName) const { return m_mapEntry.contains(fileName); }

 private:
  std::shared_ptr<const Engine::ZipArchive> m_archive;
  std::unordered_map<std::string, int> m_mapEntry;
};

}  // namespace TzGame
