// Answers, from the lists in content/Config/AbEditorConfig, where each file goes; content/README.md explains them.
#pragma once

#include <optional>

#include "Engine/Assets/ContentFolder.h"
#include "GameNative/rules/AssetBundleConfig.h"

namespace Bundler {

using PathList = std::vector<std::string>;

struct PackingRules {
  // From the rule files among the content.
  static PackingRules Read(const std::vector<Engine::ContentFile>& content);

  // The path after which the bundle of this file is named.
  std::string BundlePathOf(const std::string& filePath) const;

  TzGame::AssetBunldeEffectCommRule common;
  PathList enciphered;
  PathList builtin;
};

// The entry that names the file: a folder above it, its path without the extension, or "*" and the end of its path.
std::optional<std::string> EntryFor(const PathList& list, const std::string& filePath);

}  // namespace Bundler
