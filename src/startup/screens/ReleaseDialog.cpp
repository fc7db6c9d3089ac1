/*
 * Fills and runs the start-up dialogs. OnCreated puts the texts on the title and buttons and hooks
 * up the clicks; ShowConfirm then makes the dialog visible and stores the actions that a later
 * click runs. One set of actions is kept, so showing a dialog again replaces both the content and
 * the actions of the time before.
 */
#include "startup/screens/ReleaseDialog.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Button.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameNative/texts/StartupTextConfigMgr.h"

namespace TzGame {
namespace {

void SetLabel(Text* label, StartupTextDefine textId) {
  const std::string text = StartupText(textId);
  if (label && !text.empty()) label->SetText(text);
}

}  // namespace

void ReleaseDialog::ListFields(Fields& fields) {
  fields("m_titleText", m_titleText);
  fields("m_contentText", m_contentText);
}

void ReleaseDialog::SetUpTitle() { SetLabel(m_titleText, ID_STARTUP_DIALOG_TITLE); }

void ReleaseDialog::SetUpButton(const std::string& name, StartupTextDefine labelId, const Delegate<void()>& onClick) {
  // For "ButtonConfirm" the button is at "GoButton/ButtonConfirm" and its label at
  // "GoButton/ButtonConfirm/Title"; if either is not found, it is skipped.
  const std::string path = "GoButton/" + name;
  SetLabel(DEngineUtil::FindChildComponent<Text>(&Object(), path + "/Title"), labelId);
  // Adds a handler to those already there, so a second set-up would run the action twice per
  // click.
  if (Button* button = DEngineUtil::FindChildComponent<Button>(&Object(), path)) button->onClick += onClick;
}

void ReleaseDialog::Show(const std::string& content) {
  Object().SetActive(true);
  m_contentText->SetText(content);
}

void ReleaseConfirmBehaviour::ListFields(Fields& fields) {
  ReleaseDialog::ListFields(fields);
  fields("m_goCancelBtn", m_goCancelBtn);
}

void ReleaseConfirmBehaviour::OnCreated() {
  SetUpTitle();
  SetUpButton("ButtonConfirm", ID_STARTUP_DIALOG_OK, Bind<&ReleaseConfirmBehaviour::ConfirmOnClick>(this));
  SetUpButton("ButtonCancel", ID_STARTUP_DIALOG_CANCEL, Bind<&ReleaseConfirmBehaviour::CancelOnClick>(this));
}

void ReleaseConfirmBehaviour::ShowConfirm(const std::string& content, Buttons buttons, Action confirmAction,
                                          Action cancelAction) {
  Show(content);
  m_goCancelBtn->SetActive(buttons == Buttons::OkAndCancel);
  m_confirmAction = std::move(confirmAction);
  // An omitted cancel action arrives empty and clears the older one, so Cancel then merely closes
  // the dialog.
  m_cancelAction = std::move(cancelAction);
}

// The action is a copy, since it may show the dialog again.
void ReleaseConfirmBehaviour::CloseAndRun(Action action) {
  // Hides first: if the action shows the dialog again, hiding afterwards would close the new
  // message.
  Object().SetActive(false);
  if (action) action();
}

void ReleaseConfirmBehaviourIos::OnCreated() {
  SetUpTitle();
  SetUpButton("ButtonConfirm", ID_STARTUP_DIALOG_OK, Bind<&ReleaseConfirmBehaviourIos::ConfirmOnClick>(this));
  SetUpButton("ButtonHelp", ID_STARTUP_DIALOG_HELP, Bind<&ReleaseConfirmBehaviourIos::HelpOnClick>(this));
}

void ReleaseConfirmBehaviourIos::ShowConfirm(const std::string& content, Action confirmAction, Action helpAction) {
  Show(content);
  m_confirmAction = std::move(confirmAction);
  m_helpAction = std::move(helpAction);
}

void ReleaseConfirmBehaviourIos::ConfirmOnClick() {
  // Runs a copy, because the action may call ShowConfirm, which would replace the stored function
  // while it is running.
  if (const Action action = m_confirmAction) action();
}

void ReleaseConfirmBehaviourIos::HelpOnClick() {
  if (const Action action = m_helpAction) action();
}

}  // namespace TzGame
