// One piece of a link in a rich text.
#pragma once

#include "Engine/Ui/PointerHandler.h"
#include "GameBase/ui/QorText.h"
#include "GameBase/ui/RichTextCfgHelper.h"

namespace TzGame {

class QorLinkText : public QorText, public PointerHandler {
 public:
  static constexpr std::string_view kTypeName = "QorLinkText";

  void SetLinkInfo(std::string_view linkText, std::shared_ptr<IQorLinkParam> linkParam) {
    m_param = std::move(linkParam);
    SetText(linkText);
  }

  // It takes the press too, so that a button around the text does not look pressed.
  bool Wants(PointerAction action) const override {
    return action == PointerAction::Down || action == PointerAction::Click;
  }
  void OnPointer(PointerAction action, const PointerEvent&) override {
    // Held, because the click may lay the text out anew.
    const std::shared_ptr<IQorLinkParam> param = m_param;
    if (action == PointerAction::Click && param) param->LinkOnClick();
  }

  std::shared_ptr<IQorLinkParam> m_param;
};

}  // namespace TzGame
