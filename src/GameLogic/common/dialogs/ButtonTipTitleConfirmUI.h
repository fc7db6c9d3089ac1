// The general confirmation dialog: a title, rich text and up to three buttons.
#pragma once

#include "GameLogic/ui/ConfirmParams.h"
#include "UI/common/Dialogs.ui.h"

namespace TzGame {

class DialogButton;

// Game code raises IConfirmUI::ShowTipTitleConfirmUI, which also answers the questions that are skipped.
class ButtonTipTitleConfirmUI : public ButtonTipTitleConfirmUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NormalType; }

  void Init(const ButtonTipTitleConfirmUIParam& param);
  bool IsFixedUI() const override { return m_param.AnswerByClosing().has_value(); }

 private:
  void OnCreate() override;
  void OnDestroy() override;
  void UpdateContent();
  void UpdateSkip();
  void OnClickClose();
  void ClickButton(int index);

  ButtonTipTitleConfirmUIParam m_param;
  std::vector<DialogButton*> m_buttons;
};

}  // namespace TzGame
