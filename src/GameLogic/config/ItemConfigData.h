// What windows show of an item id, be it goods or equipment.
#pragma once

#include <cstdint>
#include <string>

#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/net/ItemType.h"

namespace TzGame {

class ItemConfigData {
 public:
  explicit ItemConfigData(const ResDef::GoodsConfig& goods) : m_goodsCfg(&goods) {}
  explicit ItemConfigData(const ResDef::EquipConfig& equip) : m_equipCfg(&equip) {}

  net::ItemType ItemType() const { return m_goodsCfg ? net::ItemType::ITEM_GOODS : net::ItemType::ITEM_EQUIP; }
  // Exactly one of the two is there.
  const ResDef::GoodsConfig* GoodsConfig() const { return m_goodsCfg; }
  const ResDef::EquipConfig* EquipCfg() const { return m_equipCfg; }

  uint32_t ItemID() const { return m_goodsCfg ? m_goodsCfg->ItemID : m_equipCfg->ItemID; }
  // None for equipment, where each piece has a quality of its own.
  ResDef::ColorQuality Quality() const {
    if (!m_goodsCfg) return ResDef::ColorQuality::COLOR_NONE;
    return m_goodsCfg->Quality;
  }
  const std::string& ItemName() const { return m_goodsCfg ? m_goodsCfg->Name : m_equipCfg->Name; }
  // The women's picture for a female role, where the row has one.
  const std::string& IconName() const;
  const std::string& Desc() const { return m_goodsCfg ? m_goodsCfg->FuncDesc : m_equipCfg->Description; }
  // A GoodsTypeDefine for goods, an EquipPosDefine for equipment.
  int32_t SubType() const { return m_goodsCfg ? m_goodsCfg->ItemType : m_equipCfg->Type; }
  bool CanCompose() const { return m_goodsCfg && m_goodsCfg->CanCompose == 1; }
  // It is never below 1.
  uint32_t WearMinLv() const;

 private:
  const ResDef::GoodsConfig* m_goodsCfg = nullptr;
  const ResDef::EquipConfig* m_equipCfg = nullptr;
};

}  // namespace TzGame
