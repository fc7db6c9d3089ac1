// Marks the steps of the start-up for a statistics service. This client has none: no event leaves the device.
#pragma once

#include <string_view>

namespace TzGame::EventLogReport {

inline void ReportEvent(std::string_view /*eventName*/, std::string_view /*error*/ = {}) {}
inline void ReportEvent(std::string_view /*eventName*/, float /*seconds*/, std::string_view /*error*/ = {}) {}

}  // namespace TzGame::EventLogReport
