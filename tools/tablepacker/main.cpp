// pack-tables SOURCE_FOLDER OUTPUT_FOLDER: packs the rows of content/tables into table files.

#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>

#include "tablepacker/TablePacker.h"

namespace {

namespace fs = std::filesystem;

// Each key is the path below the source folder with forward slashes on every platform, such as
// "fight/MonsterCfg.json". A missing folder makes the iterator throw, which main reports.
std::map<std::string, std::string> ReadSources(const fs::path& folder) {
  std::map<std::string, std::string> sources;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
    const fs::path& path = entry.path();
    if (path.extension() != ".json") continue;
    std::ifstream file(path, std::ios::binary);
    // The empty braces are a default iterator, which marks the end of the stream, so the whole
    // file is taken byte for byte.
    sources[path.lexically_relative(folder).generic_string()].assign(std::istreambuf_iterator<char>(file), {});
  }
  return sources;
}

void WriteFile(const fs::path& path, const Bytes& bytes) {
  fs::create_directories(path.parent_path());
  std::ofstream file(path, std::ios::binary);
  // The flush belongs inside the test: a full disk often shows only when the buffer is written
  // out, and the destructor would swallow that error.
  if (!(file << AsText(bytes) << std::flush)) throw std::runtime_error("can't write " + path.string());
}

int Pack(const fs::path& sourceFolder, const fs::path& outputFolder) {
  const PackedTables packed = PackTables(ReadSources(sourceFolder));
  for (const std::string& mistake : packed.mistakes) std::cerr << "error: " << mistake << '\n';
  // Files that come back beside mistakes are written too; status 1 is what tells the build of the
  // mistakes. Status 2 is kept for a wrong call.
  for (const auto& [path, bytes] : packed.files) WriteFile(outputFolder / path, bytes);
  return packed.mistakes.empty() ? 0 : 1;
}

}  // namespace

int main(int argumentCount, char** arguments) {
  if (argumentCount != 3) {
    std::cerr << "usage: pack-tables SOURCE_FOLDER OUTPUT_FOLDER\n";
    return 2;
  }
  try {
    return Pack(arguments[1], arguments[2]);
  } catch (const std::exception& error) {
    std::cerr << "error: " << error.what() << '\n';
    return 1;
  }
}
