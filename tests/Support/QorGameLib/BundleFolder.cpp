/*
 * Lays out a bundle folder on disk and starts the bundle loader on it. The constructor changes
 * process-wide settings and writes a shader bundle and the index files; bundles added later are
 * written at once, but their dependencies gather in memory until Mount writes them. Dependencies
 * added after Mount therefore don't reach the index file.
 */
#include "Support/QorGameLib/BundleFolder.h"

#include "Engine/Frame/Frame.h"
#include "Engine/Io/Background.h"
#include "GameBase/EngineLogHandler.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/vfs/VfsLocalFsDriver.h"

using namespace TzGame;

BundleFolder::BundleFolder() {
  BLogger::SetLogHandler(std::make_shared<EngineLogHandler>());
  BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::ALL));
  Background::RunInline([](const Background::Work& work) { work(); });
  AssetBundleUtil::m_abHashMd5 = false;
  // Path() has no slash at its end, so one is added.
  AssetBundleUtil::SetExternAssetBundleDir(Path() + "/");
  GameCoreConfig::UseAssetBundle = true;

  AddBundle(AssetBundleUtil::GetShaderBundlePath(), {});
  for (const char* table : {IndexFiles::kResources, IndexFiles::kFolders, IndexFiles::kShaders}) Write(table, "{}");
  for (const char* list : {IndexFiles::kEnciphered, IndexFiles::kCompressed}) Write(list, "[]");
  Write(IndexFiles::kNeverExpire, "\n");
}

void BundleFolder::AddText(const std::string& key, const std::vector<std::string>& dependencies) {
  AddBundle(key, {{key + ".txt", {key}, ToBytes(key)}});
  for (const std::string& dependency : dependencies) {
    // The list is extended and stored again, so several calls for one key add up. A key without
    // dependencies gets no entry.
    JsonValue list = m_dependencies[key];
    list.Append(dependency);
    m_dependencies.Set(key, std::move(list));
  }
}

void BundleFolder::AddBundle(const std::string& key, const std::vector<BundledFile>& files) const {
  Write(AssetBundleUtil::GetAssetBundleFileName(key), AsText(BundleFormat::Pack(files)));
}

bool BundleFolder::Mount() {
  Write(IndexFiles::kDependencies, m_dependencies.Dump());
  AssetBundleFileMgr::Instance().RegCustomCreateVfs([] {
    auto system = std::make_unique<VfsSystem>();
    // The folder is looked up when the file system is created, not when this function is
    // registered.
    system->AddVfsDriver(std::make_unique<VfsLocalFsDriver>(AssetBundleUtil::GetExternAssetBundleDir()));
    return system;
  });
  return AssetBundleLoader::Instance().Init();
}

void RunFrames(int count) {
  for (int frame = 0; frame < count; ++frame) Frame::Step();
}

void RunSeconds(double seconds) {
  constexpr int kFramesPerSecond = 60;
  // The product is cut down to whole frames: 0.99 seconds give 59.4, so 59 frames, and less than a
  // sixtieth gives none.
  RunFrames(static_cast<int>(seconds * kFramesPerSecond));
}
