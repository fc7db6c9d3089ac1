/*
 * Reads, writes and lists files through POSIX calls and std::filesystem. OpenFile owns a
 * descriptor and repeats partial transfers until all bytes are through; Read and Write are built
 * on it. Errors arrive either as an error_code, which Check turns into an exception, or in errno,
 * which ThrowLastError does. Exists, FolderExists and TryRead report a failure as no or nothing
 * instead of throwing.
 */
#include "Engine/Io/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <filesystem>

#include "Engine/Io/NoRoomError.h"

namespace Engine::Files {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view kSeparators = "/\\";
constexpr std::string_view kUnfinishedSuffix = ".writing";
// 247 + 8 = 255: the longest name still fits once Write has added the suffix.
static_assert(kLongestName + kUnfinishedSuffix.size() == 255);

void Check(const std::error_code& error, const std::string& path) {
  if (error) throw GameError(path + ": " + error.message());
}

[[noreturn]] void ThrowLastError(const std::string& path) {
  // Saved first, since building the text may change errno.
  const int code = errno;
  const std::string text = path + ": " + std::generic_category().message(code);
  if (code == ENOSPC || code == EDQUOT || code == EFBIG) throw NoRoomError(text);
  throw GameError(text);
}

class OpenFile {
 public:
  OpenFile(std::string path, int flags, mode_t mode = 0)
      : m_path(std::move(path)), m_descriptor(::open(m_path.c_str(), flags | O_CLOEXEC, mode)) {
    if (m_descriptor < 0) ThrowLastError(m_path);
  }
  ~OpenFile() { ::close(m_descriptor); }
  OpenFile(const OpenFile&) = delete;
  OpenFile& operator=(const OpenFile&) = delete;

  Bytes ReadAll() {
    struct stat status{};
    if (::fstat(m_descriptor, &status) != 0) ThrowLastError(m_path);
    // The buffer is sized from st_size, which says nothing about the content of a pipe or device.
    if (!S_ISREG(status.st_mode)) throw GameError(m_path + ": not a regular file");
    Bytes content(static_cast<std::size_t>(status.st_size));
    for (std::size_t done = 0; done < content.size();) {
      const ssize_t count = ::read(m_descriptor, content.data() + done, content.size() - done);
      // Tested before Transferred, whose 0 stands for an interrupted call that the loop repeats,
      // not for the end of the file.
      if (count == 0) throw GameError(m_path + ": the file shrank while it was read");
      done += Transferred(count);
    }
    return content;
  }

  void Write(ByteView content) {
    while (!content.empty()) {
      content = content.subspan(Transferred(::write(m_descriptor, content.data(), content.size())));
    }
  }
  // Clears O_NONBLOCK, so that a full pipe makes write wait instead of failing with EAGAIN.
  void WaitForReaders() { ::fcntl(m_descriptor, F_SETFL, 0); }
  void Flush() {
    if (::fsync(m_descriptor) != 0) ThrowLastError(m_path);
  }

 private:
  std::size_t Transferred(ssize_t count) const {
    if (count >= 0) return static_cast<std::size_t>(count);
    if (errno != EINTR) ThrowLastError(m_path);
    return 0;
  }

  std::string m_path;
  int m_descriptor;
};

// A pipe that nobody reads would never open.
void WriteAsItStands(const std::string& device, ByteView content) {
  OpenFile output(device, O_WRONLY | O_NONBLOCK);
  output.WaitForReaders();
  output.Write(content);
}

}  // namespace

std::string Clean(std::string_view path) {
  std::string cleaned = fs::path(path).lexically_normal().generic_string();
  if (cleaned.size() > 1 && cleaned.back() == '/') cleaned.pop_back();
  return cleaned;
}

std::string FolderPart(std::string_view path) {
  const std::size_t separator = path.find_last_of(kSeparators);
  if (separator == std::string_view::npos) return {};
  // At least one character, so the folder of "/a" is "/" and not empty, which would mean that the
  // path names no folder.
  return std::string(path.substr(0, std::max<std::size_t>(separator, 1)));
}

std::string NamePart(std::string_view path) {
  const std::size_t separator = path.find_last_of(kSeparators);
  return std::string(separator == std::string_view::npos ? path : path.substr(separator + 1));
}

std::string_view ExtensionOf(std::string_view path) {
  // A slash found last means that any dot belongs to a folder: "a.b/c" has no extension.
  const size_t mark = path.find_last_of("./");
  return mark == std::string_view::npos || path[mark] == '/' ? std::string_view() : path.substr(mark);
}

std::string_view WithoutExtension(std::string_view path) {
  return path.substr(0, path.size() - ExtensionOf(path).size());
}

bool IsSafeRelativeName(std::string_view name) {
  // The length is given because the set holds a zero byte, at which a plain literal would end.
  constexpr std::string_view kForbidden("\\:\0", 3);
  if (name.find_first_of(kForbidden) != std::string_view::npos) return false;
  for (;;) {
    const std::size_t slash = name.find('/');
    const std::string_view step = name.substr(0, slash);
    // An empty step comes from an empty name or from a leading, doubled or trailing slash: "a/"
    // leaves "" for the second round.
    if (step.empty() || step == "." || step == "..") return false;
    if (slash == std::string_view::npos) return true;
    name.remove_prefix(slash + 1);
  }
}

bool Exists(std::string_view path) {
  std::error_code ignored;
  return fs::is_regular_file(Clean(path), ignored);
}

bool FolderExists(std::string_view path) {
  std::error_code ignored;
  return fs::is_directory(Clean(path), ignored);
}

std::uint64_t Length(std::string_view path) {
  const std::string file = Clean(path);
  std::error_code error;
  const std::uint64_t length = fs::file_size(file, error);
  Check(error, file);
  return length;
}

// Without O_NONBLOCK, opening a pipe that has no writer would hang before ReadAll could refuse it.
Bytes Read(std::string_view path) { return OpenFile(Clean(path), O_RDONLY | O_NONBLOCK).ReadAll(); }

std::optional<Bytes> TryRead(std::string_view path) {
  try {
    return Read(path);
  } catch (const GameError&) {
    return std::nullopt;
  }
}

void Write(std::string_view path, ByteView content, Access access) {
  std::string file = Clean(path);
  std::error_code ignored;
  const fs::file_status status = fs::status(file, ignored);
  if (fs::exists(status) && !fs::is_regular_file(status)) return WriteAsItStands(file, content);
  // A link stays, and what it names gets the content.
  if (fs::exists(status) && fs::is_symlink(file, ignored)) file = fs::canonical(file, ignored).string();
  if (const std::string folder = FolderPart(file); !folder.empty()) CreateFolder(folder);

  // In the same folder as the target, because rename can't move a file to another file system.
  const std::string unfinished = file + std::string(kUnfinishedSuffix);
  const mode_t mode = access == Access::OwnerOnly ? 0600 : 0666;
  ::unlink(unfinished.c_str());
  try {
    // The mode counts just when open creates the file, so O_EXCL insists on a new one, and a
    // leftover is unlinked beforehand.
    OpenFile output(unfinished, O_WRONLY | O_CREAT | O_EXCL, mode);
    output.Write(content);
    // Before the rename, or a power cut could leave the final name with content that never reached
    // the disk.
    output.Flush();
    if (::rename(unfinished.c_str(), file.c_str()) != 0) ThrowLastError(file);
  } catch (const GameError&) {
    ::unlink(unfinished.c_str());
    throw;
  }
}

void CreateFolder(std::string_view path) {
  const std::string folder = Clean(path);
  std::error_code error;
  fs::create_directories(folder, error);
  Check(error, folder);
}

void Delete(std::string_view path) {
  const std::string file = Clean(path);
  if (::unlink(file.c_str()) != 0 && errno != ENOENT) ThrowLastError(file);
}

void DeleteFolder(std::string_view path) {
  if (!FolderExists(path)) return;
  const std::string folder = Clean(path);
  std::error_code error;
  fs::remove_all(folder, error);
  Check(error, folder);
}

std::vector<std::string> List(std::string_view folder, Depth depth) {
  const std::string root = Clean(folder);
  std::vector<std::string> names;
  std::error_code error;
  // A failed increment sets `error` and ends the loop; the Check behind it then throws, so no
  // partial list is returned.
  for (fs::recursive_directory_iterator entry(root, error), end; !error && entry != end; entry.increment(error)) {
    // Repeated for each entry, since it holds just until the next increment.
    if (depth == Depth::Direct) entry.disable_recursion_pending();
    std::error_code ignored;
    if (entry->is_regular_file(ignored)) names.push_back(entry->path().lexically_relative(root).generic_string());
  }
  Check(error, root);
  std::sort(names.begin(), names.end());
  return names;
}

FolderLock::FolderLock(std::string_view path) {
  const std::string folder = Clean(path);
  CreateFolder(folder);
  // Without O_CLOEXEC, a program started from this one would inherit the descriptor and could keep
  // the lock alive.
  m_descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (m_descriptor < 0) ThrowLastError(folder);
  // The lock belongs to this opening of the folder, so a second FolderLock in the same program is
  // refused too. The descriptor is closed by hand because a constructor that throws runs no
  // destructor.
  if (::flock(m_descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
    ::close(m_descriptor);
    throw GameError(folder + ": another running program uses this folder");
  }
}

FolderLock::~FolderLock() { ::close(m_descriptor); }

}  // namespace Engine::Files
