// Opens single bundle files out of the bundle file system, deciphering those that are listed as enciphered.
#pragma once

#include <memory>
#include <string>

namespace Engine {
class AssetBundle;
struct AssetBundleRequest;
}  // namespace Engine

namespace TzGame::AssetBundleWWWLoader {

// Null when the file is in no source or holds no bundle.
std::shared_ptr<Engine::AssetBundle> StartSyncLoad(const std::string& key);
// Null when the file is in no source.
std::shared_ptr<Engine::AssetBundleRequest> StartAsyncLoad(const std::string& key, std::string& wwwUrl);

}  // namespace TzGame::AssetBundleWWWLoader
