// The screen that downloads the expansion file: it shows the downloader's state with the one button that fits it,
// and returns to the start-up scene when the file is there.
#pragma once

#include "Engine/Ui/Button.h"
#include "Engine/Ui/Slider.h"
#include "startup/obb/IObbInterface.h"
#include "startup/screens/ReleaseDialog.h"

namespace TzGame {

class ObbDownBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "ObbDownBehaviour";

  enum class Control { Start, Retry, Resume, ResumeOnMobileData, Pause };

  void ListFields(Fields& fields) override;
  void OnStart() override;

 private:
  void StartShowStatus();
  Routine CortShowDownloadStatus();
  // An empty text hides the message panel.
  void ShowText(const std::string& text);
  void ShowProgress(const ObbDownloadProgress& progress);
  void ShowCtrlBtn(Control control);
  void OnCtrlBtnClick();

  Ref<Text> m_title;
  Ref<Slider> m_process;
  Ref<ReleaseConfirmBehaviour> m_confirmUI;
  Ref<Button> m_btn;
  Ref<Text> m_btnText;

  Control m_control = Control::Start;
  RoutineHandle m_statusRoutine;
};

}  // namespace TzGame
