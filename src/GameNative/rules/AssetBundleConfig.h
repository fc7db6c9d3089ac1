// The rules by which the bundler groups assets; content/README.md explains each list.
#pragma once

#include <string>
#include <vector>

#include "QorGameLib/bundle/AssetBundleRuleMgr.h"

namespace TzGame {

// The running game carries the rules but reads none of them.
enum class RuleUse { RunTime, Build };

struct EditorAbDirPackConfigItem {
  std::string m_assetDir;
  int m_priority = 0;
  int m_deep = 0;
};

class AssetBunldeEffectCommRule : public AssetBundleRule {
 public:
  static constexpr const char* abEditorConfigPath = "Config/AbEditorConfig";

  // Reads the lists from the built-in assets; a missing one stays empty.
  void Init(RuleUse use);
  // The lines of one list of that folder.
  static std::vector<std::string> ReadLines(const std::string& listName);

  // By ascending priority.
  std::vector<EditorAbDirPackConfigItem> m_listPack2Dir;
  std::vector<std::string> m_listDirNeverExpire;
  std::vector<std::string> m_listResourceDir;
  std::vector<std::string> m_listSharedDependAsset;
  std::vector<std::string> m_listPack2DirNumExt;
  std::vector<std::string> m_ignoredAssets;

 private:
  void ReadPackInDirRule();
};

class AssetBundleConfig {
 public:
  // Leaves the one common rule in the registry, and gives it.
  static const AssetBunldeEffectCommRule& InitConfig(RuleUse use);
};

}  // namespace TzGame
