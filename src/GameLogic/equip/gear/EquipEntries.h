// The ways from the role page into the growth systems: what shows each, what it opens, and what lights its red point.
#pragma once

#include <span>
#include <string>

#include "GameProto/ResDef/FuncType.h"

namespace TzGame {

class PlayerData;

enum class EquipBtnType {
  Horse,
  Cloth,
  JingJie,
  Pet,
  StoneCompound,
  Decompose,
  Wing,
  TianFu,
  FaBao,
  JingMai,
  LingGen,
  BianShen,
  Spirit,
  LongHun,
  WuXingLing,
  ZhaoHuan,
  TianGong,
  LingQi
};

struct EquipEntry {
  using Test = bool (*)(const PlayerData& role);

  // In the order of the row.
  static std::span<const EquipEntry> All();

  std::string Name() const;
  bool IsShown(const PlayerData& role) const;
  // Whether the arrow behind which the button lies is to light up.
  bool LightsArrow(const PlayerData& role) const { return (lightsArrow ? lightsArrow : isRed)(role); }

  EquipBtnType type;
  const char* sprite;
  ResDef::FuncType function;
  void (*open)();
  Test isRed;
  Test lightsArrow = nullptr;  // where that is not `isRed`
};

}  // namespace TzGame
