/*
 * Redraws the waiting text every half second with a changing number of dots.
 */
#include "GameLogic/ui/waiting/WaitOtherUI.h"

#include "GameLogic/app/Tr.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

constexpr float kDotSeconds = 0.5f;
constexpr size_t kMostDots = 3;

}  // namespace

void WaitOtherUI::OnCreate() {
  Scope().Every(kDotSeconds, Bind<&WaitOtherUI::ShowNextDots>(this));
  ShowNextDots();
}

void WaitOtherUI::ShowNextDots() {
  // The count runs 1, 2, 3, 0 and round again, so the first text has one dot.
  m_dotCount = (m_dotCount + 1) % (kMostDots + 1);
  m_text.text(Tr(TextDefine::ID_LABEL_WAIT_OTHER_DESC, std::string(m_dotCount, '.')));
}

}  // namespace TzGame
