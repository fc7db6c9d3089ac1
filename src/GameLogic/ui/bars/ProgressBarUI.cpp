/*
 * Shows a value as text and as the width of a bar, measured against the width that the bar has
 * when its members are bound.
 */
#include "GameLogic/ui/bars/ProgressBarUI.h"

#include "QorProtoBase/Format.h"

namespace TzGame {

void ProgressBarUI::SetVale(float current, float maximum) {
  m_textProgress.text(Format("{0}/{1}", current, maximum));
  if (maximum == 0) maximum = current;
  SetShare(maximum == 0 ? 0 : current / maximum);
}

void ProgressBarUI::SetShare(float share) {
  if (m_rectProgress) m_rectProgress.rect()->SetExtent(Axis::Horizontal, share * m_fullWidth);
}

void ProgressBarUI::BindMemberProperty() {
  // Has to run before SetShare, which scales by 0 until then.
  if (m_rectProgress) m_fullWidth = m_rectProgress.rect()->Width();
}

}  // namespace TzGame
