#include "Engine/Ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Text.h"

namespace Engine {
namespace {

constexpr float kCaretWidth = 2;
constexpr double kBlinkSeconds = 1;

Ref<InputField> g_focused;

bool BeginsCharacter(char byte) { return (byte & 0xc0) != 0x80; }

size_t CharacterCount(std::string_view text) {
  return static_cast<size_t>(std::count_if(text.begin(), text.end(), BeginsCharacter));
}

bool Accepts(InputContent content, char32_t character, bool isFirst) {
  if (content == InputContent::Integer) return (character >= '0' && character <= '9') || (character == '-' && isFirst);
  return character >= ' ' || character == '\n' || character == '\t';
}

}  // namespace

InputField* InputField::Focused() { return g_focused; }

void InputField::SetText(std::string_view text) { Replace(0, m_text.size(), text); }

void InputField::SetCharacterLimit(int limit) {
  m_characterLimit = limit;
  SetText(m_text);
}

void InputField::SetContent(InputContent content) {
  m_content = content;
  SetText(m_text);
}

Text* InputField::Placeholder() {
  FindPart(m_placeholder, "Placeholder");
  return m_placeholder;
}

void InputField::Focus() {
  if (Focused() == this) return;
  if (Focused()) Focused()->Unfocus();
  g_focused = this;
  m_caret = m_text.size();
  Pointer::OnPress() += Bind<&InputField::OnPressAnywhere>(this);
  Show();
}

void InputField::Unfocus() {
  if (Focused() != this) return;
  LoseFocus();
  onEndEdit(std::string(m_text));
}

void InputField::Type(std::string_view text) { Replace(m_caret, m_caret, text); }

void InputField::PressKey(Key key) {
  switch (key) {
    case Key::Enter: return m_multiLine ? Type("\n") : Unfocus();
    case Key::Escape: return Unfocus();
    case Key::Backspace: return Replace(Previous(m_caret), m_caret, "");
    case Key::Delete: return Replace(m_caret, Next(m_caret), "");
    case Key::Left: m_caret = Previous(m_caret); break;
    case Key::Right: m_caret = Next(m_caret); break;
    case Key::Home: m_caret = 0; break;
    case Key::End: m_caret = m_text.size(); break;
    default: return;
  }
  Show();
}

void InputField::ListFields(Fields& fields) {
  Control::ListFields(fields);
  fields("text", m_text);
  fields("characterLimit", m_characterLimit);
  fields("content", m_content);
  fields("multiLine", m_multiLine);
  fields("label", m_label);
  fields("placeholder", m_placeholder);
}

void InputField::OnCreated() {
  GetRect().SetClips(true);
  Show();
}

void InputField::OnLateUpdate() {
  if (m_caretMark) m_caretMark->SetAlpha(std::fmod(Clock::Unscaled(), kBlinkSeconds) < kBlinkSeconds / 2 ? 1 : 0);
}

void InputField::OnDisabled() {
  if (Focused() == this) LoseFocus();
}

void InputField::Operate(PointerAction, const PointerEvent&) { Focus(); }

void InputField::OnPressAnywhere(SceneObject* hit) {
  if (Pointer::TapReceiver(hit) != &Object()) Unfocus();
}

void InputField::Replace(size_t from, size_t to, std::string_view replacement) {
  std::string text = m_text.substr(0, from);
  const std::string tail = m_text.substr(to);
  size_t count = CharacterCount(text) + CharacterCount(tail);
  for (size_t position = 0; position < replacement.size();) {
    const char32_t character = NextCodePoint(replacement, position);
    if (m_characterLimit > 0 && count >= static_cast<size_t>(m_characterLimit)) break;
    if (!Accepts(m_content, character, text.empty())) continue;
    AppendUtf8(text, character);
    ++count;
  }
  m_caret = text.size();
  text += tail;
  const bool changed = std::exchange(m_text, text) != text;
  Show();
  if (changed) onValueChanged(text);
}

size_t InputField::Previous(size_t position) const {
  while (position > 0 && !BeginsCharacter(m_text[--position])) continue;
  return position;
}

size_t InputField::Next(size_t position) const {
  if (position < m_text.size()) NextCodePoint(m_text, position);
  return position;
}

void InputField::LoseFocus() {
  g_focused = nullptr;
  Pointer::OnPress() -= Bind<&InputField::OnPressAnywhere>(this);
  Show();
}

void InputField::Show() {
  FindPart(m_label, "Text");
  if (Placeholder()) m_placeholder->Object().SetActive(m_text.empty());
  if (!m_label) return;
  m_label->SetRichText(false);
  m_label->SetText(m_content == InputContent::Password ? std::string(CharacterCount(m_text), '*') : m_text);

  UiRect& label = m_label->GetRect();
  float shift = 0;
  if (Focused() == this) {
    if (!m_caretMark) {
      m_caretMark = UiRect::Create("Caret", &label.Object());
      m_caretMark->SetSize({kCaretWidth, m_label->FontSize()});
      m_caretMark->Object().Add<Image>().SetColor(m_label->GetColor());
    }
    const Vector2 caret = m_label->CaretPosition(CharacterCount(std::string_view(m_text).substr(0, m_caret)));
    m_caretMark->SetLocalPosition({caret.x, caret.y, 0});
    shift = std::max(0.0f, caret.x - label.Area().Max().x);
  } else if (m_caretMark) {
    SceneObject::Destroy(&m_caretMark->Object());
  }
  label.SetAnchoredPosition(label.AnchoredPosition() + Vector2{std::exchange(m_labelShift, shift) - shift, 0});
}

}  // namespace Engine
