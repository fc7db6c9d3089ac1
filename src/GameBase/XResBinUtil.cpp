/*
 * Fetches a table's bytes from the resources or the built-in assets, and words and logs the
 * failures for the reading templates in the header.
 */
#include "GameBase/XResBinUtil.h"

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Assets/TextAsset.h"
#include "GameBase/services/DResources.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

std::optional<Bytes> XResBinUtil::LoadResource(const std::string& filePath) {
  if (const auto asset = DResources::LoadResourceAsset<TextAsset>(filePath)) return asset->bytes.Copy();
  BLogger::Error("XResource.LoadBin[{0}] failed", filePath);
  return std::nullopt;
}

std::optional<Bytes> XResBinUtil::LoadBuiltin(const std::string& filePath) {
  const std::shared_ptr<const TextAsset> asset = BuiltinAssets::Load<TextAsset>(filePath);
  // An asset without bytes counts as a failure too, with a message of its own.
  if (asset && !asset->bytes.IsEmpty()) return asset->bytes.Copy();
  BLogger::Error(asset ? "LoadResource.LoadBin[{0}] failed 1" : "LoadResource failed: {0}", filePath);
  return std::nullopt;
}

std::string XResBinUtil::DescribeFailure(const ResBinOutcome& outcome, size_t rowsRead, std::string_view typeName,
                                         const std::string& filePath) {
  // The empty text means success: the caller goes on to the rows only if it gets one.
  if (outcome.status == ResBinOutcome::Status::Whole) return {};
  if (outcome.status == ResBinOutcome::Status::BadHead) return Format("ResDefUtil.ParseHead[{0}] failed", filePath);
  // The count of rows read serves as the index, so 3 rows give Index[3].
  return Format("ResDefUtil.ParseItem failed, Index[{0}] ResNum[{1}] Type[{2}] path[{3}] Erro[{4}] Stack[]", rowsRead,
                outcome.resnum, typeName, filePath, outcome.errorName);
}

void XResBinUtil::Report(const std::string& err) {
  // Passed as an argument, so that braces within the message are not taken for placeholders.
  if (!err.empty()) BLogger::Error("{0}", err);
}

}  // namespace TzGame
