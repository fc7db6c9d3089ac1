/*
 * Chooses the message by the kind of the item and sends it. Nothing here checks price, level or
 * position, and the item stays as it is until a push brings its new state.
 */
#include "GameLogic/treasure/tianfu/TianFuRequests.h"

#include "GameLogic/net/Ask.h"
#include "GameLogic/treasure/tianfu/TianFuInfo.h"
#include "GameProto/net/LingChiMessages.h"

namespace TzGame {

void WearTianFu(const TianFuInfo& item, uint32_t pos) {
  if (item.IsQiHun()) {
    Ask(net::CSWearQiHunReq{item.TianFuGID(), static_cast<int32_t>(pos)});
  } else {
    // A QiYuan's position travels in one byte, so it has to stay below 256; a QiHun's has 32 bits.
    Ask(net::CSWearQiYuanReq{item.TianFuGID(), static_cast<uint8_t>(pos)});
  }
}

void UnWearTianFu(const TianFuInfo& item) {
  if (item.IsQiHun()) {
    Ask(net::CSUnWearQiHunReq{item.TianFuGID(), static_cast<int32_t>(item.EquipPos())});
  } else {
    Ask(net::CSUnWearQiYuanReq{item.TianFuGID()});
  }
}

void UpLevelTianFu(const TianFuInfo& item, uint32_t times) {
  if (item.IsQiHun()) {
    Ask(net::CSUpLevelQiHunReq{item.TianFuGID(), times});
  } else {
    Ask(net::CSQiYuanUpLevelReq{item.TianFuGID(), times});
  }
}

void RefineTianFu(const TianFuInfo& item) {
  if (item.IsQiHun()) {
    Ask(net::CSQiHunTiLianReq{.QiHunGIDList = {item.TianFuGID()}});
  } else {
    Ask(net::CSQiYuanTiLianReq{.QiYuanGIDList = {item.TianFuGID()}});
  }
}

}  // namespace TzGame
