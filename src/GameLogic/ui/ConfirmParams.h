// What a caller fills in to have a confirmation dialog shown.
#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <string>

#include "GameBase/ui/RTIParam.h"
#include "GameLogic/events/IConfirmUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/TextId.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Text.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

class NotEnoughConfirmUI;

// For IConfirmUI::ShowTipTitleConfirmUI. Index i of every array is button i.
struct ButtonTipTitleConfirmUIParam {
  static constexpr int kMaxButtons = 3;
  static constexpr int kCancelButton = 0;
  static constexpr int kConfirmButton = 1;

  // A cancel and a confirm button.
  ButtonTipTitleConfirmUIParam();
  // A notice with one button.
  ButtonTipTitleConfirmUIParam(std::string content, std::string title);

  int ShownButtons() const { return std::clamp(m_btnNum, 1, kMaxButtons); }
  // None: the player may close the dialog without an answer.
  std::optional<int> AnswerByClosing() const { return ShownButtons() == 1 ? 0 : m_closeButton; }
  // An index beyond m_btnNum is reported and ignored.
  void SetClickAction(int button, const Delegate<void()>& action);
  // An index without a button is ignored.
  void SetButtonInfo(int button, std::string name, std::string costIcon, const Delegate<void()>& action);
  // Before something precious is melted, fed or paid for: green leads back, and orange goes on.
  void Warn();

  std::array<OptionalText, kMaxButtons> m_arrBtnName;
  std::array<std::string, kMaxButtons> m_arrBtnIcon;
  std::array<std::string, kMaxButtons> m_arrBtnCostIcon;
  std::array<std::string, kMaxButtons> m_arrExtraImg;
  std::array<std::string, kMaxButtons> m_arrExtraText;
  std::array<OptionalText, kMaxButtons> m_arrBtnTip;
  std::array<bool, kMaxButtons> m_clickNoClose{};
  std::array<Delegate<void()>, kMaxButtons> m_arrBtnAction;
  // For a question that must be answered: the button that the player presses by closing the dialog. A lone button
  // needs none.
  std::optional<int> m_closeButton;
  OptionalText m_content;
  std::string m_title;
  int m_btnNum = 2;
  int m_oneLineWidth = 0;
  int m_iconSize = 0;
  TextPivotType m_pivotType = TextPivotType::None;
  // With a tag the dialog has a box that spares the player this question for the rest of the run.
  std::string m_showOnceTag;
  std::string m_showOnceText;
  bool m_defaultIsOn = true;
};

// For IShopUI::ShowNotEnoughConfirmUI.
struct NotEnoughConfirmParam {
  std::string m_title;
  std::string m_content;
  Delegate<void()> m_cancelCallback;
  Delegate<void()> m_confirmCallback;
  // When set, these are shown in place of the two texts.
  TextId m_titleId{};
  TextId m_contentId{};
  int m_cost = 0;
  ResDef::CurrencyType m_currencyType{};
  std::string BtnText;  // when set, the button shows it in place of the cost
  Delegate<void(NotEnoughConfirmUI&, SceneObject& slot)> CreateExtraAction;
  bool CloseWhenClickConfirm = true;
  bool NeedCommonEffect = true;
};

}  // namespace TzGame
