/*
 * Fills in what a confirmation dialog is to show. The constructors set captions and button count,
 * and the setters then change one button by its index.
 */
#include "GameLogic/ui/ConfirmParams.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

ButtonTipTitleConfirmUIParam::ButtonTipTitleConfirmUIParam() {
  m_arrBtnName[kCancelButton] = Tr(TextDefine::ID_LABEL_COMM_CANCEL);
  m_arrBtnName[kConfirmButton] = Tr(TextDefine::ID_LABEL_COMM_CONFIRM);
}

ButtonTipTitleConfirmUIParam::ButtonTipTitleConfirmUIParam(std::string content, std::string title)
    : ButtonTipTitleConfirmUIParam() {
  m_content = std::move(content);
  m_title = std::move(title);
  m_btnNum = 1;
  // The lone button has index 0, otherwise the cancel button's, so it borrows the confirm caption
  // and takes its action under index 0.
  m_arrBtnName.front() = m_arrBtnName[kConfirmButton];
}

void ButtonTipTitleConfirmUIParam::SetClickAction(int button, const Delegate<void()>& action) {
  // Set m_btnNum first: with the default of 2, index 2 is refused here, though SetButtonInfo
  // accepts it.
  if (button < 0 || button >= ShownButtons()) {
    return DLogger::EditorFatal("invalid btn index: {0},  btn count: {1}", button, m_btnNum);
  }
  m_arrBtnAction[button] = action;
}

void ButtonTipTitleConfirmUIParam::SetButtonInfo(int button, std::string name, std::string costIcon,
                                                 const Delegate<void()>& action) {
  if (button < 0 || button >= kMaxButtons) return;
  m_arrBtnName[button] = std::move(name);
  m_arrBtnCostIcon[button] = std::move(costIcon);
  m_arrBtnAction[button] = action;
}

void ButtonTipTitleConfirmUIParam::Warn() {
  m_arrBtnIcon[kCancelButton] = "ty_btn02_green";
  m_arrBtnIcon[kConfirmButton] = "ty_btn02_orange";
}

}  // namespace TzGame
