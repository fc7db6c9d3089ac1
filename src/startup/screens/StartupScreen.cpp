/*
 * Drives the title line, progress bar and dialogs of the start-up. Download figures collect in
 * m_downloadLine, and each refresh writes them over the title; a ticker driven by OnUpdate repeats
 * that once a second, so the speed stays current between reports. The dot animation writes to the
 * same title from a routine of its own.
 */
#include "startup/screens/StartupScreen.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameNative/pictures/UIReleaseTextureHelper.h"
#include "GameNative/update/AssetVersionMgr.h"
#include "QorProtoBase/Abridged.h"

namespace TzGame {
namespace {

constexpr size_t kMostCharacters = 200;  // for which a dialog has room

using Buttons = ReleaseConfirmBehaviour::Buttons;

constexpr float kDownloadRefreshSeconds = 1;
constexpr double kSecondsPerDot = 0.5;
constexpr size_t kMaxDots = 3;

}  // namespace

void StartupScreen::ListFields(Fields& fields) {
  fields("m_title", m_title);
  fields("m_process", m_process);
  fields("m_labelVersion", m_labelVersion);
  fields("m_confirmUI", m_confirmUI);
}

void StartupScreen::ShowText(const std::string& title) {
  if (m_title) m_title->SetText(title);
}

void StartupScreen::ShowVersion(const std::string& text) { m_labelVersion->SetText(text); }

void StartupScreen::SetProgress(int64_t curValue, int64_t maxValue) {
  if (!m_process) return;
  m_process->SetRange(0, static_cast<float>(maxValue));
  m_process->SetValue(static_cast<float>(curValue));
}

void StartupScreen::ShowProgressBar(bool show) {
  if (m_process) m_process->Object().SetActive(show);
}

void StartupScreen::InitDownInfo(int64_t totalBytes) {
  // Resets the counters and the begin time but not the ticker. Since BeginDownload does nothing
  // while a ticker exists, a further download needs ClearDownInfo before it to get a begin time.
  m_downloadLine = {.totalBytes = totalBytes};
  RefreshDownloadLine();
}

void StartupScreen::ShowDownInfo(int64_t doneBytes, int64_t newlyReceivedBytes) {
  m_downloadLine.doneBytes = doneBytes;
  // Done is a total and received a sum of increments: reports of (500, 100) and (600, 100) leave
  // 600 done and 200 received, so bytes from an earlier run don't count as speed.
  m_downloadLine.receivedBytes += newlyReceivedBytes;
  RefreshDownloadLine();
}

void StartupScreen::BeginDownload() {
  // A repeated call must not move the begin time, or the bytes already received would be divided
  // by too short a time.
  if (m_downTick) return;
  m_downloadLine.beginTime = Clock::Real();
  RefreshDownloadLine();
  m_downTick.emplace(kDownloadRefreshSeconds, [this] { RefreshDownloadLine(); });
}

void StartupScreen::ClearDownInfo() {
  m_downloadLine = {};
  m_downTick.reset();
}

void StartupScreen::OnUpdate() {
  if (m_downTick) m_downTick->OnUpdate();
}

void StartupScreen::ShowReleasePictures() {
  using namespace UIReleaseTextureHelper;
  if (Image* logo = DEngineUtil::FindChildComponent<Image>(&Object(), "Logo")) {
    SetReleaseLogo(logo, LOGO_TEXTURE_NAME, Size::Native);
  }
  if (Image* background = DEngineUtil::FindChildComponent<Image>(&Object(), "Background1")) {
    SetReleaseLogo(background, START_TEXTURE_NAME, Size::Unchanged);
  }
}

void StartupScreen::StartTickTitle(const std::string& titlePrefix) {
  // Two routines at once would both write the title in turn.
  StopTickTitle();
  m_tickRefresh = StartRoutine(TickRefreshTitle(titlePrefix));
}

Routine StartupScreen::TickRefreshTitle(std::string titlePrefix) {
  co_await NextFrame();
  for (size_t step = 1;; ++step) {
    co_await Seconds(kSecondsPerDot);
    if (AssetVersionMgr::Instance().haveErr()) co_return;
    // Steps 1 to 4 give 1, 2, 3 and 0 dots, a cycle of two seconds.
    ShowText(titlePrefix + std::string(step % (kMaxDots + 1), '.'));
  }
}

void StartupScreen::Tell(const std::string& detail, Action onOk) {
  m_confirmUI->ShowConfirm(Abridged(detail, kMostCharacters), Buttons::OkOnly, std::move(onOk));
}

void StartupScreen::Ask(const std::string& detail, Action onOk, Action onCancel) {
  m_confirmUI->ShowConfirm(Abridged(detail, kMostCharacters), Buttons::OkAndCancel, std::move(onOk),
                           std::move(onCancel));
}

void StartupScreen::TellWithHelp(const std::string& detail, Action onOk, Action onHelp) {
  if (auto* dialog = DEngineUtil::FindChildComponent<ReleaseConfirmBehaviourIos>(&Object(), "ConfirmUIIos")) {
    dialog->ShowConfirm(Abridged(detail, kMostCharacters), std::move(onOk), std::move(onHelp));
  } else {
    // Here `onHelp` is dropped, while OK keeps its action.
    Tell(detail, std::move(onOk));
  }
}

}  // namespace TzGame
