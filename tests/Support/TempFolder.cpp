/*
 * Creates a uniquely named folder in the system's temporary directory, resolves relative paths
 * inside it and deletes it with all its content on destruction.
 */
#include "Support/TempFolder.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>

TempFolder::TempFolder() : m_path(std::filesystem::temp_directory_path() / "game-test-XXXXXX") {
  // mkdtemp overwrites the six X in place, so m_path holds the real name from here on.
  if (mkdtemp(m_path.data()) == nullptr) throw std::runtime_error("can't create " + m_path);
}

TempFolder::~TempFolder() {
  // With an error code, a failed deletion doesn't throw out of the destructor.
  std::error_code ignored;
  std::filesystem::remove_all(m_path, ignored);
}

std::string TempFolder::Path(std::string_view relative) const { return m_path + "/" + std::string(relative); }

std::string TempFolder::Write(std::string_view relative, std::string_view bytes) const {
  const std::filesystem::path path = Path(relative);
  std::filesystem::create_directories(path.parent_path());
  // The unnamed stream closes at the end of this statement, so the bytes are written out before
  // the path is returned.
  std::ofstream(path, std::ios::binary) << bytes;
  return path;
}

std::string TempFolder::Read(std::string_view relative) const {
  std::ifstream file(Path(relative), std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}
