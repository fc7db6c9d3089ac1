// Which files go into which bundle, and which bundles need which.
#pragma once

#include <map>
#include <set>

#include "bundler/PackingRules.h"

namespace Bundler {

struct PlannedBundle {
  // What its key was made from.
  std::string path;
  // With the last steps of their resource paths as asset names.
  std::vector<Engine::BundledFile> files;
  std::vector<std::string> assetKeys;
  std::set<std::string> dependencies;
  bool isEnciphered = false;
  bool neverExpires = false;
  bool isResourceFolder = false;
};

struct BundlePlan {
  // Throws a GameError when two assets or two templates could not be told apart.
  static BundlePlan Make(std::vector<Engine::ContentFile> content, const PackingRules& rules);

  std::map<std::string, PlannedBundle> bundlesByKey;
  // The listed files with all that they need, under their whole resource paths.
  std::vector<Engine::BundledFile> builtin;
};

}  // namespace Bundler
