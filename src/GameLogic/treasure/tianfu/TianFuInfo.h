// One talent item: a QiYuan or a QiHun, worn or in the bag.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/CSAddQiYuanAttrEntry.h"
#include "GameProto/rules/TianFuWorth.h"

namespace net {
struct CSQiHunEntry;
struct CSQiYuanEntry;
}  // namespace net

namespace TzGame {

enum class TianFuDataType { QiYuan, QiHun };

class TianFuInfo {
 public:
  explicit TianFuInfo(const net::CSQiYuanEntry& entry);
  explicit TianFuInfo(const net::CSQiHunEntry& entry);

  bool IsQiHun() const { return m_dataType == TianFuDataType::QiHun; }
  TianFuDataType DataType() const { return m_dataType; }
  uint32_t TianFuGID() const { return m_tianFuGID; }
  uint32_t Level() const { return m_level; }
  // 0 in the bag.
  uint32_t EquipPos() const { return m_equipPos; }
  // What a QiHun adds to the QiYuan worn with it.
  const std::vector<net::CSAddQiYuanAttrEntry>& Bonuses() const { return m_bonuses; }

  // 0 for a QiHun.
  uint32_t GetQiYuanType() const;
  ResDef::ColorQuality QiYuanQuality() const { return Look().Quality; }
  // The goods that stand for it give name, picture and description.
  BootyBaseShowData Look() const;
  ResDef::CurrencyType GetCurrencyType() const;

  ResDef::TianFuWorth Worth() const;
  uint32_t MaxLv() const { return Worth().maxLevel; }
  // True also where only the role's level keeps it from rising.
  bool IsMaxLv() const;
  uint32_t GetUpLevelNeedNum() const { return Worth().LevelUpPrice(m_level); }
  uint32_t GetTiLianGetNum() const { return Worth().RefineReturn(m_level); }

  static std::string GetTianFuTypeName(TianFuDataType dataType);
  static std::string GetQiYuanName(uint32_t qiYuanType);

 private:
  TianFuDataType m_dataType;
  uint32_t m_tianFuGID;
  uint32_t m_tianFuID;
  uint32_t m_level;
  uint32_t m_equipPos;
  std::vector<net::CSAddQiYuanAttrEntry> m_bonuses;
};

}  // namespace TzGame
