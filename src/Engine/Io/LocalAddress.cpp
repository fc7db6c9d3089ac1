/*
 * Reads a whole file or zip entry, chosen by how the address begins. Read sends archive addresses
 * to ReadArchiveEntry, which gets the zip from ZipArchive::Shared, and others to Files::Read;
 * InArchive builds the form that ReadArchiveEntry takes apart.
 */
#include "Engine/Io/LocalAddress.h"

#include "Engine/Io/Files.h"
#include "Engine/Io/ZipArchive.h"
#include "QorProtoBase/GameError.h"

namespace Engine::LocalAddress {
namespace {

constexpr std::string_view kFileScheme = "file://";
constexpr std::string_view kArchiveScheme = "jar:file://";
constexpr std::string_view kEntryMark = "!/";

Bytes ReadArchiveEntry(std::string_view location) {
  // The last mark divides, so an entry's name must not contain one: "/a/b.zip!/c/d.txt" gives the
  // archive "/a/b.zip" and the entry "c/d.txt".
  const std::size_t mark = location.rfind(kEntryMark);
  if (mark == std::string_view::npos) throw GameError(std::string(location) + ": names no entry");
  const auto archive = ZipArchive::Shared(location.substr(0, mark));
  const std::optional<int> index = archive->Find(std::string(location.substr(mark + kEntryMark.size())));
  if (!index) throw GameError(std::string(location) + ": no such entry");
  return archive->Read(*index);
}

}  // namespace

bool HasLocalScheme(std::string_view address) {
  return address.starts_with(kFileScheme) || address.starts_with(kArchiveScheme);
}

std::string InArchive(std::string_view archivePath, std::string_view entryName) {
  return std::string(kArchiveScheme).append(archivePath).append(kEntryMark).append(entryName);
}

Bytes Read(std::string_view address) {
  if (address.starts_with(kArchiveScheme)) return ReadArchiveEntry(address.substr(kArchiveScheme.size()));
  if (address.starts_with(kFileScheme)) address.remove_prefix(kFileScheme.size());
  return Files::Read(address);
}

}  // namespace Engine::LocalAddress
