/*
 * Keeps a count within its limits and shows it in a field. OnCreate wires the buttons and the
 * field, while Init brings the options that they read when used. Taps, holding and typing all
 * change the count through SetCount, which limits it, rewrites the field and calls onChange. A
 * held button only notes its direction; OnUpdate does the stepping.
 */
#include "GameLogic/shop/use/CountChooser.h"

#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/TapGuard.h"
#include "GameLogic/ui/Tip.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

// Ten places are enough for the largest int, 2147483647.
constexpr int kMostDigits = 10;

// Chinese keyboards also write digits as wide as their characters.
std::string WithPlainDigits(std::string_view text) {
  std::string plain;
  for (size_t position = 0; position < text.size();) {
    const char32_t character = NextCodePoint(text, position);
    const bool isWideDigit = character >= U'\uff10' && character <= U'\uff19';
    // A wide five, U+FF15, is 5 past the wide zero and so becomes a plain 5. Other characters pass
    // unchanged, which leaves it to the parser to refuse them.
    AppendUtf8(plain, isWideDigit ? character - U'\uff10' + U'0' : character);
  }
  return plain;
}

}  // namespace

void CountChooser::OnCreate() {
  constexpr float kSecondsUntilRepeat = 1;
  for (const auto& [button, way] : {std::pair{&m_dbtnAdd, 1}, {&m_dbtnSubtract, -1}}) {
    const int direction = way;
    button->click([this, direction] { Step(direction); });
    button->longPress(
        kSecondsUntilRepeat, [this, direction] { m_heldDirection = direction; }, [this] { m_heldDirection = 0; });
  }
  m_btnMax.click([this] {
    if (HasNone()) return Tip(*m_options.tipForNone);
    SetCount(BestCount());
  });
  m_inputNum->SetCharacterLimit(kMostDigits);
  m_inputNum.ended([this](const std::string& text) { TakeTyped(text); });
}

void CountChooser::Init(const Options& options) {
  m_options = options;
  m_inputNum->SetInteractable(options.canBeTyped);
  SetCount(options.first);
}

void CountChooser::OnUpdate() {
  if (m_heldDirection != 0) Step(m_heldDirection);
  const Engine::InputField* focused = Engine::InputField::Focused();
  // The exchange yields the state of the update before, so the key is pressed just once, when the
  // field gains focus, and not while the player types.
  const bool wasTyping = std::exchange(m_isTyping, focused && &focused->Object() == m_inputNum.object());
  // What he types takes the old count's place, instead of making 15 of a 1 and a 5.
  if (m_isTyping && !wasTyping) m_inputNum->PressKey(Engine::Key::A);
}

void CountChooser::SetCount(uint32_t count) {
  // With a most of 20 and 5 affordable, a count of 30 becomes 5, while 12 stays. The outer max
  // lifts a result of 0 to 1, unless HasNone allows the 0.
  m_count = std::max(HasNone() ? 0u : 1u, count > m_options.most ? BestCount() : count);
  // The field is written even if the count is the same, which replaces a typed text that was not
  // accepted.
  m_inputNum.text(ToText(m_count));
  m_options.onChange();
}

void CountChooser::Step(int direction) {
  // Adding -1 to the unsigned count wraps round to the right result, 5 to 4; the check for more
  // than 1 keeps it from reaching 0.
  if (direction > 0 ? m_count < m_options.most : m_count > 1) return SetCount(m_count + direction);
  // Ending the hold at the limit keeps OnUpdate from repeating the tip on every update.
  m_heldDirection = 0;
  const std::optional<TextId>& tip = HasNone()       ? m_options.tipForNone
                                     : direction > 0 ? m_options.tipAtMost
                                                     : m_options.tipAtLeast;
  if (tip) Tip(*tip);
}

void CountChooser::TakeTyped(const std::string& text) {
  const std::optional<int> typed = ParseNumber<int>(WithPlainDigits(text));
  const bool meansMost = m_options.garbledMeansMost && (!typed || *typed < 0);
  // The max comes before the cast, since a negative number would otherwise turn into a huge count.
  // Without garbledMeansMost, -3 gives 1 and an unreadable text keeps the old count.
  SetCount(meansMost ? BestCount() : typed ? static_cast<uint32_t>(std::max(*typed, 1)) : m_count);
  if (typed) {
    if (*typed < 1 && m_options.tipTypedTooFew) Tip(*m_options.tipTypedTooFew);
    return;
  }
  Tip(TextDefine::ID_LABEL_COMMON_INPUT_TIPS);
  // The tap that ended the typing does nothing more, since the count isn't what was typed.
  if (!Pointer::RefusePress()) TapGuard::LetBeSeen(TapGuard::Place::WholeScreen);
}

}  // namespace TzGame
