// Equipment and dragon-soul (LongHun) gear: their requests, tips and windows.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/app/StandIn.h"

namespace net {
struct CSBootyAwardItem;
struct CSNotifyLongHunBagData;
struct CSNotifyLongHunData;
struct CSNotifyLongHunEquipData;
struct CSNotifyLongHunEquipSkillData;
struct CSNotifyLongHunSkillData;
struct CSNotifyLongHunTaskData;
}  // namespace net

namespace ResDef {
struct BootyConfig;
struct LongHunEquipBootyConfig;
struct LongHunEquipConfig;
struct LongHunStoneConfig;
}  // namespace ResDef

namespace TzGame {

class GoodsInfo;
// Whose properties the detail window lists.
enum class EquipPropertyDetailUIType : int { player, wing, tianfu };

class EquipNetMgr : public Singleton<EquipNetMgr> {
 public:
  void ReqReadEquipItem(uint32_t /*itemGid*/) {}
  void ReqReadAllEquipItem() {}
};

struct ItemTipOptions {
  int yOffset = 0;
  bool activeCloseBtn = false;
  bool isOtherPlayer = false;
};

// The item cell; these open the tip window of an item, a reward or an item id.
class EquipItem {
 public:
  static void CommonClickFunc(const GoodsInfo&, const ItemTipOptions&) {}
  static void ClickItemFunc(const ResDef::BootyConfig*, const net::CSBootyAwardItem*, const ItemTipOptions&) {}
  static void SimpleClickFunc(uint32_t /*itemId*/, const ItemTipOptions&, uint32_t /*level*/, uint32_t /*count*/) {}
};

class LongHunConfigMgr : public Singleton<LongHunConfigMgr> {
 public:
  const ResDef::LongHunEquipConfig* GetLongHunEquipCfg(uint32_t /*itemId*/) { return nullptr; }
  const ResDef::LongHunEquipBootyConfig* GetLongHunEquipBootyCfg(uint32_t /*bootyId*/) { return nullptr; }
  const ResDef::LongHunStoneConfig* GetLongHunStoneCfg(uint32_t /*stoneId*/) { return nullptr; }
};

class LongHunInfo {
 public:
  static std::string GetLongHunEquipIcon(const ResDef::LongHunEquipConfig*) { return {}; }
  uint32_t EquipStarLv() const { return 0; }
  uint32_t EquipWakeUpMinStarLv() const { return 0; }
  int EquipWakeUpLv() const { return 0; }
};

class PlayerLongHunData {
 public:
  void UpdateEquipData(const net::CSNotifyLongHunEquipData&) {}
  void UpdateBagItemData(const net::CSNotifyLongHunBagData&) {}
  void UpdateLongHunData(const net::CSNotifyLongHunData&) {}
  void UpdateSkillData(const net::CSNotifyLongHunSkillData&) {}
  void UpdateEquipSkillData(const net::CSNotifyLongHunEquipSkillData&) {}
  void UpdateTaskData(const net::CSNotifyLongHunTaskData&) {}
  uint32_t EquipMaxUpStarNum(const LongHunInfo*) const { return 0; }
};

namespace EquipFeature {
inline void ShowEquipPropertyDetailUI(EquipPropertyDetailUIType) {}
}  // namespace EquipFeature

class LongHunNetMgr : public DataCenterModule<LongHunNetMgr> {};

class EquipUIController : public StandInUIController {};
class LongHunUIController : public StandInUIController {};

}  // namespace TzGame
