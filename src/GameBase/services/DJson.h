// Turns JSON text into a tree of DJsonData nodes and back.
#pragma once

#include <string_view>

#include "GameBase/json/DJsonData.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class IJson {
 public:
  virtual ~IJson() = default;

  // Null unless the text is a JSON object or array.
  virtual DJsonDataPtr Deserialize(std::string_view json) = 0;
  // Compact ASCII text; null for an empty node.
  virtual OptionalText Serialize(const DJsonData& jsonData) = 0;
};

class DJson : public BaseClsTemplate<IJson> {
 public:
  static DJsonDataPtr Deserialize(std::string_view json) { return m_imp ? m_imp->Deserialize(json) : nullptr; }
  static OptionalText Serialize(const DJsonData& jsonData) {
    return m_imp ? m_imp->Serialize(jsonData) : OptionalText("");
  }
};

}  // namespace TzGame
