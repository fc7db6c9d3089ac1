// The name and the value of an attribute as every window writes them: "攻击" and "120", "暴击率" and "7.5%".
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "GameProto/ResDef/ResAttrImpactData.h"

namespace TzGame {

struct AttrDisplayInfo {
  std::string attrName;
  std::string strVal;

  std::string Gain() const { return attrName + " +" + strVal; }
};

namespace AttrHelper {

// Nothing for an attribute without a row, which is logged.
std::optional<AttrDisplayInfo> GetAttrDisplayInfo(int attrType, uint8_t addType, float value);
std::optional<AttrDisplayInfo> GetAttrDisplayInfo(const ResDef::ResAttrImpactData& impact);

// The parts of it. The name of an attribute without a row is empty.
std::string NameOf(int attrType);
std::string IconOf(int attrType);
// The attribute is itself a rate.
bool IsRate(int attrType);
// A rate, or a relative change of any attribute.
bool ShowsAsPercent(int attrType, uint8_t addType);
// Anything but a percentage is rounded down.
std::string ValueText(float value, bool isPercent);
// Sums of floats fall just short of whole numbers, which would then be shown one too low.
float ToSixDecimals(float value);

// Rows hold a fixed number of impacts, and leave the spare ones 0.
template <class Impact>
bool IsSet(const Impact& impact) {
  return impact.DataType != 0 && impact.Value > 0;
}

// "攻击 +18", "暴击率 +1%", ...
std::vector<std::string> GainsOf(std::span<const ResDef::ResAttrImpactData> impacts);
// The same in one line.
std::string GainText(std::span<const ResDef::ResAttrImpactData> impacts);
// A wide blank, in every language.
constexpr const char* kBetweenGains = "\u2003";

}  // namespace AttrHelper
}  // namespace TzGame
