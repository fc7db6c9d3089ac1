// The requests of equipment and of composing and decomposing goods. It checks nothing before it sends, and turns each
// answer into an event of IEquipUI; the changed items come with the role's data.
#pragma once

#include <cstdint>
#include <span>

#include "GameProto/net/RedNodeType.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class EquipNetMgr : public Singleton<EquipNetMgr> {
 public:
  void WearEquipReq(uint32_t itemGid);
  void UnWearEquipReq(uint32_t itemGid);
  void EquipLockReq(uint32_t itemGid);
  void EquipUnLockReq(uint32_t itemGid);

  void RequestLevelUp(uint32_t itemGid, bool isTen);
  void EquipReforgeReq(uint32_t itemGid);
  void EquipXiLianReq(uint32_t itemGid);
  void EquipDealXiLianReq(uint32_t itemGid, bool agree);
  void EquipInlayReq(uint32_t itemGid, uint32_t stoneGid, uint32_t holeId);
  void EquipRemoveStoneReq(uint32_t itemGid, uint32_t holeId);
  void EquipUpStarLvReq(uint32_t itemGid, bool isAuto, uint32_t useItemId);

  // A request holds 64 pieces or 200 pets.
  void EquipDecomposeReq(std::span<const uint32_t> itemGids);
  void PetDecomposeReq(std::span<const uint32_t> petGids);
  void ItemDecomposeReq(int count, uint32_t itemGid);
  // `count` is that of the results.
  void ItemComboundReq(uint32_t itemId, int count);

  // These take away the marks of what is new.
  void ReqReadEquipItem(uint32_t itemGid);
  void ReqReadAllEquipItem();
  void ClearRedNodeReq(net::RedNodeType nodeType, int itemGid);
};

}  // namespace TzGame
