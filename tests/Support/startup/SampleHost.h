// A host application of the channel whose store has a gift. It does at once what it is asked for, and always hears the
// same words, for as long as the press has lasted.
#pragma once

#include <algorithm>

#include "Engine/Frame/Clock.h"
#include "GameBase/services/DVoiceIm.h"
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "QorProtoBase/Format.h"
#include "startup/host/QorLibNative.h"

namespace TzGame {

// No sound is recorded or played: a recording is just the time between start and stop, and playing
// is a wait of that length. Results come through game timers after the call has returned, so the
// timers must be running and the callbacks set before they fire.
class SampleVoice : public IVoiceIm {
 public:
  bool IsDisableVoiceIm() override { return false; }
  void Init(const std::string&, const std::string&, const std::string&, int, int) override {}
  void Login() override {}
  void Logout() override {}
  void StartPlayAudio(const std::string&, const std::string&) override {
    // The wait is the length of the last recording, whichever clip is asked for, and 0 before the
    // first one.
    After(m_seconds, [this] { m_onPlayComplete(true); });
  }
  void StopPlayAudio() override {}
  bool StartAudioSpeech(bool) override {
    m_startTime = Engine::Clock::Now();
    return true;
  }
  bool StopAudioSpeech() override {
    // Rounds to whole seconds, with 1 as the least: 2.6 seconds become 3.1 and then 3, while 0.2
    // become 0.7, then 0, and are raised to 1.
    m_seconds = std::max(1, static_cast<int>(Engine::Clock::Now() - m_startTime + 0.5));
    After(0.8f, [this] {
      // m_seconds is read when the timer fires, not when the recording stops.
      m_onStopAudioSpeech({.strDownloadURL = "sample", .iDuration = m_seconds, .strText = "青山不改，绿水长流"});
    });
    return true;
  }
  void CancleAudioMessage() override {}
  void SetLoginCallback(std::function<void()>) override {}
  void SetPlayCompleteCallback(std::function<void(bool)> callback) override { m_onPlayComplete = std::move(callback); }
  void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) override { m_onStopAudioSpeech = std::move(callback); }

 private:
  static void After(float seconds, const Delegate<void()>& action) {
    GameTimerMgr::Instance().CreateOnceTimer("SampleVoice", seconds, action);
  }

  double m_startTime = 0;
  int m_seconds = 0;
  std::function<void(bool)> m_onPlayComplete;
  OnStopAudioSpeech m_onStopAudioSpeech;
};

class SampleHost : public QorLibNative {
 public:
  // Host and voice are registered separately, and each registration replaces one service.
  static void Install() {
    DQorLib::RegistImp(std::make_shared<SampleHost>());
    DVoiceIm::RegistImp(std::make_shared<SampleVoice>());
  }

  bool IsYsdkChannel() override { return true; }
  void DealMessage(int type, const std::string& text) override {
    // Switching the account counts as binding it, but only with a text; other messages are
    // ignored.
    if (type == static_cast<int>(SdkMessage::SwitchAccount) && !text.empty()) SDKCallback::OnBindAccountSuccess();
  }
  // Both arguments are ignored, so each request gets the same reply, before the call returns.
  void ReqCorvathFBAct(int, bool) override { SDKCallback::OnFBShareAndThumbUp(R"({"ShareType":"1","ShareStatus":1})"); }
};

}  // namespace TzGame
