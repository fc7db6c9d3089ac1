// The goods that a player puts into a breakthrough, and the chance that they make of it.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "GameProto/ResDef/JingJieTupoCfgEntry.h"

namespace TzGame {

class BreakthroughChoice {
 public:
  struct Goods {
    uint32_t itemId = 0;
    float addRate = 0;
    int count = 0;
  };

  BreakthroughChoice() = default;
  BreakthroughChoice(float baseRate, std::span<const ResDef::JingJieTupoCfgEntry> offered);

  // In the order of the table.
  const std::vector<Goods>& AllGoods() const { return m_goods; }
  // Rounded to three decimals, and 1 at most.
  float Rate() const;
  bool IsCertain() const { return Rate() >= 1; }

  // Ignores a step that leads below 0 or beyond what is held.
  void Change(uint32_t itemId, int step, int heldCount);
  // Uses the weakest goods up first, and rather stays below certainty than wastes a part of one.
  void AutoSelect(const std::function<int(uint32_t itemId)>& heldCountOf);

 private:
  float ExactRate() const;

  float m_baseRate = 0;
  std::vector<Goods> m_goods;
};

}  // namespace TzGame
