// bundle-content PACKAGE VERSION PLATFORM FOLDER...: packs the folders' files into bundles, and those into one package.
#include <iostream>

#include "bundler/Package.h"

int main(int argc, char** argv) {
  constexpr size_t kFirstFolder = 4;
  const std::vector<std::string> arguments(argv, argv + argc);
  // The first three arguments are fixed, so at least one folder must follow them.
  if (arguments.size() <= kFirstFolder) {
    std::cerr << "usage: bundle-content PACKAGE VERSION PLATFORM FOLDER...\n";
    return 2;
  }
  try {
    std::vector<Engine::ContentFile> content;
    for (size_t i = kFirstFolder; i < arguments.size(); ++i) {
      // Files of later folders are appended and replace nothing; the planner refuses clashing
      // names.
      for (Engine::ContentFile& file : Engine::ReadContentFolder(arguments[i])) content.push_back(std::move(file));
    }
    // The rules must be read before the content is moved into the plan.
    const Bundler::PackingRules rules = Bundler::PackingRules::Read(content);
    const Bundler::BundlePlan plan = Bundler::BundlePlan::Make(std::move(content), rules);
    // All entries are made before writing starts, so a refused name leaves an existing package
    // untouched.
    Engine::WriteZip(arguments[1], Bundler::MakePackage(plan, {.version = arguments[2], .platform = arguments[3]}));
    return 0;
  } catch (const std::exception& error) {
    std::cerr << "error: " << error.what() << '\n';
    return 1;
  }
}
