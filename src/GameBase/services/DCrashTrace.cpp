/*
 * Lets calls through to the crash reporter only once Init has started it. Init sets m_started, and
 * the other calls test it through IsReporting.
 */
#include "GameBase/services/DCrashTrace.h"

#include "GameBase/BaseConfigInfo.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

void DCrashTrace::Init(const std::string& channelName, const std::string& assetVersion) {
  if (BaseConfigInfo::CrashTraceDisable) {
    BLogger::Info("crash reporter is disabled");
    return;
  }
  // An empty slot leaves m_started false, so Init can be tried again after RegistImp.
  if (m_started || !m_imp) return;
  m_imp->Init(BaseConfigInfo::CrashTraceAppID, BaseConfigInfo::CrashTraceDebug, channelName, assetVersion);
  m_started = true;
}

void DCrashTrace::SetUserID(const std::string& userID) {
  if (IsReporting()) m_imp->SetUserID(userID);
}

void DCrashTrace::ReportException(const std::string& exception, const std::string& message,
                                  const std::string& stackTrace) {
  if (IsReporting()) m_imp->ReportException(exception, message, stackTrace);
}

// The disable flag is read on each call, so setting it after Init silences the reporter too.
bool DCrashTrace::IsReporting() { return m_imp && m_started && !BaseConfigInfo::CrashTraceDisable; }

}  // namespace TzGame
