/*
 * Imitates a voice service with a clock and timers. Stopping a recording measures its length and
 * writes it into a made-up address; playing reads the length back from that address and waits that
 * long. The two methods must therefore agree on the address format.
 */
#include "startup/services/SampleVoiceIm.h"

#include <algorithm>
#include <utility>

#include "Engine/Frame/Clock.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/texts/SocialTexts.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr float kRecognitionSeconds = 0.8f;
constexpr std::string_view kAddress = "sample://voice/";

}  // namespace

void SampleVoiceIm::Login() {
  // The slot is emptied before the call, so the callback runs once and may set a new one from
  // inside.
  if (const auto callback = std::exchange(m_loginCallback, nullptr)) callback();
}

bool SampleVoiceIm::StartAudioSpeech(bool /*needTranslate*/) {
  m_startTime = Clock::Now();
  return true;
}

bool SampleVoiceIm::StopAudioSpeech() {
  // Adding 0.5 and cutting off rounds to the nearest second, with 1 as the least: 2.6 gives 3.1
  // and then 3, while 0.3 gives 0 and is raised to 1.
  const int seconds = std::max(1, static_cast<int>(Clock::Now() - m_startTime + 0.5));
  const AudioSpeechResult result = {.iRequestID = ++m_recordings,
                                    .strDownloadURL = std::string(kAddress) + std::to_string(seconds),
                                    .iDuration = seconds,
                                    .strText = Tr(TextDefine::ID_LABEL_CHAT_SAMPLE_VOICE)};
  // The result is captured by copy, since the local one is gone when the timer fires.
  GameTimerMgr::Instance().CreateOnceTimer("SampleVoiceIm", kRecognitionSeconds, [this, result] {
    if (m_onStopAudioSpeech) m_onStopAudioSpeech(result);
  });
  return true;
}

void SampleVoiceIm::StartPlayAudio(const std::string& /*voiceID*/, const std::string& url) {
  const bool isKnown = url.starts_with(kAddress);
  const int seconds = isKnown ? ParseNumber<int>(url.substr(kAddress.size())).value_or(0) : 0;
  m_playTimer = GameTimerMgr::Instance().CreateOnceTimer("SampleVoiceIm", static_cast<float>(seconds), [=, this] {
    if (m_onPlayComplete) m_onPlayComplete(isKnown);
  });
}

void SampleVoiceIm::StopPlayAudio() {
  if (GameTimer::IsNull(m_playTimer)) return;
  // The timer goes first, so that it cannot report the same playback a second time.
  GameTimerMgr::Instance().DestroyTimer(m_playTimer);
  if (m_onPlayComplete) m_onPlayComplete(true);
}

}  // namespace TzGame
