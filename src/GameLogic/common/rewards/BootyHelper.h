// Turns the three ways to describe a reward into the one record that a reward cell draws.
#pragma once

#include <string>
#include <vector>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/ColorQuality.h"

namespace net {
struct CSBootyAwardItem;
}
namespace ResDef {
struct BootyConfig;
}

namespace TzGame {

// What no table knows stays empty.
struct BootyBaseShowData {
  int32_t ItemId = 0;  // the item that the reward stands for, which need not be the id that it came with
  std::string Icon;
  std::string ItemName;
  int32_t Num = 0;
  std::string QualityIconName;  // the square frame
  ResDef::ColorQuality Quality{};
  std::string Des;
  ResDef::BootyItemType type{};
  int32_t param = 0;  // the quality of a spirit bead
};

using BootyBaseShowDataList = std::vector<BootyBaseShowData>;

namespace BootyHelper {

BootyBaseShowData GetBaseShowData(const net::CSBootyAwardItem& award);
BootyBaseShowData GetBaseShowData(const ResDef::BootyConfig& booty);
// An id that is no item may be a hero card's.
BootyBaseShowData GetBaseShowData(uint32_t itemId, int num, ResDef::BootyItemType type);

// The item that stands for a currency-like kind; 0 for other kinds.
uint32_t GetItemIdByBootyItemType(ResDef::BootyItemType type);

}  // namespace BootyHelper
}  // namespace TzGame
