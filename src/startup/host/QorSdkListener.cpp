/*
 * Routes messages from the channel SDK to SDKCallback. Init registers OnMessage under kObjectName
 * and then gives that name to SDKLib; from then on the method name of a message picks the
 * callback, and unknown names are ignored.
 */
#include "startup/host/QorSdkListener.h"

#include <optional>

#include "Engine/Host/HostBridge.h"
#include "GameBase/services/SDKCallback.h"
#include "QorProtoBase/Json.h"
#include "startup/host/SDKLib.h"

namespace TzGame::QorSdkListener {
namespace {

// None unless the text is a JSON object with an integer of that name.
std::optional<bool> ReadFlag(const std::string& text, std::string_view name) {
  const std::optional<JsonValue> json = JsonValue::Parse(text);
  if (!json || !(*json)[name].IsInteger()) return std::nullopt;
  // Only 1 is true: {"show":1} gives true, {"show":2} false, and {"show":"1"} none, as a text
  // isn't an integer.
  return (*json)[name].AsInt64() == 1;
}

void OnMessage(const std::string& method, const std::string& text) {
  if (method == "LoginSuccess") {
    SDKCallback::OnLoginSuccess(text);
  } else if (method == "LoginCancel") {
    SDKCallback::OnLoginCancel(text);
  } else if (method == "PlatformToGameLogout") {
    SDKCallback::PlatformToGameLogout();
  } else if (method == "OnPlatformExit") {
    if (const std::optional<bool> showGameExit = ReadFlag(text, "showGameExit")) SDKCallback::OnExit(*showGameExit);
  } else if (method == "OnBindAccountSuccess") {
    SDKCallback::OnBindAccountSuccess();
  } else if (method == "OnFBShareAndThumbUp") {
    SDKCallback::OnFBShareAndThumbUp(text);
  } else if (method == "ShowAct") {
    if (const std::optional<bool> show = ReadFlag(text, "show")) SDKCallback::OnIsShowActEntranceAction(*show);
  }
}

}  // namespace

void Init() {
  // The handler has to be in place before the SDK learns the name, or an early message would find
  // nobody listening.
  HostBridge::Listen(kObjectName, OnMessage);
  SDKLib::SetListener(kObjectName);
}

}  // namespace TzGame::QorSdkListener
