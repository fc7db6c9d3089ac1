// The JSON service over the one JSON reader and writer.
#pragma once

#include "GameBase/services/DJson.h"

namespace TzGame {

class JsonImp : public IJson {
 public:
  DJsonDataPtr Deserialize(std::string_view json) override;
  OptionalText Serialize(const DJsonData& jsonData) override;
};

}  // namespace TzGame
