// What the files of each extension give when they are loaded. A new kind of asset is one more AssetKind.
#pragma once

#include <functional>

#include "Engine/Assets/Asset.h"
#include "Engine/Assets/BundleFormat.h"

namespace Engine {

struct AssetKind {
  // Makes the asset whose resource path ends in `name`; throws a GameError for a faulty file.
  std::function<Asset(const BundledFile& file, std::string_view name)> load = {};
  // For files that other assets refer to by name: called when a bundle that holds the file opens, and when it closes.
  std::function<void(const BundledFile& file)> opened = {};
  std::function<void(const BundledFile& file)> closed = {};
};

namespace AssetKinds {

// The extension includes its dot.
void Register(const std::string& extension, AssetKind kind);
// Files of an unknown extension give a TextAsset.
const AssetKind& OfFile(std::string_view path);

}  // namespace AssetKinds
}  // namespace Engine
