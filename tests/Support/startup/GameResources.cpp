/*
 * Gives a test its own installation folder and makes the game read from it. The base constructor
 * prepares the folder, points the engine's folders at it and has background work run inline; only
 * then does GameResources register the services and mount the package and bundles. These settings
 * are process-wide, not kept per object.
 */
#include "Support/startup/GameResources.h"

#include <filesystem>

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Io/Background.h"
#include "Engine/Io/Folders.h"
#include "GameBase/services/DResources.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorProtoBase/GameError.h"
#include "Support/ClientClock.h"
#include "Support/Paths.h"
#include "startup/Launch.h"
#include "startup/resources/BundleFileSystems.h"
#include "startup/resources/FileUtilImp.h"
#include "startup/resources/ResourcesImp.h"

using namespace TzGame;

TestInstallation::TestInstallation() {
  const Folders built = Folders::Inside(TestPaths::Package());
  const Folders own = Folders::Inside(m_folder.Path());
  // A link leads to the built data itself, so a write through it would change what other tests
  // read.
  std::filesystem::create_symlink(built.dataPath, own.dataPath);
  // Copied, so that a test may change the build configuration.
  std::filesystem::copy(built.streamingAssets, own.streamingAssets, std::filesystem::copy_options::recursive);
  Folders::Set(own);
  Background::RunInline([](const Background::Work& work) {
    // The pause lives until the lambda returns, and so spans the whole of the work.
    const ClientClock::Pause worksAside;
    work();
  });
}

GameResources::GameResources() {
  RegisterClientComponents();
  DResources::RegistImp(std::make_shared<ResourcesImp>());
  DFileUtil::RegistImp(std::make_shared<FileUtilImp>());
  AssetBundleUtil::SetExternAssetBundleDir(Folder().Path("data/StreamingAssets/ab/"));
  AssetBundleUtil::m_abHashMd5 = false;
  GameCoreConfig::UseAssetBundle = true;
  AssetBundleFileMgr::Instance().RegCustomCreateVfs(VfsAndroidCreateAbSystem);
  // The order counts: the loader is started only once the package is mounted, and after the file
  // system's creator has been registered above.
  if (!BuiltinAssets::MountPackage() || !AssetBundleLoader::Instance().Init()) {
    throw GameError("the package can't be mounted: build the target \"content\"");
  }
}
