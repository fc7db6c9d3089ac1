#include "GameLogic/shop/use/CountChooser.h"

#include "GameLogic/ui/Tip.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

void CountChooser::OnCreate() {
  constexpr float kSecondsUntilRepeat = 1;
  for (const auto& [button, way] : {std::pair{&m_dbtnAdd, 1}, {&m_dbtnSubtract, -1}}) {
    const int direction = way;
    button->click([this, direction] { Step(direction); });
    button->longPress(
        kSecondsUntilRepeat, [this, direction] { m_heldDirection = direction; }, [this] { m_heldDirection = 0; });
  }
  m_btnMax.click([this] { SetCount(BestCount()); });
  m_inputNum.ended([this](const std::string& text) { TakeTyped(text); });
}

void CountChooser::Init(const Options& options) {
  m_options = options;
  SetCount(options.first);
}

void CountChooser::OnUpdate() {
  if (m_heldDirection != 0) Step(m_heldDirection);
}

void CountChooser::SetCount(uint32_t count) {
  m_count = std::max(1u, count > m_options.most ? BestCount() : count);
  m_inputNum.text(ToText(m_count));
  m_options.onChange();
}

void CountChooser::Step(int direction) {
  if (direction > 0 ? m_count < m_options.most : m_count > 1) return SetCount(m_count + direction);
  m_heldDirection = 0;
  Tip(direction > 0 ? m_options.tipAtMost : m_options.tipAtLeast);
}

// A negative number means the most, as does what is no number.
void CountChooser::TakeTyped(const std::string& text) {
  const std::optional<int32_t> typed = ParseNumber<int32_t>(text);
  if (!typed) Tip(TextDefine::ID_LABEL_COMMON_INPUT_TIPS);
  if (m_options.isCautious) {
    if (typed && *typed < 1) Tip(m_options.tipAtLeast);
    return SetCount(typed ? static_cast<uint32_t>(std::max(*typed, 1)) : m_count);
  }
  SetCount(typed && *typed >= 0 ? static_cast<uint32_t>(*typed) : BestCount());
}

}  // namespace TzGame
