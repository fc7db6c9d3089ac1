// Souls: slots that take one kind of item each, and give their attributes once for each. The mount, the wings and the
// spirit root have them. Client and server read a role's souls by the same rules:
//
//   if (souls.ProgressOf(soul).IsFull()) ...
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/ResSoulType.h"
#include "GameProto/ResDef/SoulBaseConfig.h"
#include "GameProto/net/CSSoulEntry.h"

// How far a soul is.
struct SoulProgress {
  // It takes no more items now.
  bool IsFull() const { return used >= cap || (totalCap && absorbed >= *totalCap); }

  // Only the wings' souls have levels; the others stay at 1.
  uint32_t level = 1;
  // How many it has taken in this level, and how many fill it.
  int used = 0;
  int cap = 0;
  // How many it has taken over all levels; each gives its attributes.
  int absorbed = 0;
  // The awakening limits some of the wings' souls over all levels.
  std::optional<int> totalCap;
  // It takes none before the wings have this level.
  uint32_t neededWingLevel = 0;
};

struct RoleSouls {
  // In table order.
  static std::vector<const ResDef::SoulBaseConfig*> Of(ResDef::ResSoulType owner);
  // They take nothing until it is open.
  static ResDef::FuncType FunctionOf(ResDef::ResSoulType owner);

  // Null for one that has taken nothing yet.
  const net::CSSoulEntry* Find(int soulId) const;
  SoulProgress ProgressOf(const ResDef::SoulBaseConfig& soul) const;
  // The lowest level among the wings' souls, but for those of the awakening.
  uint32_t WingSuitLevel() const;

  std::span<const net::CSSoulEntry> entries;
  uint32_t mountLevel = 0;
  uint32_t mountAwakeLevel = 0;
  uint32_t wingLevel = 0;
  uint32_t wingAwakeLevel = 0;
  int lingChiLevel = 0;

 private:
  void AddWingLevels(const ResDef::SoulBaseConfig& soul, SoulProgress& progress) const;
  int MountCap(const ResDef::SoulBaseConfig& soul) const;
};
