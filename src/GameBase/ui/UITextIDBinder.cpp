/*
 * Looks up the text of m_textID and writes it to the label; the result tells which step ended the
 * attempt.
 */
#include "GameBase/ui/UITextIDBinder.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"
#include "GameBase/ScriptTextConfigMgr.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Missing.h"

namespace TzGame {

Text* UITextIDBinder::LabelBind() {
  if (!m_labelBind) m_labelBind = Object().Get<Text>();
  return m_labelBind;
}

TextIDBinderResultType UITextIDBinder::UpdateBindLabel() {
  Text* label = LabelBind();
  if (!label) return TextIDBinderResultType::NoLabel;
  // An id of 0 leaves the label as it is and reports nothing.
  if (m_textID == 0) return TextIDBinderResultType::Zero;
  const OptionalText text = ScriptTextConfigMgr::Instance().GetText(m_textID);
  // An empty text counts as missing too.
  if (!IsNullOrEmpty(text)) {
    label->SetText(*text);
    return TextIDBinderResultType::Succ;
  }
  ReportMissing(Missing::Text, Format("label {0}", m_textID));
  // In play the label shows the id, such as id:1234; otherwise it keeps its text.
  if (Clock::IsPlaying()) label->SetText(Format("id:{0}", m_textID));
  return TextIDBinderResultType::NoID;
}

void UITextIDBinder::ListFields(Fields& fields) {
  fields("m_labelBind", m_labelBind);
  fields("m_textID", m_textID);
}

}  // namespace TzGame
