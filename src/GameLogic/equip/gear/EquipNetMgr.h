// The requests and pushes of equipment.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class EquipNetMgr : public Singleton<EquipNetMgr> {
 public:
  void ReqReadEquipItem(uint32_t /*itemGid*/) {}
  void ReqReadAllEquipItem() {}
  void WearEquipReq(uint32_t /*itemGid*/) {}
  void UnWearEquipReq(uint32_t /*itemGid*/) {}
  void EquipLockReq(uint32_t /*itemGid*/) {}
  void EquipUnLockReq(uint32_t /*itemGid*/) {}
  void ItemComboundReq(uint32_t /*itemId*/, int /*count*/) {}
  void ItemDecomposeReq(int /*count*/, uint32_t /*itemGid*/) {}
};

}  // namespace TzGame
