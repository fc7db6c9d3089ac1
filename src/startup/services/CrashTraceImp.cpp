/*
 * Starts the host's crash-reporting SDK and forwards user ids and exceptions to it as static calls
 * by method name. Init looks the class up once and keeps the handle that the later calls go
 * through. If the lookup fails, Init returns before any setup. Once started, the SDK is given a
 * provider object from which it can fetch a JSON description of the device.
 */
#include "startup/services/CrashTraceImp.h"

#include "Engine/Host/Device.h"
#include "Engine/Host/HostBridge.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"
#include "startup/host/HostCalls.h"

namespace TzGame {
namespace {

// Ids and memory sizes are written as decimal strings, so 2048 MB of graphics memory becomes the
// text "2048" and not a JSON number. A reader of the report has to convert them.
std::string DeviceDataAsJson() {
  const Device::Graphics& graphics = Device::GetGraphics();
  JsonValue data;
  data.Set("ScreenSolution", Format("{0}x{1}", Screen::Size().x, Screen::Size().y));
  data.Set("deviceModel", Device::Model());
  data.Set("deviceName", Device::Name());
  data.Set("deviceType", Device::TypeName());
  data.Set("deviceUId", Device::UniqueId());
  data.Set("gDId", std::to_string(graphics.id));
  data.Set("gDName", graphics.name);
  data.Set("gDVdr", graphics.vendor);
  data.Set("gDVer", graphics.version);
  data.Set("gDVdrID", std::to_string(graphics.vendorId));
  data.Set("graphicsMemorySize", std::to_string(graphics.memoryMb));
  data.Set("systemMemorySize", std::to_string(Device::SystemMemoryMb()));
  data.Set("EngineVersion", Device::EngineVersion());
  return data.Dump();
}

// The SDK calls this object's one method for each report.
class ExtraDataProvider : public HostObject {
 public:
  bool HasMethod(Scope scope, std::string_view method) const override {
    return scope == Scope::Instance && method == "GetExtraData";
  }
  HostValue Invoke(Scope scope, std::string_view method, const HostArguments& /*arguments*/) override {
    // Asking HasMethod keeps the two answers in step: whatever it denies, a static call included,
    // throws here.
    if (!HasMethod(scope, method)) throw NoSuchMember(method);
    return DeviceDataAsJson();
  }
  // The provider has no fields, so both reading and writing one throw, whatever the name.
  HostValue ReadField(Scope /*scope*/, std::string_view field) override { throw NoSuchMember(field); }
  void WriteField(Scope /*scope*/, std::string_view field, HostValue /*value*/) override { throw NoSuchMember(field); }

 private:
  static HostError NoSuchMember(std::string_view name) {
    return HostError(Format("the extra-data provider has no {0}", name));
  }
};

}  // namespace

void CrashTraceImp::Init(const std::string& appID, bool enableDebug, const std::string& channelName,
                         const std::string& assetVersion) {
  m_sdk = HostBridge::FindClass(kHostClass);
  if (!m_sdk) return;
  // No user is known yet at this point; SetUserID supplies the id later.
  const std::string noUser;
  constexpr int32_t kNoDelay = 0;
  // Debug mode, defaults, report level and quit behaviour are all set before Start, so the SDK has
  // them when it begins its work.
  m_sdk->CallStatic("SetDebugMode", {enableDebug});
  m_sdk->CallStatic("SetDefaults", {channelName, assetVersion, noUser, kNoDelay});
  m_sdk->CallStatic("SetAutoReportLevel", {std::string("Exception")});
  m_sdk->CallStatic("SetQuitAfterException", {false});
  m_sdk->CallStatic("Start", {appID});
  // No reference to the provider is kept here, so its lifetime rests with whoever receives this
  // pointer.
  m_sdk->CallStatic("SetExtraDataProvider", {std::make_shared<ExtraDataProvider>()});
}

void CrashTraceImp::SetUserID(const std::string& userId) { CallHostStatic(m_sdk, "SetUserId", {userId}); }

void CrashTraceImp::ReportException(const std::string& exception, const std::string& message,
                                    const std::string& stackTrace) {
  CallHostStatic(m_sdk, "ReportException", {exception, message, stackTrace});
}

}  // namespace TzGame
