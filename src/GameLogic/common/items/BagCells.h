// The item cell as bags, furnaces and forges show it. RecycledCells on a `:grid cols=5` lays them out in rows:
//
//   m_bag.fill(*this, m_scrollBag, goods, [this](BagEquipItem& cell, const GoodsInfoPtr& item) {
//     cell.Init(*item, m_scrollBag);
//     cell.click([item] { ... });
//   });
#pragma once

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

class BagEquipItem : public BagEquipItem_tpl {
 public:
  enum class Mark { None, New, FitsEmptySlot, BeatsWorn };

  void Init(const GoodsInfo& item, ScrollView* scrollView = nullptr);
  // For a bag of other things, which fills m_itemEquip by itself.
  void ShowMark(Mark mark);
};

class DecomposeBagEquipItem : public DecomposeBagEquipItem_tpl {
 public:
  void Init(const GoodsInfo& item, bool isSelected, ScrollView* scrollView = nullptr);
  void Init(const PetInfo& pet, bool isSelected);
  // A spark rises from the cell and flies to that place in the world, where it stays until the cell is filled again.
  void ShowIconEffect(Vector3 targetPos);
  void DestroyIconEffect();

 private:
  void OnHidden() override { DestroyIconEffect(); }
  void OnDestroy() override { DestroyIconEffect(); }
  void FlyIconEffectTo(Vector3 targetPos);

  EffectSlot m_iconEffect;
  GameTimer m_gameTimer;
};

class BagPlace : public BagPlace_tpl {};

// The empty places of a bag that is too short to scroll.
class BagPlaces : public BagPlaces_tpl {
 public:
  void ShowBehind(size_t itemCount);

 private:
  Cells<BagPlace> m_places;
};

// A material with "held/needed", one of several to choose from.
class WakeUpMaterialItem : public WakeUpMaterialItem_tpl {
 public:
  void Init(uint32_t itemId, bool isSelected, uint32_t needNum);
  // From an entry of a star level's cost list, of equipment or of dragon-soul gear.
  template <class CostEntry>
  requires std::is_class_v<CostEntry>
  void Init(const CostEntry& cost, bool isSelected) {
    Init(cost.ItemID, isSelected, cost.ItemCnt);
  }
  // With any text under the item.
  void Init(uint32_t itemId, const std::string& text);
};

// The pet window's name for it.
using LevelUpMaterialItem = WakeUpMaterialItem;

}  // namespace TzGame
