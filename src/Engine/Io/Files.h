// Whole files and folders. Every path is cleaned lexically first, so "game.pak/../data" names the folder "data".
// Operations that can fail throw a GameError that names the path and the reason.
#pragma once

#include <optional>

#include "Engine/Io/Bytes.h"

namespace Engine::Files {

// Resolves ".", ".." and doubled slashes without asking the file system; the result has no trailing slash.
std::string Clean(std::string_view path);
// What stands before and after the last slash or backslash.
std::string FolderPart(std::string_view path);
std::string NamePart(std::string_view path);
// ".ui" for "UI/a.b.ui"; empty when there is none.
std::string_view ExtensionOf(std::string_view path);
std::string_view WithoutExtension(std::string_view path);
// Whether a name from outside (an index file, an archive) stays inside any folder that it is joined to.
bool IsSafeRelativeName(std::string_view name);

// In bytes, of a file or a folder. File systems end at 255, and Write needs an ending of its own.
inline constexpr std::size_t kLongestName = 247;

bool Exists(std::string_view path);
bool FolderExists(std::string_view path);
std::uint64_t Length(std::string_view path);

Bytes Read(std::string_view path);
std::optional<Bytes> TryRead(std::string_view path);

enum class Access { Default, OwnerOnly };

// Creates missing folders, writes beside the file, flushes and renames: a reader sees the old or the new content.
// What is no regular file, such as a device, is written to as it stands.
void Write(std::string_view path, ByteView content, Access access = Access::Default);

// With missing parents.
void CreateFolder(std::string_view path);
// Deleting what does not exist is no error.
void Delete(std::string_view path);
void DeleteFolder(std::string_view path);

enum class Depth { Direct, Recursive };

// The files in a folder, relative to it and sorted.
std::vector<std::string> List(std::string_view folder, Depth depth = Depth::Direct);

// Keeps every other program out of a folder, which it creates, for as long as it lives.
class FolderLock {
 public:
  explicit FolderLock(std::string_view path);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

 private:
  int m_descriptor;
};

}  // namespace Engine::Files
