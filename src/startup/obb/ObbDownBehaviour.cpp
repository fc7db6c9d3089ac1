/*
 * Polls the downloader once a frame and shows its state as text, progress and one button. OnStart
 * asks for the download and starts the status routine; a click sends the command that fits the
 * button and starts the routine afresh. m_control links the two sides: the routine sets it and the
 * click reads it. On completion the routine loads the next scene and ends.
 */
#include "startup/obb/ObbDownBehaviour.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Scenes.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Numbers.h"
#include "startup/obb/ObbMgr.h"
#include "startup/screens/DownloadLine.h"

namespace TzGame {
namespace {

using Control = ObbDownBehaviour::Control;
using enum ObbDownloadState;

IObbInterface& Downloader() { return ObbMgr::Instance().GetObbInterface(); }

// Temporary pauses resume, those that wait for leave to use mobile data resume with it granted,
// and failures retry. STATE_COMPLETED doesn't come here, because the status routine returns first.
Control ControlFor(ObbDownloadState state) {
  switch (state) {
    case STATE_IDLE: return Control::Start;
    case STATE_FETCHING_URL:
    case STATE_CONNECTING:
    case STATE_DOWNLOADING: return Control::Pause;
    case STATE_PAUSED_NETWORK_UNAVAILABLE:
    case STATE_PAUSED_BY_REQUEST:
    case STATE_PAUSED_ROAMING: return Control::Resume;
    case STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION:
    case STATE_PAUSED_NEED_CELLULAR_PERMISSION: return Control::ResumeOnMobileData;
    case STATE_PAUSED_NETWORK_SETUP_FAILURE:
    case STATE_PAUSED_SDCARD_UNAVAILABLE:
    case STATE_FAILED_FETCHING_URL:
    case STATE_FAILED_SDCARD_FULL:
    case STATE_FAILED_CANCELED:
    case STATE_FAILED: return Control::Retry;
    default: BLogger::Warning("invvalid obb download state: {0}", state); return Control::Retry;
  }
}

StartupTextDefine LabelOf(Control control) {
  switch (control) {
    case Control::Start: return ID_STARTUP_OBB_START;
    case Control::Retry: return ID_STARTUP_OBB_RETRY;
    case Control::Pause: return ID_STARTUP_OBB_PAUSE;
    // Both kinds of resuming share a label; they differ only in what the click sends.
    default: return ID_STARTUP_OBB_RESUME;
  }
}

}  // namespace

void ObbDownBehaviour::ListFields(Fields& fields) {
  fields("m_title", m_title);
  fields("m_process", m_process);
  fields("m_confirmUI", m_confirmUI);
  fields("m_btn", m_btn);
  fields("m_btnText", m_btnText);
}

void ObbDownBehaviour::OnStart() {
  m_btn->onClick += Bind<&ObbDownBehaviour::OnCtrlBtnClick>(this);
  // Any answer but NO_DOWNLOAD_REQUIRED is followed up, even the -1 of a build without a
  // downloader; the state then tells the player more.
  if (Downloader().StartDownLoadObb() == NO_DOWNLOAD_REQUIRED) {
    ShowText(StartupText(ID_STARTUP_OBB_NOT_REQUIRED));
  } else {
    StartShowStatus();
  }
}

void ObbDownBehaviour::StartShowStatus() {
  // Stops the running routine first, so that two never write to the same texts and button.
  m_statusRoutine.Stop();
  m_statusRoutine = StartRoutine(CortShowDownloadStatus());
}

Routine ObbDownBehaviour::CortShowDownloadStatus() {
  ObbDownloadState state{};
  do {
    // Waiting comes first, so a command given by a click has a frame before the state is read.
    co_await NextFrame();
    state = Downloader().GetState();
    // The state is asked before the progress, as the simulated downloader moves its numbers on
    // only in GetState.
    if (state == STATE_DOWNLOADING) {
      const ObbDownloadProgress progress = Downloader().GetProgress();
      ShowProgress(progress);
      ShowText(StartupText(ID_STARTUP_OBB_DETAIL, GetDataSize(progress.mOverallProgress),
                           GetDataSize(progress.mOverallTotal), progress.mCurrentSpeed));
    } else {
      ShowText(Downloader().GetStateString(state));
    }
    if (state == STATE_COMPLETED) {
      // Shown once more, because the last round in STATE_DOWNLOADING may have stopped below 100%.
      ShowProgress(Downloader().GetProgress());
      Scenes::Load("SceneRelease");
      co_return;
    }
    // Comes before the loop's test, so an idle downloader still gets its start button. Polling
    // then ends until a click starts it again.
    ShowCtrlBtn(ControlFor(state));
  } while (state != STATE_IDLE);
}

void ObbDownBehaviour::ShowText(const std::string& text) {
  if (text.empty()) {
    m_confirmUI->Object().SetActive(false);
  } else {
    m_confirmUI->ShowConfirm(text, ReleaseConfirmBehaviour::Buttons::OkOnly, nullptr);
  }
}

void ObbDownBehaviour::ShowProgress(const ObbDownloadProgress& progress) {
  const auto total = static_cast<double>(progress.mOverallTotal);
  // Until the total is known it is 0, and the share stays 0 instead of dividing by it. 2,500,000
  // of 10,000,000 bytes give 0.25, shown as 25%.
  const double share = total >= 1 ? static_cast<double>(progress.mOverallProgress) / total : 0;
  m_process->Object().SetActive(true);
  m_process->SetValue(static_cast<float>(share));
  m_title->SetText(Format("{0}%", Saturate<int>(share * 100)));
}

void ObbDownBehaviour::ShowCtrlBtn(Control control) {
  // Remembered so that a click does what the button says, even if the downloader's state has
  // changed since.
  m_control = control;
  m_btnText->SetText(StartupText(LabelOf(control)));
  m_btn->Object().SetActive(true);
}

void ObbDownBehaviour::OnCtrlBtnClick() {
  switch (m_control) {
    case Control::Start: Downloader().StartDownLoadObb(); break;
    case Control::Retry:
    case Control::Resume: Downloader().ContinueDownLoadObb(MobileData::Avoid); break;
    case Control::ResumeOnMobileData: Downloader().ContinueDownLoadObb(MobileData::Allow); break;
    case Control::Pause: Downloader().PauseDownload(); break;
  }
  // Needed after every command, since the routine has ended if the state was idle.
  StartShowStatus();
}

}  // namespace TzGame
