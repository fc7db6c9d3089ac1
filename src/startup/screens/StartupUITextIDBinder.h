// Puts one of the start-up texts on the label of its object.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class StartupUITextIDBinder : public Component {
 public:
  static constexpr std::string_view kTypeName = "StartupUITextIDBinder";

  enum class Result { Succ, NoLabel, NoID };

  Result UpdateBindLabel();
  void SetLabel(int textId);

  void ListFields(Fields& fields) override;
  void OnCreated() override { UpdateBindLabel(); }

 private:
  int m_textID = 0;
  bool m_needNewline = false;  // "\n" in the text breaks the line
};

}  // namespace TzGame
