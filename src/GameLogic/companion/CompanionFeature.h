// Spirits, mounts, hero cards and summons.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>

#include "GameLogic/app/StandIn.h"

namespace ResDef {
struct CardConfig;
struct SpiritSkillLvUpConfig;
}  // namespace ResDef

namespace TzGame {

class QunYingDataMgr : public DataCenterModule<QunYingDataMgr> {
 public:
  int CardChipNum() const { return 0; }
};

class QunYingNetMgr : public DataCenterModule<QunYingNetMgr> {
 public:
  void SendCardDataReq() {}
};

class CardConfigMgr : public Singleton<CardConfigMgr> {
 public:
  const ResDef::CardConfig* GetCardCfgById(uint32_t /*cardId*/) { return nullptr; }
};

class HorseCfgMgr : public Singleton<HorseCfgMgr> {
 public:
  bool IsHorseSkillItem(uint32_t /*itemId*/) { return false; }
  bool IsCanCompoundSkillItem(uint32_t /*itemId*/) { return false; }
};

class SpiritConfigMgr : public Singleton<SpiritConfigMgr> {
 public:
  // The row of the skill at the level that the role holds.
  const ResDef::SpiritSkillLvUpConfig* GetSpiritSkillLvUpConfig(uint32_t /*skillId*/) { return nullptr; }
};

class SpiritData {};

class HorseSys : public BaseLogicSys<HorseSys> {};
class SoulSys : public BaseLogicSys<SoulSys> {};

class SpiritNetMgr : public DataCenterModule<SpiritNetMgr> {};
class SummonNetMgr : public DataCenterModule<SummonNetMgr> {};

class QunYingLuUIController : public StandInUIController {};
class HorseUIController : public StandInUIController {};
class SpiritUIController : public StandInUIController {};
class SummonUIController : public StandInUIController {};

}  // namespace TzGame
