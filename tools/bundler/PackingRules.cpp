/*
 * Reads the packing lists from rule files among the content and picks the path after which a
 * file's bundle is named. The choice goes from the special kinds of files to listed folders, and
 * falls back to the file's own path; the first rule that fits wins.
 */
#include "bundler/PackingRules.h"

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Io/Files.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"

namespace Bundler {
namespace {

using CommonRule = TzGame::AssetBunldeEffectCommRule;

// The slash keeps "Ui/Icon" from matching "Ui/IconBig/a.png".
bool IsBelow(const std::string& filePath, const std::string& folder) { return filePath.starts_with(folder + "/"); }

// The folder with as many of the file's further folders as the item keeps apart.
std::string FolderAtDepth(const std::string& filePath, const TzGame::EditorAbDirPackConfigItem& item) {
  // For the folder "Art/Ui" and the file "Art/Ui/Shop/Big/a.png", depth 0 gives "Art/Ui" and depth
  // 1 "Art/Ui/Shop". Depth 5 stops at "Art/Ui/Shop/Big", because the end stays where no further
  // slash is found.
  size_t end = item.m_assetDir.size();
  for (int depth = 0; depth < item.m_deep; ++depth) {
    const size_t next = filePath.find('/', end + 1);
    if (next != std::string::npos) end = next;
  }
  return filePath.substr(0, end);
}

std::string WithoutNumber(std::string_view path) {
  // "Fx/fire_01" and "Fx/fire/02" both become "Fx/fire".
  return std::string(path.substr(0, path.find_last_not_of("0123456789_/") + 1));
}

}  // namespace

PackingRules PackingRules::Read(const std::vector<Engine::ContentFile>& content) {
  std::vector<Engine::BundledFile> ruleFiles;
  for (const Engine::ContentFile& candidate : content) {
    if (IsBelow(candidate.file.path, CommonRule::abEditorConfigPath)) ruleFiles.push_back(candidate.file);
  }
  // Has to come before the lists are read below, which take their rules from the mounted files.
  Engine::BuiltinAssets::Mount(std::move(ruleFiles));
  return {.common = TzGame::AssetBundleConfig::InitConfig(TzGame::RuleUse::Build),
          .enciphered = CommonRule::ReadLines("EncipheredAsset"),
          .builtin = CommonRule::ReadLines("BuiltinAsset")};
}

std::string PackingRules::BundlePathOf(const std::string& filePath) const {
  if (TzGame::AssetBundleUtil::IsShaderFile(filePath)) return TzGame::AssetBundleUtil::GetShaderBundlePath();
  // The client asks for a scene's bundle by this very path.
  if (Engine::Files::ExtensionOf(filePath) == ".scene") return filePath;
  if (const std::optional<std::string> folder = EntryFor(common.m_listResourceDir, filePath)) return *folder;
  for (const TzGame::EditorAbDirPackConfigItem& item : common.m_listPack2Dir) {
    // With nested folders, the one listed first decides, not the deepest.
    if (IsBelow(filePath, item.m_assetDir)) return FolderAtDepth(filePath, item);
  }
  const std::string_view ownPath = Engine::Files::WithoutExtension(filePath);
  return EntryFor(common.m_listPack2DirNumExt, filePath) ? WithoutNumber(ownPath) : std::string(ownPath);
}

std::optional<std::string> EntryFor(const PathList& list, const std::string& filePath) {
  // Returns the first match in list order; the entry "*" alone fits every file.
  for (const std::string& entry : list) {
    const bool namesEnding = entry.starts_with('*') && filePath.ends_with(entry.substr(1));
    if (namesEnding || IsBelow(filePath, entry) || Engine::Files::WithoutExtension(filePath) == entry) return entry;
  }
  return std::nullopt;
}

}  // namespace Bundler
