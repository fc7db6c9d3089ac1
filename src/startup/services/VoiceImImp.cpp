/*
 * Drives the host's voice SDK: calls go out by method name, and answers return as named events
 * that OnSdkEvent sorts. Playing a clip runs through login if needed, download into the cache
 * folder, and playback of the downloaded file. m_urlToPlay and m_isFetching mark the one download
 * still wanted, so answers for replaced ones are ignored. Init has to come first, since it sets
 * the user id, the listener and the cache folder that the other calls use.
 */
#include "startup/services/VoiceImImp.h"

#include <algorithm>
#include <cctype>
#include <utility>

#include "Engine/Host/HostBridge.h"
#include "Engine/Io/Digest.h"
#include "Engine/Io/Folders.h"
#include "GameBase/services/EVoiceImErrorCode.h"
#include "QorGameLib/XFileUtil.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"
#include "startup/host/HostCalls.h"
#include "startup/host/QorLib.h"

namespace TzGame {
namespace {

constexpr int kSuccess = static_cast<int>(EVoiceImErrorCode::Success);
constexpr int kAlreadyLogin = static_cast<int>(EVoiceImErrorCode::AlreadyLogin);
constexpr int kFail = static_cast<int>(EVoiceImErrorCode::Fail);

// The id comes from another player's chat message, so any but a plain one is replaced by its digest.
std::string FileNameOf(const std::string& voiceID) {
  constexpr size_t kMaxLength = 64;
  // A plain id has no slash or dot, so "../a" is replaced by 32 hex digits and the result stays a
  // single file name. The parameter is unsigned because std::isalnum is undefined for negative
  // values.
  const auto isPlain = [](unsigned char letter) { return std::isalnum(letter) || letter == '_' || letter == '-'; };
  const bool safe = voiceID.size() <= kMaxLength && std::all_of(voiceID.begin(), voiceID.end(), isPlain);
  return safe ? voiceID : Digest::Md5Hex(AsBytes(voiceID));
}

AudioSpeechResult ReadSpeechResult(const JsonValue& data) {
  // An answer without a code counts as a failure, not as a success.
  return {.errorcode = data["code"].AsInt(kFail),
          .iRequestID = data["requestId"].AsUInt64(),
          .strDownloadURL = data["url"].AsString(),
          .iDuration = data["duration"].AsInt(),
          .iFileSize = data["fileSize"].AsInt(),
          .strLocalPath = data["path"].AsString(),
          .strText = data["text"].AsString()};
}

}  // namespace

// Fetches the SDK's instance anew on each call, and gives null in a build without the SDK before
// any class is looked up.
HostHandle VoiceImImp::Sdk() {
  if (!QorLib::HaveVoiceImIMSdk()) return nullptr;
  return CallHostStatic<HostHandle>(HostBridge::FindClass(QorLib::kVoiceImClass), "Instance");
}

bool VoiceImImp::IsDisableVoiceIm() { return !QorLib::HaveVoiceImIMSdk(); }

void VoiceImImp::Init(const std::string& userID, const std::string& voiceImKey, const std::string& voiceImSecret,
                      int serverZone, int speechLanguage) {
  const HostHandle sdk = Sdk();
  if (!sdk) return;
  m_loginUserID = userID;
  // Text that is not valid JSON becomes an empty value, so the event still reaches OnSdkEvent. The
  // listener captures this, so the object must live as long as events can arrive.
  HostBridge::Listen(kListenerName, [this](const std::string& event, const std::string& text) {
    OnSdkEvent(event, JsonValue::Parse(text).value_or(JsonValue()));
  });
  sdk->Call("Init", {voiceImKey, voiceImSecret, serverZone});
  sdk->Call("SetVolume", {1.0f});
  sdk->Call("SetListener", {std::string(kListenerName)});
  sdk->Call("SetSpeechLanguage", {speechLanguage});
  PrepareCacheFolder(*sdk);
}

void VoiceImImp::PrepareCacheFolder(HostObject& sdk) {
  m_audioPath = sdk.Call<std::string>("GetAudioCachePath");
  // The SDK's own folder is preferred. If it names none, a Voice folder under the persistent data
  // is used and the SDK is told of it, so both sides agree on the path.
  if (m_audioPath.empty()) {
    m_audioPath = Format("{0}/{1}", Folders::Current().persistentData, "Voice");
    sdk.Call("SetAudioCachePath", {m_audioPath});
  }
  XFileUtil::CreateDir(m_audioPath);
  // Runs on every Init, so cached clips are not meant to outlast it.
  sdk.Call("ClearAudioCache");
}

void VoiceImImp::Login() {
  // Accounts at the voice service are made with the role id as their password.
  const std::string& password = m_loginUserID;
  const std::string noToken;
  // A new login is confirmed later by the OnLogin event. An existing one is known from the return
  // value, so it is completed here at once.
  if (CallHost<int32_t>(Sdk(), "Login", {m_loginUserID, password, noToken}) == kAlreadyLogin) OnLoggedIn();
}

void VoiceImImp::OnLoggedIn() {
  m_isLoggedIn = true;
  // Emptying the slot first makes the callback run once and lets it set a new one from inside.
  if (const auto callback = std::exchange(m_loginCallback, nullptr)) callback();
}

bool VoiceImImp::CheckLogin() {
  // Login may set the flag before it returns, when the SDK is already logged in. Otherwise the
  // result is false while the login is still under way.
  if (!m_isLoggedIn) Login();
  return m_isLoggedIn;
}

void VoiceImImp::Logout() {
  // The flag is left alone here; it falls when the OnLogout event arrives.
  if (m_isLoggedIn) CallHost(Sdk(), "Logout");
}

// Each start is told its end once, also when its message is never heard.
void VoiceImImp::StartPlayAudio(const std::string& voiceID, const std::string& url) {
  // If clip B is started while A is still being fetched, A is reported as failed here, and the
  // flag stays set for B.
  if (std::exchange(m_isFetching, true)) EndPlaying(/*succeeded=*/false);
  m_urlToPlay = url;
  if (CheckLogin()) return Download(voiceID, url);
  // Waits for OnLoggedIn. A later start overwrites this callback, so only the newest clip is
  // downloaded after the login. The strings are captured by copy, as the arguments may be gone by
  // then.
  m_loginCallback = [this, voiceID, url] { Download(voiceID, url); };
}

void VoiceImImp::EndPlaying(bool succeeded) {
  // Called through a copy, since the callback may replace itself.
  if (const auto callback = m_onPlayComplete) callback(succeeded);
}

void VoiceImImp::Download(const std::string& voiceID, const std::string& url) {
  CallHost(Sdk(), "DownloadAudioByUrl", {url, Format("{0}/{1}.amr", m_audioPath, FileNameOf(voiceID))});
}

void VoiceImImp::StopPlayAudio() { CallHost(Sdk(), "StopPlayAudio"); }

bool VoiceImImp::StartAudioSpeech(bool needTranslate) {
  // Without a login this returns false, but CheckLogin has asked for one, so a later attempt can
  // succeed.
  return CheckLogin() && CallHost<int32_t>(Sdk(), "StartAudioSpeech", {needTranslate}) == kSuccess;
}

bool VoiceImImp::StopAudioSpeech() {
  const HostHandle sdk = Sdk();
  return sdk && sdk->Call<int32_t>("StopAudioSpeech") == kSuccess;
}

void VoiceImImp::CancleAudioMessage() { CallHost(Sdk(), "CancelAudioMessage"); }

void VoiceImImp::OnSdkEvent(const std::string& event, const JsonValue& data) {
  const bool succeeded = data["code"].AsInt(kFail) == kSuccess;
  if (event == "OnLogin") {
    if (succeeded) OnLoggedIn();
  } else if (event == "OnLogout") {
    m_isLoggedIn = false;
  } else if (event == "OnDownloadByUrl") {
    // The url is compared first, so a late answer for a replaced clip leaves the flag untouched.
    // The exchange then lets only the first answer for the wanted url through.
    if (data["url"].AsString() != m_urlToPlay || !std::exchange(m_isFetching, false)) return;
    // After a successful download the end is reported by OnPlayCompletion; a failed one never
    // reaches playback, so its end is reported here.
    succeeded ? CallHost(Sdk(), "StartPlayAudio", {data["path"].AsString()}) : EndPlaying(/*succeeded=*/false);
  } else if (event == "OnPlayCompletion") {
    EndPlaying(succeeded);
  } else if (event == "OnStopAudioSpeech") {
    if (const auto callback = m_onStopAudioSpeech) callback(ReadSpeechResult(data));
  }
}

}  // namespace TzGame
