// The row of one attribute: name, value and, where its template has them, an arrow and the change.
//
//   m_rows.fill(*this, m_vlayAttrs, params, &EquipProTipItem::Init);
#pragma once

#include <span>

#include "GameProto/ResDef/ResAttrImpactData.h"
#include "GameProto/net/CSExtraAttrEntry.h"
#include "UI/common/Attributes.ui.h"

namespace TzGame {

struct EquipProTipItemParam {
  // A table's attribute. With a next step, arrow and change are shown, and the change is that step's value.
  static EquipProTipItemParam OfStep(const ResDef::ResAttrImpactData* current, const ResDef::ResAttrImpactData* next);
  // All attributes of a level, each with what the next level adds to its number. A gain too small to be seen has no
  // arrow; an empty `next` gains nothing.
  static std::vector<EquipProTipItemParam> OfLevel(std::span<const ResDef::ResAttrImpactData> now,
                                                   std::span<const ResDef::ResAttrImpactData> next = {});
  // A refined attribute of a piece, with a colon behind its name. 0 and an empty name stand for the entry's own.
  static EquipProTipItemParam OfExtra(const net::CSExtraAttrEntry& entry, float value = 0, std::string name = {});

  std::string m_proName;
  float m_val = 0;
  bool m_isGain = false;  // a plus before it
  // The change, or the value after it. Only a positive one is a rise.
  float m_changeVal = 0;
  bool m_change = false;  // shows the arrow
  bool m_isPercent = false;
  bool m_isShowAdd = true;  // a sign before the change
  bool m_isShowBracket = false;
  bool m_isShowChangeVal = true;
  float m_arrowAngle = 0;  // degrees, anticlockwise
  bool m_changeArrowAngle = false;
  bool m_autoSetArrowIcon = false;
  bool m_autoChangeColor = false;
  bool m_isIntType = true;
  std::string m_icon = "sk_swords";  // as of a move, which is no attribute
};

class EquipProTipItem : public EquipProTipItem_tpl {
 public:
  // A change of 0 has no text.
  void Init(const EquipProTipItemParam& param);
  void SetChangeValColor(Color color) { m_textChange.color(color); }
  void SeValColor(Color color) { m_textValue.color(color); }
  void SetArrowShow(float angle, Vector3 position);

 private:
  void TurnArrow(float angle);
};

}  // namespace TzGame
