// generate-members SOURCE_ROOT CONTENT_ROOT HEADER_ROOT TEMPLATE_FILE...: run by the build for all interface templates.
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>

#include "members/MemberHeader.h"

namespace {

namespace fs = std::filesystem;

constexpr int kFirstFileArgument = 4;

std::string ReadFile(const fs::path& path) {
  std::ostringstream text;
  text << std::ifstream(path).rdbuf();
  return text.str();
}

std::map<std::string, std::string> HeadersByClass(const fs::path& sourceRoot) {
  std::map<std::string, std::string> headers;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(sourceRoot)) {
    // A class is looked up by its header's file name without the extension; the value is the path
    // to include, relative to the source root.
    if (entry.path().extension() == ".h") headers[entry.path().stem()] = entry.path().lexically_relative(sourceRoot);
  }
  return headers;
}

// An untouched header compiles nothing, so moving a button costs no build.
bool WriteIfChanged(const fs::path& path, const std::string& text) {
  // Asks for existence first, because a missing file reads as an empty text.
  if (fs::exists(path) && ReadFile(path) == text) return true;
  fs::create_directories(path.parent_path());
  // Flushing before the stream is tested makes a failed write show up in the result.
  return static_cast<bool>(std::ofstream(path) << text << std::flush);
}

}  // namespace

int main(int count, char** arguments) {
  // A call without template files is accepted and writes nothing.
  if (count < kFirstFileArgument) {
    std::cerr << "usage: generate-members SOURCE_ROOT CONTENT_ROOT HEADER_ROOT TEMPLATE_FILE...\n";
    return 2;
  }
  std::map<std::string, std::string> headers = HeadersByClass(arguments[1]);
  const fs::path contentRoot = arguments[2];
  const fs::path headerRoot = arguments[3];

  std::map<std::string, Engine::TemplateFile> files;
  TemplatesByName templates;
  for (int i = kFirstFileArgument; i < count; ++i) {
    const fs::path path = contentRoot / arguments[i];
    // All files are parsed before any header is made, since templates may insert from files that
    // come later. The map never moves its values, so the pointers kept below stay valid as it
    // grows.
    const Engine::TemplateFile& file = files[arguments[i]] = Engine::ParseTemplateFile(path.string(), ReadFile(path));
    for (const Engine::TemplateSyntax& syntax : file.templates) {
      if (syntax.IsInterface() && IsIdentifier(syntax.root.name)) templates[syntax.root.name] = &syntax;
    }
  }

  bool succeeded = true;
  // An unknown class gives an empty text, which the header writer reports in its own way.
  const HeaderFinder findHeader = [&headers](const std::string& className) { return headers[className]; };
  for (const auto& [name, file] : files) {
    const MemberHeader header = MakeMemberHeader(contentRoot / name, file, templates, findHeader);
    for (const std::string& mistake : header.mistakes) std::cerr << "error: " << mistake << "\n";
    // The earlier result stands last, so one bad file does not stop the others from being written.
    // A header with mistakes is not written, which leaves its former text in place.
    succeeded = header.mistakes.empty() && WriteIfChanged(headerRoot / (name + ".h"), header.text) && succeeded;
  }
  return succeeded ? 0 : 1;
}
