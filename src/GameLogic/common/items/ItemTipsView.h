// All that a tips panel says, as plain data, and how it is worked out for an item. An empty part is not shown.
#pragma once

#include <optional>

#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameProto/ResDef/ColorQuality.h"

namespace TzGame {

class GoodsInfo;
class LongHunInfo;

struct ItemTipsView {
  // Without an icon it is an empty hole.
  struct Stone {
    std::string attrName;
    float value = 0;
    std::string icon;
    ResDef::ColorQuality quality{};
  };
  struct SuitBonus {
    std::string text;
    bool isActive = false;
  };
  struct Suit {
    std::string name;
    std::string wornCount;
    std::vector<SuitBonus> bonuses;
  };
  struct Content {
    std::string icon;
    std::string name;
    std::string count;
    ResDef::ColorQuality quality{};
  };

  std::string name;
  ResDef::ColorQuality quality{};
  // Grade, slot and level of a piece; type, quality and level of goods.
  std::vector<std::string> facts;
  std::optional<int> power;
  std::optional<uint32_t> count;

  std::string character;  // of a weapon
  std::vector<EquipProTipItemParam> baseAttrs;
  bool isReforged = false;
  std::vector<EquipProTipItemParam> extraAttrs;
  std::vector<Stone> stones;
  std::optional<Suit> suit;
  std::string description;
  std::vector<Content> contents;  // of a package
};

// With a piece to compare with, each attribute has an arrow that says whether it is better.
// Another player's piece counts with the suit that he wears, of which the caller knows the number of pieces.
ItemTipsView DescribeItem(const GoodsInfo& item, const GoodsInfo* comparedWith = nullptr,
                          std::optional<uint32_t> othersSuitPieces = {});
ItemTipsView DescribeItem(const LongHunInfo& piece, const LongHunInfo* comparedWith = nullptr);

// In red while the role is below it.
std::string LevelRequirementText(uint32_t level);

}  // namespace TzGame
