// The base of a dialog that takes a unit's attributes apart: a section for each source, and the sum of all. Its
// template is a copy that names the sources:
//
//   window SpiritAttrDetailUI =AttrDetailUI base=AttrDetailUI
//     ../m_itemStep/m_itemHead/m_textTitle "突破" as=
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/AttrDetail.ui.h"

namespace TzGame {

using AttributeList = std::vector<ResDef::ResAttrImpactData>;

// Without the part of each attribute that everybody has.
AttributeList AboveBase(AttributeList attributes);

class AttrSection : public AttrSection_tpl {
 public:
  // An empty one is hidden.
  void Fill(const AttributeList& attributes);

 private:
  Cells<EquipDesItem> m_rows;
};

class AttrDetailUI : public AttrDetailUI_tpl {
 protected:
  void OnCreate() override;
  void Fill(int64_t power, const AttributeList& level, const AttributeList& step, const AttributeList& others);
};

}  // namespace TzGame
