// The assets that are there before any bundle of the game is mounted, by their whole resource paths.
#pragma once

#include "Engine/Assets/Asset.h"
#include "Engine/Assets/BundleFormat.h"

namespace Engine {
struct Shader;
}

namespace Engine::BuiltinAssets {

// Where the package keeps these assets.
constexpr std::string_view kPackageEntry = "assets/bin/builtin.ab";

// Loads those of the package in Folders::Current(), with its start-up scenes; false, with a log line, when it has none.
bool MountPackage();
// For tools and tests: some files, or a whole folder of authored content. Later mounts hide earlier ones.
void Mount(std::vector<BundledFile> files);

// Empty for an unknown path or another type.
Asset Load(std::string_view resourcePath, AssetType type);

template <class T>
std::shared_ptr<const T> Load(std::string_view resourcePath) {
  return Load(resourcePath, AssetType::Of<T>()).template As<T>();
}

// By the shader's own name; null on a miss.
std::shared_ptr<const Shader> FindShader(std::string_view name);

}  // namespace Engine::BuiltinAssets
