// What the start-up shows: a title line, a progress bar, the version and two dialogs.
#pragma once

#include <optional>

#include "Engine/Ui/Slider.h"
#include "GameBase/BTimerTick.h"
#include "GameNative/update/StartupUI.h"
#include "startup/screens/DownloadLine.h"
#include "startup/screens/ReleaseDialog.h"

namespace TzGame {

class StartupScreen : public Component, public StartupUI {
 public:
  void ShowText(const std::string& title) override;
  void SetProgress(int64_t curValue, int64_t maxValue) override;
  void ShowProgressBar(bool show) override;
  void InitDownInfo(int64_t totalBytes) override;
  void ShowDownInfo(int64_t doneBytes, int64_t newlyReceivedBytes) override;
  void BeginDownload() override;
  void ClearDownInfo() override;

  void ListFields(Fields& fields) override;
  void OnUpdate() override;

 protected:
  using Action = ReleaseDialog::Action;

  // Replaces the template's logo and background where the build ships pictures of its own.
  void ShowReleasePictures();
  void ShowVersion(const std::string& text);
  // The title is the prefix with a growing row of dots, until StopTickTitle or an error of the update.
  void StartTickTitle(const std::string& titlePrefix);
  void StopTickTitle() { m_tickRefresh.Stop(); }

  void Tell(const std::string& detail, Action onOk);
  void Ask(const std::string& detail, Action onOk, Action onCancel);
  // A screen without the help dialog tells the same with OK alone.
  void TellWithHelp(const std::string& detail, Action onOk, Action onHelp);

 private:
  Routine TickRefreshTitle(std::string titlePrefix);
  void RefreshDownloadLine() { ShowText(m_downloadLine.ToString()); }

  Ref<Text> m_title;
  Ref<Slider> m_process;
  Ref<Text> m_labelVersion;
  Ref<ReleaseConfirmBehaviour> m_confirmUI;

  RoutineHandle m_tickRefresh;
  DownloadLine m_downloadLine;
  std::optional<BTimerTick> m_downTick;
};

}  // namespace TzGame
