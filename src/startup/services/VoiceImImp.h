// The voice service over the host's voice SDK. In a build without that SDK it reports itself disabled.
#pragma once

#include "Engine/Host/HostObject.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/DVoiceIm.h"

class JsonValue;

namespace TzGame {

class VoiceImImp : public IVoiceIm {
 public:
  // The SDK sends its events to this object, each with a JSON text.
  static constexpr const char* kListenerName = "VoiceImListener";

  bool IsDisableVoiceIm() override;
  void Init(const std::string& userID, const std::string& voiceImKey, const std::string& voiceImSecret, int serverZone,
            int speechLanguage) override;
  void Login() override;
  void Logout() override;
  void StartPlayAudio(const std::string& voiceID, const std::string& url) override;
  void StopPlayAudio() override;
  bool StartAudioSpeech(bool needTranslate) override;
  bool StopAudioSpeech() override;
  void CancleAudioMessage() override;
  void SetLoginCallback(std::function<void()> callback) override { m_loginCallback = std::move(callback); }
  void SetPlayCompleteCallback(std::function<void(bool)> callback) override { m_onPlayComplete = std::move(callback); }
  void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) override { m_onStopAudioSpeech = std::move(callback); }

 private:
  static HostHandle Sdk();
  void PrepareCacheFolder(HostObject& sdk);
  bool CheckLogin();
  void OnLoggedIn();
  void Download(const std::string& voiceID, const std::string& url);
  void EndPlaying(bool succeeded);
  void OnSdkEvent(const std::string& event, const JsonValue& data);

  std::string m_loginUserID;
  std::string m_audioPath;
  std::string m_urlToPlay;
  bool m_isFetching = false;  // that url, or waiting for the login to do so
  bool m_isLoggedIn = false;
  std::function<void()> m_loginCallback;
  std::function<void(bool)> m_onPlayComplete;
  OnStopAudioSpeech m_onStopAudioSpeech;
};

}  // namespace TzGame
