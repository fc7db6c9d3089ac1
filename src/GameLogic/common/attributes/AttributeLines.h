// The plain lines of tips and growth windows: a name with a value, a text, an inlaid stone, a suit's bonus.
#pragma once

#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "UI/common/Attributes.ui.h"

namespace TzGame {

class EquipDesItem : public EquipDesItem_tpl {
 public:
  // A percentage has two decimals.
  enum class Form { Whole, General, Percent };

  void Init(const ResDef::ResAttrImpactData& impact);
  void Init(const std::string& name, float value, Form form);
  void Init(const std::string& name, const std::string& value);
  void SetColor(Color color);
  void SetValuePos(Vector2 position);
};

// It stands on any node that is a text.
class EquipProperty : public EquipProperty_tpl {
 public:
  void ShowProperty(const std::string& text) { TextHandle(rootObject()).text(text); }
  void SetColor(Color color) { TextHandle(rootObject()).color(color); }
};

class EquipProStoneItem : public EquipProStoneItem_tpl {
 public:
  // An empty hole.
  void Init();
  // A value below 1 is a rate.
  void Init(const std::string& attrName, float value, const std::string& icon, ResDef::ColorQuality quality);
};

class EquipProSuitItem : public EquipProSuitItem_tpl {
 public:
  void Init(const std::string& text, bool isActive);
  void SetFontSize(int fontSize) { m_textSuit.fontSize(static_cast<float>(fontSize)); }
};

}  // namespace TzGame
