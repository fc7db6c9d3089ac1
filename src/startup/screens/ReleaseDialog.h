// What the two dialogs of the start-up screens share. They stay hidden until they have something to say.
#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/Component.h"
#include "Engine/Ui/Text.h"
#include "GameBase/EngineNames.h"
#include "GameNative/texts/StartupTextDefine.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class ReleaseDialog : public Component {
 public:
  // May be empty.
  using Action = std::function<void()>;

  void ListFields(Fields& fields) override;

 protected:
  // Labels whose text the table lacks keep what the template says.
  void SetUpTitle();
  void SetUpButton(const std::string& name, StartupTextDefine labelId, const Delegate<void()>& onClick);
  void Show(const std::string& content);

 private:
  Ref<Text> m_titleText;
  Ref<Text> m_contentText;
};

// OK and, when asked for, Cancel. Either closes it.
class ReleaseConfirmBehaviour : public ReleaseDialog {
 public:
  static constexpr std::string_view kTypeName = "ReleaseConfirmBehaviour";

  enum class Buttons { OkOnly, OkAndCancel };

  void ShowConfirm(const std::string& content, Buttons buttons, Action confirmAction, Action cancelAction = {});
  void ConfirmOnClick() { CloseAndRun(m_confirmAction); }
  void CancelOnClick() { CloseAndRun(m_cancelAction); }

  void ListFields(Fields& fields) override;
  void OnCreated() override;

 private:
  void CloseAndRun(Action action);

  Ref<SceneObject> m_goCancelBtn;
  Action m_confirmAction;
  Action m_cancelAction;
};

// OK and Help. Both lead out of the game, so it stays open.
class ReleaseConfirmBehaviourIos : public ReleaseDialog {
 public:
  static constexpr std::string_view kTypeName = "ReleaseConfirmBehaviourIos";

  void ShowConfirm(const std::string& content, Action confirmAction, Action helpAction);
  void ConfirmOnClick();
  void HelpOnClick();

  void OnCreated() override;

 private:
  Action m_confirmAction;
  Action m_helpAction;
};

}  // namespace TzGame
