// The spirits of a magic treasure, and what they give together.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/treasure/fabao/FaBaoHunLing.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

struct AttrLine {
  std::string name;
  std::string value = {};
};

class FaBaoAttrCard : public FaBaoAttrCard_tpl {
 public:
  void Fill(const std::vector<AttrLine>& lines);

 private:
  Cells<EquipDesItem> m_rows;
};

class FaBaoFuHunPageUI : public FaBaoFuHunPageUI_tpl {
 private:
  void ShowUnit(uint32_t faBaoType) override;

  Cells<FaBaoFuHunCondiItem> m_places;
};

}  // namespace TzGame
