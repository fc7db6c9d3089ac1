// Fills a label from the table of label texts when its object is created; "@1234" in a template adds one.
#pragma once

#include "Engine/Ui/Text.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

enum class TextIDBinderResultType { Succ, NoLabel, NoID, Zero };

class UITextIDBinder : public Component {
 public:
  static constexpr std::string_view kTypeName = "UITextIDBinder";

  // Unless another was set, the text on its own object.
  Text* LabelBind();
  TextIDBinderResultType UpdateBindLabel();

  void ListFields(Fields& fields) override;
  void OnCreated() override { UpdateBindLabel(); }

  Ref<Text> m_labelBind;
  int m_textID = 0;
};

}  // namespace TzGame
