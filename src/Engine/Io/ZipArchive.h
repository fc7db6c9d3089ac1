// Reading single entries of a zip file in any order, and writing such a file. Failures throw a GameError.
#pragma once

#include <memory>
#include <mutex>
#include <optional>

#include "Engine/Io/Bytes.h"

struct zip;

namespace Engine {

// May be used from several threads.
class ZipArchive {
 public:
  explicit ZipArchive(std::string_view path);
  ~ZipArchive();
  ZipArchive(const ZipArchive&) = delete;
  ZipArchive& operator=(const ZipArchive&) = delete;

  // One open archive per path for the whole run: for the package, which never changes under a running program.
  static std::shared_ptr<const ZipArchive> Shared(std::string_view path);

  int EntryCount() const;
  std::string EntryName(int index) const;
  std::optional<int> Find(const std::string& name) const;
  // The uncompressed content, checked against the entry's checksum.
  Bytes Read(int index) const;
  // That checksum, without reading.
  std::uint32_t StatedCrc(int index) const;

 private:
  std::string m_path;
  zip* m_archive = nullptr;
  mutable std::mutex m_mutex;
};

struct ZipEntry {
  std::string name;
  Bytes content;
  bool compress = true;
};

// The same entries always give the same file.
void WriteZip(std::string_view path, const std::vector<ZipEntry>& entries);

}  // namespace Engine
