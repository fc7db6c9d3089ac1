/*
 * Builds the two-layer file systems that bundles are read through. The three public functions
 * choose only the shipped source, a zip driver on the package or a plain folder, and hand it to
 * ExternalFolderThen, which puts the external bundle folder before it.
 */
#include "startup/resources/BundleFileSystems.h"

#include "Engine/Io/Folders.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/vfs/VfsLocalFsDriver.h"
#include "QorGameLib/vfs/ZipVfsDriver.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

using Engine::Folders;

std::unique_ptr<VfsSystem> ExternalFolderThen(std::unique_ptr<IVfsDriver> shipped) {
  auto system = std::make_unique<VfsSystem>();
  // Drivers are asked in the order they are added, so swapping these two would let shipped bundles
  // hide updates.
  system->AddVfsDriver(std::make_unique<VfsLocalFsDriver>(AssetBundleUtil::GetExternAssetBundleDir()));
  system->AddVfsDriver(std::move(shipped));
  return system;
}

}  // namespace

std::unique_ptr<VfsSystem> VfsAndroidCreateAbSystem() {
  const std::string& package = Folders::Current().dataPath;
  BLogger::Info("Init local fs driver: {0}", AssetBundleUtil::GetExternAssetBundleDir());
  BLogger::Info("Init driver zipPath: {0}", package);
  return ExternalFolderThen(std::make_unique<ZipVfsDriver>(package));
}

std::unique_ptr<VfsSystem> VfsWindowsCreateAbSystem() {
  return ExternalFolderThen(std::make_unique<VfsLocalFsDriver>(Folders::Current().dataPath + "/../ab_enc/ab/"));
}

std::unique_ptr<VfsSystem> VfsIphoneCreateAbSystem() {
  return ExternalFolderThen(std::make_unique<VfsLocalFsDriver>(Folders::Current().streamingAssets + "/ab/"));
}

}  // namespace TzGame
