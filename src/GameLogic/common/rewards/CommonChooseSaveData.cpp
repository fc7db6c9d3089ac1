/*
 * Stores the kind of choice as a number and the ticks as one comma-separated text, such as "3,1",
 * in the order of ticking.
 */
#include "GameLogic/common/rewards/CommonChooseSaveData.h"

#include "GameBase/json/DJsonData.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr const char* kChooseTypeKey = "ChooseType";

}

void CommonChooseSaveData::Serialize(DJsonData& json) const {
  std::vector<std::string> indexes;
  for (const int index : LastChooseIndexs) indexes.push_back(ToText(index));
  json.AddDictData(kChooseTypeKey, static_cast<int>(ChooseType));
  json.AddDictData(ListKey(), Join(indexes, ","));
}

void CommonChooseSaveData::Deserialize(const DJsonData& json) {
  // The kind must be read first, because ListKey builds the list's key from it.
  ChooseType = static_cast<CommonChooseType>(json.GetIntDataByKey(kChooseTypeKey));
  for (const std::string& piece : Split(json.GetStringDataByKey(ListKey()).value_or(""), ',')) {
    // Pieces that are not numbers are skipped, so an empty or absent list adds no ticks.
    if (const std::optional<int> index = ParseNumber<int>(piece)) LastChooseIndexs.push_back(*index);
  }
}

std::string CommonChooseSaveData::ListKey() const { return Format("LastChooseIndexs{0}", ChooseType); }

}  // namespace TzGame
