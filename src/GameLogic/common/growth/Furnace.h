// The furnace above a bag of things to decompose: what the picked ones return, and the show when they burn.
//
//   m_bag.fill(*this, m_scrollBag, goods, [this](DecomposeBagEquipItem& cell, const GoodsInfoPtr& item) {
//     cell.Init(*item, m_picks.Has(item->GID()));
//     m_itemFurnace->Feed(cell);
//   });
//   Ask(request, {this, [this] { m_itemFurnace->Burn({}, [this] { m_bag.refresh(); }, [this] { Reload(); }); }});
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

class DecomposeBagEquipItem;

struct FurnaceYield {
  std::string icon;
  uint64_t count = 0;
  std::string remark = {};
};

struct FurnaceTiming {
  float gatherSeconds = 0.75f;  // the sparks fly from the cells
  float hoverSeconds = 0.5f;    // they hang above the furnace as one
  float dropSeconds = 0.25f;    // and fall into it; with 0 they burst where they are
  // A list that glows meanwhile.
  SceneObject* glowingList = nullptr;
};

class FurnaceReturn : public FurnaceReturn_tpl {
 public:
  void Fill(const FurnaceYield& yield);
};

// While it lives, gains of currency bring no shower of coins.
class Furnace : public Furnace_tpl {
 public:
  // `hint` stands there while nothing is returned.
  void ShowYields(const std::vector<FurnaceYield>& yields, const std::string& hint);

  // Takes all taps until `onBurnt`. `refillCells` fills the cells in sight again, which feeds them.
  void Burn(const FurnaceTiming& timing, const Delegate<void()>& refillCells, const Delegate<void()>& onBurnt);
  // For every cell that is filled: during `refillCells` a picked one sends its spark.
  void Feed(DecomposeBagEquipItem& cell) const;
  // The list should keep what it shows meanwhile.
  bool IsBurning() const { return m_goMask.shown(); }

 private:
  void OnCreate() override;
  void Drop(float seconds, const Delegate<void()>& onBurnt);
  void Burst(const Delegate<void()>& onBurnt);

  bool m_isFeeding = false;
  Cells<FurnaceReturn> m_yields;
  EffectSlot m_ball;
  EffectSlot m_burst;
  EffectSlot m_listGlow;
};

}  // namespace TzGame
