/*
 * Edits a text by keys, typing and input methods, and draws the caret, selection and underline
 * over its label. Setters, typing and deleting all go through Replace, which filters the
 * characters, places the caret, calls Show and then tells the listeners. One field at a time has
 * the focus, and the file's variables hold its state. Focus listens for presses anywhere and
 * LoseFocus stops that, so the two must stay paired. Unfocus ends the editing with onEndEdit, or
 * with onDropped for a garbled password.
 */
#include "Engine/Ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "Engine/Frame/Clock.h"
#include "Engine/Render/Fonts.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Image.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Text.h"

namespace Engine {
namespace {

constexpr float kMarkThickness = 2;
constexpr double kBlinkSeconds = 1;

Ref<InputField> g_focused;
// The next thing typed replaces the focused field's whole text.
bool g_isAllSelected = false;
// An input method has put other characters into the focused password than those of the keys.
bool g_isConverted = false;
// One mark serves all fields, as only the focused one can have its text selected.
Ref<UiRect> g_selectionMark;
constexpr float kSelectionAlpha = 0.3f;

bool IsAscii(char byte) { return (byte & 0x80) == 0; }

// Nobody sees what an input method makes of a password's letters, so nobody could type it again.
bool IsGarbled(const InputField& focused, InputContent content) {
  return content == InputContent::Password && (focused.IsComposing() || g_isConverted);
}

// In UTF-8 the bytes after a character's first have the form 10xxxxxx. Counting the others counts
// characters: "é" has two bytes but counts once.
bool BeginsCharacter(char byte) { return (byte & 0xc0) != 0x80; }

size_t CharacterCount(std::string_view text) {
  return static_cast<size_t>(std::count_if(text.begin(), text.end(), BeginsCharacter));
}

bool Accepts(InputContent content, char32_t character, bool isFirst, bool takesLines) {
  if (content == InputContent::Integer) return (character >= '0' && character <= '9') || (character == '-' && isFirst);
  // Other control characters are dropped even where lines are taken, so "a\r\nb" becomes "a\nb".
  if (character < ' ') return takesLines && (character == '\n' || character == '\t');
  // What nobody could read, such as the device's own emoji, would stand as crossed boxes wherever the text is shown.
  return content == InputContent::Password || Fonts::Has(character);
}

// Searches the nearest canvas above, or the topmost object if there is none, and goes from the
// last field round to the first. A lone field gets itself as the answer, which the caller must
// test for.
InputField* FieldAfter(const InputField& field) {
  const SceneObject* window = &field.Object();
  while (window->Parent() && !window->Get<Canvas>()) window = window->Parent();
  const std::vector<InputField*> fields = window->GetAllBelow<InputField>();
  const auto place = std::ranges::find(fields, &field);
  if (place == fields.end()) return nullptr;
  return place + 1 == fields.end() ? fields.front() : *(place + 1);
}

}  // namespace

InputField* InputField::Focused() { return g_focused; }

void InputField::SetText(std::string_view text) { Replace(0, m_text.size(), text); }

void InputField::SetCharacterLimit(int limit) {
  m_characterLimit = limit;
  // Puts the present text through the filter again, so "hello" becomes "hel" under a limit of 3.
  // Replace has read its argument to the end before it changes m_text, so the field's own text may
  // be passed.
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
  if (Focused() && Focused() != this) Focused()->Unfocus();
  // A listener of that field may have moved the focus itself, or closed this one's window.
  if (Focused() || IsDestroyed()) return;
  g_focused = this;
  m_caret = m_text.size();
  Pointer::OnPress() += Bind<&InputField::OnPressAnywhere>(this);
  Show();
}

// What is still being composed is typed in, but for a password's.
void InputField::Unfocus() {
  if (Focused() != this) return;
  if (IsGarbled(*this, m_content)) {
    // The text is emptied while the field still has the focus, so value listeners hear of it
    // before onDropped.
    SetText("");
    LoseFocus();
    return onDropped();
  }
  if (IsComposing()) Type(std::string(m_composition));
  // The focus is given up before the listeners run, so one of them may focus a field again, even
  // this one. They get a copy, which stays the same if the field changes meanwhile.
  LoseFocus();
  onEndEdit(std::string(m_text));
}

void InputField::Type(std::string_view text) {
  // This must be read before Replace, which clears the composition, and stored after it, since
  // replacing the whole text resets g_isConverted.
  const bool isConverted = IsComposing() && !std::ranges::all_of(text, IsAscii);
  g_isAllSelected ? Replace(0, m_text.size(), text) : Replace(m_caret, m_caret, text);
  g_isConverted |= isConverted;
}

void InputField::Compose(std::string_view unfinished) {
  m_composition = unfinished;
  Show();
}

// Key::A stands for Ctrl+A.
void InputField::PressKey(Key key) {
  // Any key ends the selection, except Ctrl+A on a text that isn't empty. The old state is kept
  // for the next line, where deleting removes everything.
  const bool wasAllSelected = std::exchange(g_isAllSelected, key == Key::A && !m_text.empty());
  if (wasAllSelected && (key == Key::Backspace || key == Key::Delete)) return Replace(0, m_text.size(), "");
  switch (key) {
    case Key::A: m_caret = m_text.size(); break;
    case Key::Tab:
      // The next field's Focus ends the editing here, with its listeners.
      if (InputField* next = FieldAfter(*this); next && next != this) next->Focus();
      return;
    case Key::Enter: return m_multiLine ? Type("\n") : Unfocus();
    case Key::Escape: return Unfocus();
    // At the start both positions are 0, so nothing is removed.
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
  fields("keepsPastedLines", m_keepsPastedLines);
  fields("label", m_label);
  fields("placeholder", m_placeholder);
}

void InputField::OnCreated() {
  GetRect().SetClips(true);
  Show();
}

void InputField::OnLateUpdate() {
  // The caret shows in the first half of each second: at 12.3 it is visible, at 12.7 it isn't.
  if (m_caretMark) m_caretMark->SetAlpha(std::fmod(Clock::Unscaled(), kBlinkSeconds) < kBlinkSeconds / 2 ? 1 : 0);
}

void InputField::OnDisabled() {
  // No end is announced here, and an unfinished composition is discarded.
  if (Focused() == this) LoseFocus();
}

void InputField::Operate(PointerAction, const PointerEvent&) { Focus(); }

void InputField::OnPressAnywhere(SceneObject* hit) {
  if (Pointer::TapReceiver(hit) == &Object()) return;
  // Must come before Unfocus, which empties the field and resets what IsGarbled reads.
  if (IsGarbled(*this, m_content)) Pointer::RefusePress();
  Unfocus();
}

void InputField::Replace(size_t from, size_t to, std::string_view replacement) {
  // With the whole text replaced, none of the converted characters remain.
  if (Focused() == this && from == 0 && to == m_text.size()) g_isConverted = false;
  std::string text = m_text.substr(0, from);
  const std::string tail = m_text.substr(to);
  // The limit counts the kept text on both sides. With a limit of 5 and the caret in the middle of
  // "abcd", typing "xyz" gives "abxcd" with the caret after the x.
  size_t count = CharacterCount(text) + CharacterCount(tail);
  for (size_t position = 0; position < replacement.size();) {
    const char32_t character = NextCodePoint(replacement, position);
    if (m_characterLimit > 0 && count >= static_cast<size_t>(m_characterLimit)) break;
    // Refused characters are skipped without counting, and the rest is still taken in.
    if (!Accepts(m_content, character, text.empty(), m_multiLine || m_keepsPastedLines)) continue;
    AppendUtf8(text, character);
    ++count;
  }
  m_caret = text.size();
  m_composition.clear();
  if (Focused() == this) g_isAllSelected = false;
  text += tail;
  const bool changed = std::exchange(m_text, text) != text;
  Show();
  // Comes last and passes the local copy, as a listener may change this field again or destroy it.
  if (changed) onValueChanged(text);
}

// Steps back over the later bytes of a character to its first: in "aé" from 3 to 1. At 0 it stays.
size_t InputField::Previous(size_t position) const {
  while (position > 0 && !BeginsCharacter(m_text[--position])) continue;
  return position;
}

size_t InputField::Next(size_t position) const {
  if (position < m_text.size()) NextCodePoint(m_text, position);
  return position;
}

void InputField::LoseFocus() {
  // Cleared before Show, which removes the caret of a field without the focus.
  g_focused = nullptr;
  g_isAllSelected = false;
  g_isConverted = false;
  m_composition.clear();
  Pointer::OnPress() -= Bind<&InputField::OnPressAnywhere>(this);
  Show();
}

void InputField::Show() {
  FindPart(m_label, "Text");
  if (Placeholder()) m_placeholder->Object().SetActive(m_text.empty() && !IsComposing());
  if (!m_label) return;
  // The composition goes into a copy, so m_text holds only what has been typed in.
  const std::string shown = std::string(m_text).insert(m_caret, m_composition);
  // Tags that the player types must appear as plain characters.
  m_label->SetRichText(false);
  // One star for each character, not each byte, keeps the caret positions of ShowCaret right.
  m_label->SetText(m_content == InputContent::Password ? std::string(CharacterCount(shown), '*') : shown);

  if (m_caretMark && Focused() != this) SceneObject::Destroy(&m_caretMark->Object());
  if (m_underline && !IsComposing()) SceneObject::Destroy(&m_underline->Object());
  // Places the caret first, as the shift below is measured from it.
  if (Focused() == this) ShowCaret();
  if (g_selectionMark && !g_isAllSelected) SceneObject::Destroy(&g_selectionMark->Object());
  UiRect& label = m_label->GetRect();
  // The shift is how far the caret lies beyond the label's right edge, and the label moves by the
  // difference from the last one. With the caret at 230, the edge at 200 and an old shift of 20,
  // the new one is 30 and the label moves 10 to the left.
  const float shift = m_caretMark ? std::max(0.0f, m_caretMark->LocalPosition().x - label.Area().Max().x) : 0;
  label.SetAnchoredPosition(label.AnchoredPosition() + Vector2{std::exchange(m_labelShift, shift) - shift, 0});
}

void InputField::ShowCaret() {
  // The label counts characters while m_caret counts bytes, so it is converted. The caret stands
  // behind the composition.
  const size_t charactersBefore = CharacterCount(std::string_view(m_text).substr(0, m_caret));
  const Vector2 caret = m_label->CaretPosition(charactersBefore + CharacterCount(m_composition));
  EnsureMark(m_caretMark, "Caret").SetSize({kMarkThickness, m_label->FontSize()});
  m_caretMark->SetLocalPosition({caret.x, caret.y, 0});
  if (g_isAllSelected) {
    const Vector2 first = m_label->CaretPosition(0);
    EnsureMark(g_selectionMark, "Selection").SetSize({std::abs(caret.x - first.x), m_label->FontSize()});
    // Marks are placed by their middle, hence the mean of both ends.
    g_selectionMark->SetLocalPosition({(first.x + caret.x) / 2, caret.y, 0});
    g_selectionMark->SetAlpha(kSelectionAlpha);
  }
  if (!IsComposing()) return;

  // When a composition wraps, its last line is underlined.
  const Vector2 start = m_label->CaretPosition(charactersBefore);
  // A start on another line has a different y; the underline then begins at the label's left edge.
  const float left = start.y == caret.y ? start.x : m_label->GetRect().Area().x;
  EnsureMark(m_underline, "Underline").SetSize({caret.x - left, kMarkThickness});
  m_underline->SetLocalPosition({(left + caret.x) / 2, caret.y - m_label->FontSize() / 2 - kMarkThickness, 0});
}

UiRect& InputField::EnsureMark(Ref<UiRect>& mark, std::string_view name) {
  if (!mark) {
    // Made on first need as a child of the label, so it moves along when the label is shifted.
    mark = UiRect::Create(name, &m_label->Object());
    mark->Object().Add<Image>().SetColor(m_label->GetColor());
  }
  return *mark;
}

}  // namespace Engine
