/*
 * Creates the asset grouping rule and installs it as the registry's only one. For a build, Init
 * fills it from several plain text lists and one JSON list, all in the same configuration folder;
 * at run time the lists stay empty. Unreadable input is not an error to the caller: a missing file
 * leaves its list empty, and malformed JSON gives a warning.
 */
#include "GameNative/rules/AssetBundleConfig.h"

#include <algorithm>

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Assets/TextAsset.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

using Engine::TextAsset;

// "ResourceDir" becomes "Config/AbEditorConfig/ResourceDir".
std::string PathOf(const std::string& listName) {
  return std::string(AssetBunldeEffectCommRule::abEditorConfigPath) + "/" + listName;
}

}  // namespace

void AssetBunldeEffectCommRule::Init(RuleUse use) {
  if (use == RuleUse::RunTime) return;
  ReadPackInDirRule();
  m_listDirNeverExpire = ReadLines("NeverExpireDir");
  m_listResourceDir = ReadLines("ResourceDir");
  m_listSharedDependAsset = ReadLines("SharedDependAsset");
  m_listPack2DirNumExt = ReadLines("PackToDirNumExt");
  m_ignoredAssets = ReadLines("IgnorAsset");
}

std::vector<std::string> AssetBunldeEffectCommRule::ReadLines(const std::string& listName) {
  const std::shared_ptr<const TextAsset> list = Engine::BuiltinAssets::Load<TextAsset>(PathOf(listName));
  return list ? AssetBundleUtil::ReadTextStringList(list->bytes) : std::vector<std::string>();
}

void AssetBunldeEffectCommRule::ReadPackInDirRule() {
  // Cleared before the file is looked for, so an early return can't leave entries from a previous
  // reading.
  m_listPack2Dir.clear();
  const std::string path = PathOf("PackToDirRule");
  const std::shared_ptr<const TextAsset> file = Engine::BuiltinAssets::Load<TextAsset>(path);
  if (!file) return;
  const std::optional<JsonValue> list = JsonValue::Parse(file->Text());
  if (!list || !list->IsArray()) return BLogger::Warning("parse depends json error: {0}", path);

  for (const JsonValue& entry : list->Items()) {
    if (!entry.IsObject()) return BLogger::Warning("PackToDirRule failed: {0} is no object", entry.Dump());
    const EditorAbDirPackConfigItem item{
        .m_assetDir = AssetBundleUtil::ReadJsonKey<std::string>(entry, "asset"),
        .m_priority = static_cast<int>(AssetBundleUtil::ReadJsonKey<int64_t>(entry, "priority")),
        .m_deep = static_cast<int>(AssetBundleUtil::ReadJsonKey<int64_t>(entry, "deep"))};
    BLogger::Info("[{0}]ReadIncChildConfig[{1}] priority: {2}", m_listPack2Dir.size(), item.m_assetDir,
                  item.m_priority);
    m_listPack2Dir.push_back(item);
  }
  // Stable, so entries of equal priority keep their order in the file: A, B and C with priorities
  // 2, 1 and 2 become B, A, C.
  std::stable_sort(m_listPack2Dir.begin(), m_listPack2Dir.end(),
                   [](const auto& first, const auto& second) { return first.m_priority < second.m_priority; });
}

const AssetBunldeEffectCommRule& AssetBundleConfig::InitConfig(RuleUse use) {
  // Without this, a second call would add another rule beside the first.
  AssetBundleRuleMgr::Instance().Reset();
  auto rule = std::make_unique<AssetBunldeEffectCommRule>();
  rule->Init(use);
  // Taken before the move, which empties `rule`. The reference is good only while the registry
  // keeps the rule, so a later InitConfig ends its use.
  const AssetBunldeEffectCommRule& installed = *rule;
  AssetBundleRuleMgr::Instance().AddBundleRule(std::move(rule));
  return installed;
}

}  // namespace TzGame
