// The ids with which long operations raise ICommUI::ShowWaitUI and FinWaitUI. A request uses its echo number instead.
#pragma once

#include <cstdint>

namespace TzGame::WaitIds {

// Ends whatever wait there is.
inline constexpr uint32_t kAny = 0;
inline constexpr uint32_t kServerDirectory = 1000000;
inline constexpr uint32_t kAccountLogin = 1000002;
// The only one that never times out.
inline constexpr uint32_t kRelayBattle = 1000007;
inline constexpr uint32_t kHeadUpload = 1000008;
inline constexpr uint32_t kAdvert = 1000009;
inline constexpr uint32_t kPaymentOrder = 1000011;

}  // namespace TzGame::WaitIds
