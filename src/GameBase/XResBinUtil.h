// Reads config tables by resource path, for the layers below the game logic: start-up texts, script texts and colours.
#pragma once

#include "QorProtoBase/ResBinUtil.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

// A table that is missing or faulty gives none and is logged; one without rows gives none silently.
class XResBinUtil {
 public:
  template <class Row>
  static std::optional<std::vector<Row>> ReadResBin(const std::string& filePath) {
    return ReadAndReport<Row>(filePath, LoadResource(filePath));
  }

  // Straight from the built-in assets, so it works before bundles are mounted.
  template <class Row>
  static std::optional<std::vector<Row>> ReadResBinFromInternelResource(const std::string& filePath) {
    return ReadAndReport<Row>(filePath, LoadBuiltin(filePath));
  }

  template <class Row>
  static std::optional<std::vector<Row>> ReadResListFromData(const std::string& filePath,
                                                             std::span<const uint8_t> binData, std::string& err) {
    std::vector<Row> rows;
    const ResBinOutcome outcome = ResBinUtil::ReadRows(binData, rows);
    err = DescribeFailure(outcome, rows.size(), Row::kName, filePath);
    if (!err.empty() || rows.empty()) return std::nullopt;
    return rows;
  }

  // For bytes that the caller has loaded itself; `filePath` names them in the log.
  template <class Row>
  static std::optional<std::vector<Row>> ReadAndReport(const std::string& filePath, const std::optional<Bytes>& file) {
    if (!file) return std::nullopt;
    std::string err;
    std::optional<std::vector<Row>> rows = ReadResListFromData<Row>(filePath, *file, err);
    Report(err);
    return rows;
  }

 private:
  static std::optional<Bytes> LoadResource(const std::string& filePath);
  static std::optional<Bytes> LoadBuiltin(const std::string& filePath);
  // Empty for a whole table.
  static std::string DescribeFailure(const ResBinOutcome& outcome, size_t rowsRead, std::string_view typeName,
                                     const std::string& filePath);
  static void Report(const std::string& err);
};

}  // namespace TzGame
