/*
 * Builds two sets of bundle file names from JSON lists, read through AssetBundleFileMgr, whose
 * file system must exist by then. A list that can't be read or parsed is logged and becomes an
 * empty set, so its look-up then answers false for every name.
 */
#include "QorGameLib/bundle/AssetBundleEncMgr.h"

#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

std::unordered_set<std::string> LoadStringMapList(const std::string& srcFilePath) {
  std::string error;
  const OptionalText text = AssetBundleFileMgr::Instance().ReadTextFile(srcFilePath, error);
  // An empty file counts as a failed read; a list without entries must still be valid JSON.
  if (IsNullOrEmpty(text)) {
    BLogger::Error("read text file failed: {0}", srcFilePath);
    return {};
  }
  const std::optional<JsonValue> list = AssetBundleUtil::ReadJsonList(srcFilePath, *text, error);
  if (!list) {
    BLogger::Error("ParseAssetMd5List: {0} faield", srcFilePath);
    return {};
  }
  std::unordered_set<std::string> names;
  for (const JsonValue& name : list->Items()) {
    if (!name.AsString().empty()) names.insert(name.AsString());
  }
  return names;
}

}  // namespace

AssetBundleEncMgr::AssetBundleEncMgr()
    : m_cabAbMap(LoadStringMapList(IndexFiles::kCompressed)), m_encAbMap(LoadStringMapList(IndexFiles::kEnciphered)) {}

}  // namespace TzGame
