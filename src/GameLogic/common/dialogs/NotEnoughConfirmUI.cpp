/*
 * Fills the one-button dialog and keeps its parameters for the presses that follow. Init clears
 * what an earlier question added before it builds the new one, so it can be repeated on an open
 * window. The mask and the close button both cancel.
 */
#include "GameLogic/common/dialogs/NotEnoughConfirmUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"

namespace TzGame {
namespace {

constexpr TextId kNoText{};

std::string TextOf(TextId id) { return id == kNoText ? "" : Tr(id); }

}  // namespace

void NotEnoughConfirmUI::Init(const NotEnoughConfirmParam& param) {
  DestroyAllChild();  // the effect and the extra widgets of an earlier question
  m_param = param;
  // A text id takes precedence over a string when both are given.
  param.m_titleId == kNoText ? SetTitle(param.m_title) : SetTitle(param.m_titleId);
  param.m_contentId == kNoText ? SetContent(param.m_content) : SetContent(param.m_contentId);
  UpdateButton();
  if (param.NeedCommonEffect) PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  UpdateExtra();
}

void NotEnoughConfirmUI::SetTitle(TextId id) { SetTitle(TextOf(id)); }

void NotEnoughConfirmUI::SetContent(TextId id) { SetContent(TextOf(id)); }

void NotEnoughConfirmUI::OnCreate() {
  m_btnMask.click(Bind<&NotEnoughConfirmUI::Cancel>(this));
  m_btnClose.click(Bind<&NotEnoughConfirmUI::Cancel>(this));
  m_btnComfirm.click(Bind<&NotEnoughConfirmUI::Confirm>(this));
}

void NotEnoughConfirmUI::UpdateButton() {
  // A button text replaces the cost. Without one, a cost of 50 shows as "x50" beside the
  // currency's icon.
  const bool showsCost = m_param.BtnText.empty();
  m_imgCost.show(showsCost);
  if (showsCost) m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(m_param.m_currencyType));
  m_textCost.text(showsCost ? Format("x{0}", m_param.m_cost) : "");
  m_textConfirm.text(m_param.BtnText);
}

void NotEnoughConfirmUI::UpdateExtra() {
  if (!m_tfExtra) return;
  m_tfExtra->DestroyChildren();
  m_tfExtra.show(static_cast<bool>(m_param.CreateExtraAction));
  m_param.CreateExtraAction(*this, *m_tfExtra.object());
}

void NotEnoughConfirmUI::Cancel() {
  // Copied because the callback may raise another question, which replaces m_param while it runs.
  const Delegate<void()> cancel = m_param.m_cancelCallback;
  Close();
  cancel();
}

void NotEnoughConfirmUI::Confirm() {
  const Delegate<void()> confirm = m_param.m_confirmCallback;
  // Otherwise the window stays open until something else closes it, such as
  // CloseNotEnoughConfirmUI.
  if (m_param.CloseWhenClickConfirm) Close();
  confirm();
}

}  // namespace TzGame
