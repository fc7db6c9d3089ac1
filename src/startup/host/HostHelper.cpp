/*
 * Connects a helper object of the host with its C++ subclass: InitAndroid starts to listen and
 * then sets up the host's object, and each later "OnMessage" is parsed and handed to the
 * subclass's OnResult.
 */
#include "startup/host/HostHelper.h"

#include "Engine/Host/HostBridge.h"
#include "GameBase/services/DCrashTrace.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"
#include "QorProtoBase/Text.h"
#include "startup/host/HostCalls.h"
#include "startup/host/QorLib.h"

namespace TzGame {

void HostHelper::InitAndroid() {
  HostBridge::Listen(m_names.listener, [this](const std::string& method, const std::string& text) {
    if (method == "OnMessage") OnMessage(text);
  });
  const HostHandle activity = QorLib::engineActivity();
  if (!activity) return;
  IgnoreHostErrors([&] {
    m_object = CallHostStatic<HostHandle>(HostBridge::FindClass(m_names.hostClass), "getInstance");
    if (!m_object) return;
    m_object->Call("Init", {activity, std::string(m_names.listener)});
    // Set last, so that a host error in Init leaves the helper unavailable although m_object is
    // already filled.
    m_available = true;
  });
}

void HostHelper::OnMessage(const std::string& text) {
  const JsonValue json = JsonValue::Parse(text).value_or(JsonValue());
  // Hosts send the code as a number or as a text.
  const std::optional<int> ret = ParseNumber<int>(json["ret"].Text());
  if (!ret) {
    // Without a readable code neither success nor failure can be told, so OnResult is not called.
    DCrashTrace::ReportException(m_names.failureTitle, Format("msg:{0}, err:{1}", text, "no integer \"ret\""),
                                 CallStack().ToString());
    return;
  }
  OnResult({*ret, json["msg"].Text(), text});
}

}  // namespace TzGame
