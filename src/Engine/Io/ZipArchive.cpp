/*
 * Reads entries of a zip file by index and writes new files, both with libzip. A ZipArchive keeps
 * one archive open, read-only, for its whole life. Its reading methods hold the mutex for the
 * whole call, because the handle also carries the last error, which they turn into messages.
 * WriteZip uses a handle of its own and touches the target only when closing, after all entries
 * were added.
 */
#include "Engine/Io/ZipArchive.h"

#include <zip.h>

#include <map>

#include "Engine/Io/Files.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

// The stated size of an entry is outside input, and room is reserved for it before anything is read.
constexpr zip_uint64_t kMaxEntryBytes = zip_uint64_t{1} << 30;
// 2000-01-01 in the format's own date form.
constexpr zip_uint16_t kFixedEntryDate = (20 << 9) | (1 << 5) | 1;

zip* Open(const std::string& path, int flags) {
  int code = 0;
  // A failed open leaves no archive to ask for the reason, so the code is turned into text by an
  // error object of its own.
  if (zip* archive = zip_open(path.c_str(), flags, &code)) return archive;
  zip_error_t error;
  zip_error_init_with_code(&error, code);
  // Copied, since the text belongs to the error object and goes with it.
  const std::string reason = zip_error_strerror(&error);
  zip_error_fini(&error);
  throw GameError(path + ": " + reason);
}

bool Add(zip* archive, const ZipEntry& entry) {
  // The zero leaves the buffer with the caller. The library reads it only at zip_close, so the
  // entries must stay unchanged until then.
  zip_source_t* source = zip_source_buffer(archive, entry.content.data(), entry.content.size(), 0);
  if (!source) return false;
  const zip_int64_t added = zip_file_add(archive, entry.name.c_str(), source, ZIP_FL_ENC_UTF_8);
  if (added < 0) {
    // The archive takes over the source only on success; after a failure it must be freed here.
    zip_source_free(source);
    return false;
  }
  const auto index = static_cast<zip_uint64_t>(added);
  return zip_set_file_compression(archive, index, entry.compress ? ZIP_CM_DEFLATE : ZIP_CM_STORE, 0) == 0 &&
         zip_file_set_dostime(archive, index, 0, kFixedEntryDate, 0) == 0;
}

zip_stat_t StatusOf(zip* archive, int index, const std::string& path) {
  zip_stat_t entry;
  if (zip_stat_index(archive, static_cast<zip_uint64_t>(index), 0, &entry) == 0) return entry;
  throw GameError(path + ": " + zip_strerror(archive));
}

}  // namespace

ZipArchive::ZipArchive(std::string_view path) : m_path(Files::Clean(path)), m_archive(Open(m_path, ZIP_RDONLY)) {}

// Closes without writing anything.
ZipArchive::~ZipArchive() { zip_discard(m_archive); }

std::shared_ptr<const ZipArchive> ZipArchive::Shared(std::string_view path) {
  // Never destroyed: the worker thread may still be reading when the program ends.
  static auto& mutex = *new std::mutex;
  static auto& archives = *new std::map<std::string, std::shared_ptr<const ZipArchive>, std::less<>>;
  // Held while the file is opened too, so that two threads asking for the same path get one
  // archive. If opening throws, nothing is stored and the next call tries again.
  const std::lock_guard lock(mutex);
  if (const auto open = archives.find(path); open != archives.end()) return open->second;
  return archives.emplace(path, std::make_shared<ZipArchive>(path)).first->second;
}

int ZipArchive::EntryCount() const {
  const std::lock_guard lock(m_mutex);
  return static_cast<int>(zip_get_num_entries(m_archive, 0));
}

std::string ZipArchive::EntryName(int index) const {
  const std::lock_guard lock(m_mutex);
  // The raw flag gives the name's bytes as they are stored, without conversion.
  const char* name = zip_get_name(m_archive, static_cast<zip_uint64_t>(index), ZIP_FL_ENC_RAW);
  if (!name) throw GameError(m_path + ": " + zip_strerror(m_archive));
  return name;
}

std::optional<int> ZipArchive::Find(const std::string& name) const {
  const std::lock_guard lock(m_mutex);
  const zip_int64_t index = zip_name_locate(m_archive, name.c_str(), 0);
  if (index < 0) return std::nullopt;
  return static_cast<int>(index);
}

Bytes ZipArchive::Read(int index) const {
  const std::lock_guard lock(m_mutex);
  const zip_stat_t entry = StatusOf(m_archive, index, m_path);
  const auto failure = [&](const char* reason) { return GameError(m_path + "!/" + entry.name + ": " + reason); };
  if (entry.size > kMaxEntryBytes) throw failure("the entry is too large");

  const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(m_archive, entry.index, 0), zip_fclose);
  if (!file) throw failure(zip_strerror(m_archive));
  Bytes content(entry.size);
  // Only the read past the end makes the library compare the checksum.
  char beyond = 0;
  // An entry stated as 10 bytes must give 10 and then 0. A wrong checksum makes the second read
  // return -1, and a longer entry makes it return 1.
  const bool whole = zip_fread(file.get(), content.data(), content.size()) == static_cast<zip_int64_t>(entry.size) &&
                     zip_fread(file.get(), &beyond, 1) == 0;
  if (!whole) throw failure("the entry is damaged");
  return content;
}

std::uint32_t ZipArchive::StatedCrc(int index) const {
  const std::lock_guard lock(m_mutex);
  return StatusOf(m_archive, index, m_path).crc;
}

void WriteZip(std::string_view path, const std::vector<ZipEntry>& entries) {
  const std::string file = Files::Clean(path);
  if (const std::string folder = Files::FolderPart(file); !folder.empty()) Files::CreateFolder(folder);
  // Truncating ignores what an existing file holds, but doesn't change it yet. A throw below
  // discards the new archive and leaves the old file in place.
  std::unique_ptr<zip, decltype(&zip_discard)> archive(Open(file, ZIP_CREATE | ZIP_TRUNCATE), zip_discard);
  for (const ZipEntry& entry : entries) {
    if (!Add(archive.get(), entry)) throw GameError(file + "!/" + entry.name + ": " + zip_strerror(archive.get()));
  }
  // Closing writes beside the file and renames; when it succeeds it also frees the archive.
  if (zip_close(archive.get()) != 0) throw GameError(file + ": " + zip_strerror(archive.get()));
  // The archive is already freed, so the deleter must not run. After a failed close it still
  // exists, which is why its error can be read above and the deleter frees it.
  static_cast<void>(archive.release());
}

}  // namespace Engine
