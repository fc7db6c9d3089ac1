// The voice service of a machine without a host application. It always hears the same words, for as long as the press
// has lasted, and plays silence of that length.
#pragma once

#include "GameBase/services/DVoiceIm.h"
#include "GameLogic/app/GameTimerMgr.h"

namespace TzGame {

class SampleVoiceIm : public IVoiceIm {
 public:
  bool IsDisableVoiceIm() override { return false; }
  void Init(const std::string&, const std::string&, const std::string&, int, int) override {}
  void Login() override;
  void Logout() override {}
  void StartPlayAudio(const std::string& voiceID, const std::string& url) override;
  void StopPlayAudio() override;
  bool StartAudioSpeech(bool needTranslate) override;
  bool StopAudioSpeech() override;
  void CancleAudioMessage() override {}
  void SetLoginCallback(std::function<void()> callback) override { m_loginCallback = std::move(callback); }
  void SetPlayCompleteCallback(std::function<void(bool)> callback) override { m_onPlayComplete = std::move(callback); }
  void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) override { m_onStopAudioSpeech = std::move(callback); }

 private:
  double m_startTime = 0;
  uint64_t m_recordings = 0;
  GameTimer m_playTimer;
  std::function<void()> m_loginCallback;
  std::function<void(bool)> m_onPlayComplete;
  OnStopAudioSpeech m_onStopAudioSpeech;
};

}  // namespace TzGame
