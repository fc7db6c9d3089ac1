// The icon of a price whose kind is the number of a currency or else the id of an item.
#pragma once

#include <cstdint>
#include <string>

namespace TzGame {

std::string PriceIconName(uint32_t currencyOrItem);

}  // namespace TzGame
