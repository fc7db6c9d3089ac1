// A text that the player types. "Text" below it shows the text, and "Placeholder" stands there while it is empty.
#pragma once

#include <string>

#include "Engine/Frame/Input.h"
#include "Engine/Ui/Control.h"

namespace Engine {

class Text;

NAMED_ENUM(InputContent, int, Standard, Integer, Password);

class InputField : public Control {
 public:
  static constexpr std::string_view kTypeName = "InputField";

  // The one that gets what is typed, if any.
  static InputField* Focused();

  const std::string& GetText() const { return m_text; }
  void SetText(std::string_view text);
  // In characters; 0 is none.
  void SetCharacterLimit(int limit);
  void SetContent(InputContent content);
  Text* Placeholder();

  void Focus();
  // Ends the editing, as do the enter key and a press elsewhere.
  void Unfocus();
  // At the caret. A field of one line leaves out line feeds and tabs, unless it keeps what is pasted.
  void Type(std::string_view text);
  void PressKey(Key key);
  // What an input method is still putting together: shown underlined at the caret, but no part of the text.
  void Compose(std::string_view unfinished);
  bool IsComposing() const { return !m_composition.empty(); }

  bool Wants(PointerAction action) const override { return action == PointerAction::Click; }
  void ListFields(Fields& fields) override;
  void OnCreated() override;
  void OnLateUpdate() override;
  void OnDisabled() override;

  Multicast<void(const std::string& text)> onValueChanged;
  Multicast<void(const std::string& text)> onEndEdit;
  // Instead of the end: an input method has changed the password, which has been dropped.
  Multicast<void()> onDropped;

 private:
  void Operate(PointerAction action, const PointerEvent& event) override;
  void OnPressAnywhere(SceneObject* hit);
  void Replace(size_t from, size_t to, std::string_view replacement);
  size_t Previous(size_t position) const;
  size_t Next(size_t position) const;
  void LoseFocus();
  void Show();
  void ShowCaret();
  UiRect& EnsureMark(Ref<UiRect>& mark, std::string_view name);

  std::string m_text;
  int m_characterLimit = 0;
  InputContent m_content = InputContent::Standard;
  bool m_multiLine = false;
  // The enter key ends the editing nevertheless.
  bool m_keepsPastedLines = false;
  Ref<Text> m_label;
  Ref<Text> m_placeholder;

  // A byte position in the text.
  size_t m_caret = 0;
  std::string m_composition;
  Ref<UiRect> m_caretMark;
  Ref<UiRect> m_underline;
  // How far the label has been moved left to keep the caret in sight.
  float m_labelShift = 0;
};

}  // namespace Engine
