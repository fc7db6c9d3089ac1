// The requests and pushes of dragon-soul gear. All state comes by push; an answer only opens or closes a window.
#pragma once

#include <cstdint>
#include <span>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class LongHunNetMgr : public DataCenterModule<LongHunNetMgr> {
 public:
  void Init() override;

  static void UpLongHunLevelReq(bool isAuto);

  static void WearLongHunEquipReq(uint32_t itemGid);
  static void UnWearLongHunEquipReq(uint32_t itemGid);
  static void LongHunEquipLockReq(uint32_t itemGid);
  static void LongHunEquipUnLockReq(uint32_t itemGid);
  // A request holds 64 pieces.
  static void LongHunEquipDecomposeReq(std::span<const uint32_t> itemGids);

  static void UpLongHunEquipLevelReq(uint32_t itemGid, bool isTen);
  static void LongHunEquipReforgeReq(uint32_t itemGid);
  static void LongHunEquipXilianReq(uint32_t itemGid);
  static void DealLongHunXilianResultReq(uint32_t itemGid, bool agree);
  static void LongHunEquipUpStarLvReq(uint32_t itemGid, bool isAuto, uint32_t useItemId);
  static void LongHunEquipInlayReq(uint32_t itemGid, uint32_t stoneGid, uint32_t holeId);
  static void LongHunEquipRemoveStoneReq(uint32_t itemGid, uint32_t holeId);
  static void LongHunEquipMingKeReq(uint32_t itemGid);

  static void ReqUpSkillLv(uint32_t skillId);
  static void ReqEquipSkill(uint32_t skillId, int index);
  static void ReqDrawnTaskAward(uint32_t taskId);
};

}  // namespace TzGame
