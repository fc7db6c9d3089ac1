// Receives the channel SDK's messages and raises them as SDKCallback events.
#pragma once

namespace TzGame::QorSdkListener {

inline constexpr const char* kObjectName = "QorSdkListener";

// Listens from now to the end of the process, and tells the SDK where to send.
void Init();

}  // namespace TzGame::QorSdkListener
