// Goods that cost money, in the forms in which the windows take them.
#pragma once

#include <string>

#include "GameProto/net/CSGoodsInfoEntry.h"

namespace TzGame {

// A copy of a goods entry for the diamond windows. The general fields Param1 and Param2 get their
// meaning here: the diamonds bought and the extra ones of a first purchase.
struct DiamondGoodsData {
  explicit DiamondGoodsData(const net::CSGoodsInfoEntry& goods)
      : GoodsID(goods.GoodsID),
        SortVal(goods.SortID),
        Name(goods.Name),
        Price(goods.Price),
        FirstTimeDesc(goods.FirstTimeDesc),
        IconName(goods.Icon),
        DiamondNum(goods.Param1),
        FirstTimeExtraDiamond(goods.Param2),
        ShowPrice1(goods.ShowPrice1),
        ShowPrice2(goods.ShowPrice2) {}

  uint32_t GoodsID;
  // SortedGoodsOfType sorts ascending by this member and needs it under this name in both structs.
  int SortVal;
  std::string Name;
  int Price;
  std::string FirstTimeDesc;
  std::string IconName;
  int DiamondNum;
  int FirstTimeExtraDiamond;
  std::string ShowPrice1;
  std::string ShowPrice2;
};

struct GiftBagData {
  // The default argument lets a bag be built from nothing, which operator[] of the maps in
  // ShopDataMgr needs before it assigns.
  explicit GiftBagData(const net::CSGoodsInfoEntry& goods = {})
      : GoodsID(goods.GoodsID),
        SortVal(goods.SortID),
        Name(goods.Name),
        Desc(goods.Desc),
        Price(goods.Price),
        GreatValue(goods.DiscountRate),
        BootyList(goods.BootyList),
        DailyLimitNum(goods.DailyLimitNum),
        HisLimitNum(goods.HisLimitNum),
        UnlockChapter(goods.ChapterLimit),
        BGIconName(goods.BG),
        ShowPrice1(goods.ShowPrice1),
        ShowPrice2(goods.ShowPrice2),
        DiscountRate(goods.DiscountRate) {}

  uint32_t GoodsID;
  int SortVal;
  std::string Name;
  std::string Desc;
  int Price;
  // Filled from the same source as DiscountRate, so the two are equal after construction.
  int GreatValue;
  net::CSBootyAwardList BootyList;
  int DailyLimitNum;  // 0: none
  int HisLimitNum;    // 0: none
  // The bag is offered once the player's unlocked chapter is at least this.
  int UnlockChapter;
  std::string BGIconName;
  std::string ShowPrice1;
  std::string ShowPrice2;
  int DiscountRate;
};

}  // namespace TzGame
