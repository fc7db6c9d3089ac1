// Turns a plan into the entries of the package: bundles, index files and the built-in assets.
#pragma once

#include "Engine/Io/ZipArchive.h"
#include "bundler/BundlePlan.h"

namespace Bundler {

struct Release {
  std::string version = "1";
  std::string platform = "desktop";
};

// The same plan always gives the same entries.
std::vector<Engine::ZipEntry> MakePackage(const BundlePlan& plan, const Release& release);

}  // namespace Bundler
