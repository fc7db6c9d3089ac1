// Reports caught errors to the crash reporter, under the name of the role that is logged in.
#pragma once

#include <string>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class ICrashTrace {
 public:
  virtual ~ICrashTrace() = default;

  virtual void Init(const std::string& appID, bool enableDebug, const std::string& channelName,
                    const std::string& assetVersion) = 0;
  virtual void SetUserID(const std::string& userId) = 0;
  virtual void ReportException(const std::string& exception, const std::string& message,
                               const std::string& stackTrace) = 0;
};

// Everything is dropped before Init, and for the whole run when the build configuration disables the reporter.
class DCrashTrace : public BaseClsTemplate<ICrashTrace> {
 public:
  // Only the first call starts the reporter.
  static void Init(const std::string& channelName, const std::string& assetVersion);
  static void SetUserID(const std::string& userID);
  static void ReportException(const std::string& exception, const std::string& message, const std::string& stackTrace);

 private:
  static bool IsReporting();

  static inline bool m_started = false;
};

}  // namespace TzGame
