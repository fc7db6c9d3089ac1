/*
 * Looks up a text by its number and writes it to the Text on the same object, on creation and
 * after each SetLabel.
 */
#include "startup/screens/StartupUITextIDBinder.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Text.h"
#include "GameNative/texts/StartupTextConfigMgr.h"

namespace TzGame {

StartupUITextIDBinder::Result StartupUITextIDBinder::UpdateBindLabel() {
  Text* label = Object().Get<Text>();
  if (label == nullptr) return Result::NoLabel;
  const std::string text = StartupTextConfigMgr::Instance().GetText(m_textID);
  // With m_needNewline, the two characters backslash and n become one line break. An empty text
  // blanks the label before NoID is returned.
  label->SetText(m_needNewline ? ReplaceAll(text, "\\n", "\n") : text);
  return text.empty() ? Result::NoID : Result::Succ;
}

void StartupUITextIDBinder::SetLabel(int textId) {
  m_textID = textId;
  UpdateBindLabel();
}

void StartupUITextIDBinder::ListFields(Fields& fields) {
  fields("m_textID", m_textID);
  fields("m_needNewline", m_needNewline);
}

}  // namespace TzGame
