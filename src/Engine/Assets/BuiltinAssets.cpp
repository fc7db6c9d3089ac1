#include "Engine/Assets/BuiltinAssets.h"

#include <deque>

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/ContentFolder.h"
#include "Engine/Assets/Shader.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/LocalAddress.h"

namespace Engine::BuiltinAssets {
namespace {

struct Mounts {
  std::deque<std::shared_ptr<AssetBundle>> newestFirst;
  std::vector<Asset> shaders;
  std::string package;
};

Mounts& Current() {
  static Mounts& mounts = *new Mounts;
  return mounts;
}

void Add(const std::shared_ptr<AssetBundle>& bundle) {
  Mounts& mounts = Current();
  mounts.newestFirst.push_front(bundle);
  const std::vector<Asset> shaders = bundle->LoadAllOfKind(Shader::kExtension);
  mounts.shaders.insert(mounts.shaders.begin(), shaders.begin(), shaders.end());
}

}  // namespace

bool MountPackage() {
  const std::string& package = Folders::Current().dataPath;
  if (!package.empty() && Current().package == package) return true;
  const std::shared_ptr<AssetBundle> bundle = AssetBundle::Open(LocalAddress::InArchive(package, kPackageEntry));
  if (!bundle) return false;
  Current().package = package;
  Add(bundle);
  return true;
}

void Mount(std::vector<BundledFile> files) { Add(std::make_shared<AssetBundle>(std::move(files))); }

Asset Load(std::string_view resourcePath, AssetType type) {
  for (const std::shared_ptr<AssetBundle>& bundle : Current().newestFirst) {
    if (Asset asset = bundle->Load(resourcePath, type)) return asset;
  }
  return {};
}

std::shared_ptr<const Shader> FindShader(std::string_view name) {
  for (const Asset& asset : Current().shaders) {
    if (const auto shader = asset.As<Shader>(); shader && shader->name == name) return shader;
  }
  return nullptr;
}

}  // namespace Engine::BuiltinAssets
