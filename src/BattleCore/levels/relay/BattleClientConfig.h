// The patience of the relay client, in real seconds and in frames.
#pragma once

#include <cstdint>

namespace BattleCore::BattleClientConfig {

inline constexpr int32_t ConnectRetryCount = 3;
inline constexpr double SendReadyIntervalTime = 0.2;
// A client that lags by more frames when it gets ready catches up first, until it lags by less than the second number.
inline constexpr int64_t EnterWaitReadyStatusFrameCount = 50;
inline constexpr int64_t RecoveryReadyStatusFrameCount = 20;
// After so long without frames it gets ready again, and after so long without an answer to that it is offline.
inline constexpr double OfflineTimeout = 2;
inline constexpr double ReReadyTimeout = 2;
inline constexpr double NotReadyLogInterval = 5;

}  // namespace BattleCore::BattleClientConfig
