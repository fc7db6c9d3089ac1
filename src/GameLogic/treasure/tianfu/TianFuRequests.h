// The requests that differ only in the kind of the item.
#pragma once

#include <cstdint>

namespace TzGame {

class TianFuInfo;

void WearTianFu(const TianFuInfo& item, uint32_t pos);
void UnWearTianFu(const TianFuInfo& item);
void UpLevelTianFu(const TianFuInfo& item, uint32_t times);
void RefineTianFu(const TianFuInfo& item);

}  // namespace TzGame
