// generate-members SOURCE_ROOT TEMPLATE_FILE HEADER: run by the build for every interface template file.
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>

#include "members/MemberHeader.h"

namespace {

namespace fs = std::filesystem;

std::string ReadFile(const fs::path& path) {
  std::ostringstream text;
  text << std::ifstream(path).rdbuf();
  return text.str();
}

std::string FindHeader(const fs::path& sourceRoot, const std::string& className) {
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(sourceRoot)) {
    if (entry.path().filename() == className + ".h") return entry.path().lexically_relative(sourceRoot);
  }
  return "";
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 4) {
    std::cerr << "usage: generate-members SOURCE_ROOT TEMPLATE_FILE HEADER\n";
    return 2;
  }
  const fs::path sourceRoot = arguments[1];
  const fs::path headerPath = arguments[3];
  const MemberHeader header = MakeMemberHeader(arguments[2], ReadFile(arguments[2]), [&](const std::string& className) {
    return FindHeader(sourceRoot, className);
  });
  for (const std::string& mistake : header.mistakes) std::cerr << "error: " << mistake << "\n";
  if (!header.mistakes.empty()) return 1;

  // An untouched header compiles nothing, so moving a button costs no build.
  if (fs::exists(headerPath) && ReadFile(headerPath) == header.text) return 0;
  fs::create_directories(headerPath.parent_path());
  return std::ofstream(headerPath) << header.text << std::flush ? 0 : 1;
}
