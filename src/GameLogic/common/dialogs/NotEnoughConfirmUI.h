// A dialog with one button that shows a cost or a text: it offers to make up a shortfall, or gives a notice.
#pragma once

#include "GameLogic/app/TextConfigMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "UI/common/Dialogs.ui.h"

namespace TzGame {

// Game code raises IShopUI::ShowNotEnoughConfirmUI.
class NotEnoughConfirmUI : public NotEnoughConfirmUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }

  void Init(const NotEnoughConfirmParam& param);

  // Id 0 shows nothing.
  void SetTitle(TextId id);
  void SetContent(TextId id);
  void SetTitle(const std::string& title) { m_textTitle.text(title); }
  void SetContent(const std::string& content) { m_textContent.text(content); }

 private:
  void OnCreate() override;
  void UpdateButton();
  void UpdateExtra();
  void Cancel();
  void Confirm();

  NotEnoughConfirmParam m_param;
};

}  // namespace TzGame
