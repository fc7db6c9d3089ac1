// The crash-report service over the host's crash-reporting SDK. Without that SDK nothing leaves the device.
#pragma once

#include "Engine/Host/HostObject.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/DCrashTrace.h"

namespace TzGame {

class CrashTraceImp : public ICrashTrace {
 public:
  static constexpr const char* kHostClass = "com.qorwin.plugin.CrashReporter";

  void Init(const std::string& appID, bool enableDebug, const std::string& channelName,
            const std::string& assetVersion) override;
  void SetUserID(const std::string& userId) override;
  void ReportException(const std::string& exception, const std::string& message,
                       const std::string& stackTrace) override;

 private:
  HostHandle m_sdk;
};

}  // namespace TzGame
