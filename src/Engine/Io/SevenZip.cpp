/*
 * Reads and writes 7z archives with libarchive. A reader only moves forward: NextFile steps to the
 * next regular file, and ReadEntry must take its content before the next step. Unpack collects all
 * of them, while Extract stops at the wanted one and writes it to disk. Both, like Pack, first
 * switch the thread to a UTF-8 locale, on which the names depend, and the sizes are limited while
 * unpacking.
 */
#include "Engine/Io/SevenZip.h"

#include <archive.h>
#include <archive_entry.h>
#include <locale.h>

#include <algorithm>
#include <memory>

#include "Engine/Io/Files.h"
#include "QorProtoBase/GameError.h"

namespace Engine::SevenZip {
namespace {

using Handle = std::unique_ptr<archive, int (*)(archive*)>;

constexpr std::size_t kChunkBytes = 64 * 1024;
// So much may lie in an archive before the wanted entry, and must be unpacked to reach that.
constexpr la_int64_t kMostSkippedBytes = 16 << 20;

// The library takes names for texts of the thread's locale, and loses those that this can't write.
class Utf8Names {
 public:
  // If the locale can't be made, uselocale gets null, which changes nothing and only returns the
  // current one.
  Utf8Names() : m_locale(::newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr)), m_before(::uselocale(m_locale)) {}
  ~Utf8Names() {
    ::uselocale(m_before);
    // Only after the thread has gone back to its former locale, since one in use must not be
    // freed.
    if (m_locale) ::freelocale(m_locale);
  }
  Utf8Names(const Utf8Names&) = delete;
  Utf8Names& operator=(const Utf8Names&) = delete;

 private:
  locale_t m_locale;
  locale_t m_before;
};

// Passes a result through unless it is worse than a warning.
la_ssize_t Checked(const Handle& handle, la_ssize_t result) {
  // Byte counts and the end of the archive are not negative and pass as well.
  if (result >= ARCHIVE_OK || result == ARCHIVE_WARN) return result;
  const char* reason = archive_error_string(handle.get());
  throw GameError(std::string("7z archive: ") + (reason ? reason : "damaged"));
}

Bytes ReadEntry(const Handle& reader, archive_entry* entry, std::size_t maxBytes) {
  Bytes content;
  const auto statedBytes = static_cast<std::size_t>(std::max<la_int64_t>(archive_entry_size(entry), 0));
  // The stated size is outside input, so it only guides the reservation and is capped. The extra
  // chunk is there because the loop grows the buffer by a whole chunk before each read, the last
  // one included.
  content.reserve(std::min(statedBytes, maxBytes) + kChunkBytes);
  for (;;) {
    const std::size_t done = content.size();
    content.resize(done + kChunkBytes);
    // A wrong checksum comes as a mere warning.
    const la_ssize_t count = Checked(reader, archive_read_data(reader.get(), content.data() + done, kChunkBytes));
    // Checked lets a warning through, but its negative value is no byte count.
    if (count < 0) throw GameError("7z archive: an entry is damaged");
    content.resize(done + static_cast<std::size_t>(count));
    // Checked after each chunk, so a false stated size can't make the buffer grow more than a
    // chunk beyond the limit.
    if (content.size() > maxBytes) throw GameError("7z archive: the content is too large");
    if (count == 0) return content;
  }
}

// The reader works on the caller's bytes without copying them, so they must outlive it.
Handle Open(ByteView packed) {
  Handle reader(archive_read_new(), archive_read_free);
  Checked(reader, archive_read_support_format_7zip(reader.get()));
  Checked(reader, archive_read_open_memory(reader.get(), packed.data(), packed.size()));
  return reader;
}

// Null after the last.
archive_entry* NextFile(const Handle& reader) {
  archive_entry* entry = nullptr;
  // The entry belongs to the reader and is overwritten by the next header. Folders and links are
  // passed over.
  while (Checked(reader, archive_read_next_header(reader.get(), &entry)) != ARCHIVE_EOF) {
    if (archive_entry_filetype(entry) == AE_IFREG) return entry;
  }
  return nullptr;
}

std::string NameOf(archive_entry* entry) {
  const char* name = archive_entry_pathname(entry);
  if (!name) throw GameError("7z archive: an entry has no readable name");
  return name;
}

// What the library makes of a name while it reads: an accent that follows its letter becomes one character with it.
std::string AsRead(std::string_view name) { return Unpack(Pack({{std::string(name), {}}})).at(0).name; }

// The writer's output callback: it must return how many bytes it took, and here it takes them all.
la_ssize_t Append(archive*, void* output, const void* data, std::size_t count) {
  const auto* first = static_cast<const std::uint8_t*>(data);
  Bytes& bytes = *static_cast<Bytes*>(output);
  bytes.insert(bytes.end(), first, first + count);
  return static_cast<la_ssize_t>(count);
}

}  // namespace

std::vector<File> Unpack(ByteView packed, std::size_t maxTotalBytes) {
  const Utf8Names names;
  const Handle reader = Open(packed);
  std::vector<File> files;
  while (archive_entry* entry = NextFile(reader)) {
    const std::string name = NameOf(entry);
    files.push_back({name, ReadEntry(reader, entry, maxTotalBytes)});
    // The limit is for all files together: of 100 bytes, a first file of 60 leaves 40. It can't
    // fall below zero, as ReadEntry throws for more than what is left.
    maxTotalBytes -= files.back().content.size();
  }
  return files;
}

Bytes Pack(const std::vector<File>& files) {
  const Utf8Names names;
  Bytes packed;
  // Declared after the buffer and so freed before it: freeing a writer that wasn't closed may
  // still call Append.
  const Handle writer(archive_write_new(), archive_write_free);
  Checked(writer, archive_write_set_format_7zip(writer.get()));
  // Zero turns blocking off, so the output isn't padded to a block size.
  Checked(writer, archive_write_set_bytes_per_block(writer.get(), 0));
  Checked(writer, archive_write_open(writer.get(), &packed, nullptr, Append, nullptr));
  for (const File& file : files) {
    const std::unique_ptr<archive_entry, void (*)(archive_entry*)> entry(archive_entry_new(), archive_entry_free);
    archive_entry_set_pathname(entry.get(), file.name.c_str());
    archive_entry_set_mode(entry.get(), AE_IFREG | 0644);
    archive_entry_set_size(entry.get(), static_cast<la_int64_t>(file.content.size()));
    Checked(writer, archive_write_header(writer.get(), entry.get()));
    Checked(writer, archive_write_data(writer.get(), file.content.data(), file.content.size()));
  }
  // Closing writes the rest of the archive, so it must come before the return, and here its
  // failure can still throw.
  Checked(writer, archive_write_close(writer.get()));
  return packed;
}

void Extract(std::string_view archivePath, std::string_view folder, std::string_view entry, std::size_t maxBytes) {
  // Comes first, because the name becomes part of the path that is written.
  if (!Files::IsSafeRelativeName(entry)) throw GameError("7z archive: unsafe entry name " + std::string(entry));
  const Utf8Names names;
  // The names found below have passed through the library's reading, so the wanted one must do so
  // too, or equal names could differ in their bytes.
  const std::string wanted = AsRead(entry);
  const Bytes packed = Files::Read(archivePath);
  const Handle reader = Open(packed);
  la_int64_t skippedBytes = 0;
  while (archive_entry* found = NextFile(reader)) {
    if (NameOf(found) == wanted) {
      return Files::Write(std::string(folder) + "/" + std::string(entry), ReadEntry(reader, found, maxBytes));
    }
    // Counted before moving on: skipped entries of 10 and 7 MiB make 17 and end the search.
    skippedBytes += archive_entry_size(found);
    if (skippedBytes > kMostSkippedBytes) throw GameError("7z archive: the content is too large");
  }
  throw GameError("7z archive: no entry " + std::string(entry));
}

}  // namespace Engine::SevenZip
