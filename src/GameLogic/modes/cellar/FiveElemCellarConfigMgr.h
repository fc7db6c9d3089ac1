// The numbers of the five-element cellar, and the back that its cards have on each floor.
#pragma once

#include <string_view>

#include "GameProto/ResDef/WuXingDungeonFuncID.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class FiveElemCellarConfigMgr : public Singleton<FiveElemCellarConfigMgr> {
 public:
  // Empty for a floor that has no back of its own.
  static std::string_view GetCardBackImg(int floor);
};

}  // namespace TzGame
