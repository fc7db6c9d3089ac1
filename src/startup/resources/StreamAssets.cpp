/*
 * Joins the path to the streaming-assets folder and picks the reader by the form of the result.
 */
#include "startup/resources/StreamAssets.h"

#include "Engine/Io/Folders.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "startup/host/QorLib.h"

namespace TzGame {

std::optional<Bytes> ReadStreamAsset(const std::string& path, WhenMissing whenMissing) {
  const std::string filePath = Engine::Folders::Current().streamingAssets + "/" + path;
  const bool isInsidePackage = Contains(filePath, "://");
  if (isInsidePackage) return QorLib::LoadStreamAssetFile(filePath);
  // Only a silent caller gets this check first; for others ReadFile meets the missing file itself.
  if (whenMissing == WhenMissing::Silent && !AssetBundleUtil::IsFileExist(filePath)) return std::nullopt;
  return AssetBundleUtil::ReadFile(filePath);
}

}  // namespace TzGame
