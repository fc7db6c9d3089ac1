#include "startup/resources/StreamAssets.h"

#include "Engine/Io/Folders.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "startup/host/QorLib.h"

namespace TzGame {

std::optional<Bytes> ReadStreamAsset(const std::string& path) {
  const std::string filePath = Engine::Folders::Current().streamingAssets + "/" + path;
  const bool isInsidePackage = Contains(filePath, "://");
  return isInsidePackage ? QorLib::LoadStreamAssetFile(filePath) : AssetBundleUtil::ReadFile(filePath);
}

}  // namespace TzGame
