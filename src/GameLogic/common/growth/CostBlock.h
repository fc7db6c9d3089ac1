// What the next step costs: each material and currency with its tips, and held / needed. It follows bag and purse.
//
//   m_itemCost->Fill(Cost::Of(*level));
#pragma once

#include "GameLogic/role/Cost.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

class CostItem : public CostItem_tpl {
 public:
  // Its material if it has one, else its currency.
  void Fill(const Cost& cost);
};

// How many are held and needed, or nothing where nobody pays.
enum class CostCounts { Shown, Hidden };

class CostBlock : public CostBlock_tpl {
 public:
  // `source` says where a lone material is to be had.
  void Fill(const Cost& cost, const std::string& source = {});
  // Three things fit.
  void FillAll(const std::vector<Cost>& costs, CostCounts counts = CostCounts::Shown);
  // Two materials of which either pays alone.
  void FillEither(const Cost& first, const Cost& second);
  // Words in place of a cost, as at the top level.
  void FillNote(const std::string& note);

 private:
  void OnCreate() override;
  void Redraw();
  float CellWidth() const;

  std::vector<Cost> m_things;  // each a material or a currency
  CostCounts m_counts = CostCounts::Shown;
  Cells<CostItem> m_cells;
};

}  // namespace TzGame
