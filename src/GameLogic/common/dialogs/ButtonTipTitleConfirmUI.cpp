/*
 * Fills the confirmation dialog from one parameter object and carries out the player's answer.
 * OnCreate gathers the buttons in child order, and Init relies on that when it refreshes them by
 * index. Init may run again on an open window, so each part is set anew for every question. Taps
 * and the close button meet in ClickButton, which works from the stored parameters.
 */
#include "GameLogic/common/dialogs/ButtonTipTitleConfirmUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/dialogs/ButtonConfirmUIMgr.h"
#include "GameLogic/events/IChatUI.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using Param = ButtonTipTitleConfirmUIParam;

constexpr std::string_view kLoneButtonSprite = "btn_jade";

std::string TextOr(const std::string& text, TextId fallback) { return text.empty() ? Tr(fallback) : text; }

void ShowIfNamed(const ImageHandle& image, const std::string& sprite) {
  image.show(!sprite.empty());
  image.sprite(sprite);
}

}  // namespace

// One button of the row. It remembers its look from the template, because a later question may
// need it back.
class DialogButton : public DialogButton_tpl {
 public:
  void Refresh(const Param& param, int index) {
    Show(index < param.ShownButtons());
    // A button without a name reads as confirm or, at any other index, as cancel.
    const bool confirms = index == Param::kConfirmButton;
    m_textName.text(TextOr(param.m_arrBtnName[index].value_or(""),
                           confirms ? TextDefine::ID_LABEL_COMM_CONFIRM : TextDefine::ID_LABEL_COMM_CANCEL));
    // A tip that is present but empty still counts as shown; only a missing one hides the text.
    m_textCost.show(param.m_arrBtnTip[index].has_value());
    m_textCost.text(param.m_arrBtnTip[index].value_or(""));
    m_goExtra.show(!param.m_arrExtraText[index].empty());
    m_textExtra.text(param.m_arrExtraText[index]);
    ShowIfNamed(m_imgCost, param.m_arrBtnCostIcon[index]);
    ShowIfNamed(m_imgExtra, param.m_arrExtraImg[index]);

    // The template's sprite comes first to undo an earlier question. The sprite for a lone button
    // and then the question's own icon go on top of it.
    m_plate->SetSprite(m_authoredSprite);
    if (param.ShownButtons() == 1) m_plate.sprite(kLoneButtonSprite);
    m_plate.sprite(param.m_arrBtnIcon[index]);
    ShareRow(param.ShownButtons() == Param::kMaxButtons);
  }

  // A hidden button is refreshed too and may hold a cost, so visibility has to be checked as well.
  bool ShowsCost() const { return Visible() && (m_textCost.shown() || m_imgCost.shown()); }

 private:
  void OnCreate() override {
    m_plate = ImageHandle(m_root);
    m_authoredSprite = m_plate->GetSprite();
    m_authoredWidth = transform()->Width();
  }

  // One that stretches gets an equal part of the row, where three would not fit otherwise.
  void ShareRow(bool shares) {
    const float anchorY = transform()->AnchorMin().y;
    // Anchors at 0 and 1 tie the width to the row. With both at 0 the width is fixed and must be
    // restored from the template.
    transform()->SetAnchors({0, anchorY}, {shares ? 1.f : 0.f, anchorY});
    if (!shares) transform()->SetExtent(Axis::Horizontal, m_authoredWidth);
  }

  ImageHandle m_plate;
  SpritePtr m_authoredSprite;
  float m_authoredWidth = 0;
};

void ButtonTipTitleConfirmUI::Init(const Param& param) {
  if (IsDestroyed()) return;
  m_param = param;
  m_textTitle.text(TextOr(param.m_title, TextDefine::ID_LABEL_COMM_TIP));
  UpdateContent();
  UpdateSkip();
  // The template must have a child for every index up to the maximum, shown or not, since at()
  // throws for a missing one.
  for (int index = 0; index < Param::kMaxButtons; ++index) m_buttons.at(index)->Refresh(param, index);
  // Has to follow the loop, as it asks the buttons what they have just been given.
  m_goCostRoom.show(std::ranges::any_of(m_buttons, &DialogButton::ShowsCost));
}

void ButtonTipTitleConfirmUI::OnCreate() {
  m_btnClose.click(Bind<&ButtonTipTitleConfirmUI::OnClickClose>(this));
  for (SceneObject* button : m_tfButtons.object()->Children()) {
    // The index is taken before the button is added, so the first one gets 0. The order of the
    // children thus decides which button confirms.
    ObjectHandle(button).click([this, index = static_cast<int>(m_buttons.size())] { ClickButton(index); });
    m_buttons.push_back(CreateWidget<DialogButton>(button));
  }
  IChatUI::OnClosePlayerDetail();
}

void ButtonTipTitleConfirmUI::OnDestroy() { IChatUI::OnShowPlayerDetail(); }

void ButtonTipTitleConfirmUI::UpdateContent() {
  m_richTextContent.show(m_param.m_content.has_value());
  if (!m_param.m_content) return;
  RTIParam layout = m_richTextContent->WithOwnSettings(*m_param.m_content);
  layout.PivotType = m_param.m_pivotType == TextPivotType::None ? TextPivotType::Center : m_param.m_pivotType;
  // A width or icon size below 1 keeps the control's own setting.
  if (m_param.m_oneLineWidth >= 1) layout.OneLineWidth = m_param.m_oneLineWidth;
  if (m_param.m_iconSize >= 1) layout.IconSize = m_param.m_iconSize;
  m_richTextContent->UpdateLabel(layout, SettingsOf::Param);
}

void ButtonTipTitleConfirmUI::UpdateSkip() {
  m_goSkipNode.show(!m_param.m_showOnceTag.empty());
  m_textSkip.text(TextOr(m_param.m_showOnceText, TextDefine::ID_COLOR_COMM_CONFIRM_SHOW_ONCE));
  m_toggleSkip.on(m_param.m_defaultIsOn);
}

void ButtonTipTitleConfirmUI::OnClickClose() {
  // Closing counts as a press of the button that the question names for it. Without such a button
  // the window closes and no action runs.
  const std::optional<int> answer = m_param.AnswerByClosing();
  answer ? ClickButton(*answer) : Close();
}

void ButtonTipTitleConfirmUI::ClickButton(int index) {
  // The action may well ask the next question, in this very window.
  const Param answered = m_param;
  // Read before the action, which may show another question here and reset the toggle. Cancelling
  // never stores a skip.
  const bool skipsFromNowOn = index != Param::kCancelButton && m_toggleSkip.on();
  if (!answered.m_clickNoClose.at(index)) Close();
  answered.m_arrBtnAction[index]();
  if (skipsFromNowOn) ButtonConfirmUIMgr::Instance().AddSkip(answered.m_showOnceTag);
}

}  // namespace TzGame
