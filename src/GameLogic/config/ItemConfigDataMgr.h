// Hands out the one view of each item id; views last for the whole run, so their addresses can be compared.
#pragma once

#include <cstdint>
#include <unordered_map>

#include "GameLogic/config/ItemConfigData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ItemConfigDataMgr : public Singleton<ItemConfigDataMgr> {
 public:
  // Goods win over equipment of the same id; null for an id that is neither.
  const ItemConfigData* GetItemConfig(uint32_t itemId);
  // The item that is shown in place of an unknown one.
  const ItemConfigData* DefaultEmptyCfgData();

 private:
  std::unordered_map<uint32_t, ItemConfigData> m_itemConfigDataMap;
  const ItemConfigData* m_emptyItem = nullptr;
};

}  // namespace TzGame
