// Records, uploads, downloads and plays the voice messages of the chat.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <utility>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

// The numbers matter, because DVoiceIm::Init casts the zone to an int for the implementation. They
// count up from China = 0, so Singapore is 1 and Ireland 10; a zone inserted in the middle would
// shift all that follow it up to Ireland. ServerZone_Unknow has its own fixed value.
enum class ServerZone {
  China = 0,
  Singapore,
  America,
  HongKong,
  Korea,
  Australia,
  Deutschland,
  Brazil,
  India,
  Japan,
  Ireland,
  ServerZone_Unknow = 9999,
};

// Also passed on as a plain int, from SPEECHLANG_MANDARIN = 0 to SPEECHLANG_TRADITIONAL = 5, so
// the order must stay as it is.
enum class SpeechLanguage {
  SPEECHLANG_MANDARIN = 0,
  SPEECHLANG_YUEYU,
  SPEECHLANG_SICHUAN,
  SPEECHLANG_HENAN,
  SPEECHLANG_ENGLISH,
  SPEECHLANG_TRADITIONAL,
};

// Init unpacks this into separate arguments. A config that sets only the key and the secret
// selects China and Mandarin.
struct VoiceImInitCfg {
  std::string voiceImKey;
  std::string voiceImSecret;
  ServerZone serverZone = ServerZone::China;
  SpeechLanguage speechLanguage = SpeechLanguage::SPEECHLANG_MANDARIN;
};

// A recording that was stopped, uploaded and, when asked for, turned into text.
struct AudioSpeechResult {
  int errorcode = 0;  // an EVoiceImErrorCode; 0 is success
  uint64_t iRequestID = 0;
  std::string strDownloadURL;
  int iDuration = 0;  // seconds
  int iFileSize = 0;  // bytes
  std::string strLocalPath;
  // The recognised text, which is there only if the recording was started with needTranslate.
  std::string strText;
};

using OnStopAudioSpeech = std::function<void(const AudioSpeechResult& result)>;

class IVoiceIm {
 public:
  virtual ~IVoiceIm() = default;

  virtual bool IsDisableVoiceIm() = 0;
  // Takes zone and language as ints, so implementations don't depend on the two enums;
  // DVoiceIm::Init does the conversion.
  virtual void Init(const std::string& userID, const std::string& voiceImKey, const std::string& voiceImSecret,
                    int serverZone, int speechLanguage) = 0;
  virtual void Login() = 0;
  virtual void Logout() = 0;
  virtual void StartPlayAudio(const std::string& voiceID, const std::string& url) = 0;
  virtual void StopPlayAudio() = 0;
  virtual bool StartAudioSpeech(bool needTranslate) = 0;
  // The bool only answers the call itself. The URL, duration and text come later in an
  // AudioSpeechResult, through the callback of SetStopAudioSpeechCallback.
  virtual bool StopAudioSpeech() = 0;
  virtual void CancleAudioMessage() = 0;
  // Runs once, after the next successful login.
  virtual void SetLoginCallback(std::function<void()> callback) = 0;
  virtual void SetPlayCompleteCallback(std::function<void(bool success)> callback) = 0;
  virtual void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) = 0;
};

// Forwards to m_imp. Without an implementation, actions are dropped and the calls that start or
// stop a recording return false.
class DVoiceIm : public BaseClsTemplate<IVoiceIm> {
 public:
  // The test is reversed here: a missing implementation counts as disabled, so the answer is true
  // and callers can hide voice features on this one check.
  static bool IsDisableVoiceIm() { return !m_imp || m_imp->IsDisableVoiceIm(); }
  static void Init(const std::string& userID, const VoiceImInitCfg& initCfg) {
    if (!m_imp) return;
    m_imp->Init(userID, initCfg.voiceImKey, initCfg.voiceImSecret, static_cast<int>(initCfg.serverZone),
                static_cast<int>(initCfg.speechLanguage));
  }
  static void Login() {
    if (m_imp) m_imp->Login();
  }
  static void Logout() {
    if (m_imp) m_imp->Logout();
  }
  static void StartPlayAudio(const std::string& voiceID, const std::string& url) {
    if (m_imp) m_imp->StartPlayAudio(voiceID, url);
  }
  static void StopPlayAudio() {
    if (m_imp) m_imp->StopPlayAudio();
  }
  static bool StartAudioSpeech(bool needTranslate) { return m_imp && m_imp->StartAudioSpeech(needTranslate); }
  static bool StopAudioSpeech() { return m_imp && m_imp->StopAudioSpeech(); }
  static void CancleAudioMessage() {
    if (m_imp) m_imp->CancleAudioMessage();
  }
  static void SetLoginCallback(std::function<void()> callback) {
    // Without an implementation the callback is discarded and not kept for one that is set later,
    // so the implementation has to be in place before callbacks are registered. The same holds for
    // the two setters below.
    if (m_imp) m_imp->SetLoginCallback(std::move(callback));
  }
  static void SetPlayCompleteCallback(std::function<void(bool success)> callback) {
    if (m_imp) m_imp->SetPlayCompleteCallback(std::move(callback));
  }
  static void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) {
    if (m_imp) m_imp->SetStopAudioSpeechCallback(std::move(callback));
  }
};

}  // namespace TzGame
