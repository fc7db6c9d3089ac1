// Runs a lock-step battle: tick n runs when the relay's frame n is there, and never by the clock alone.
#pragma once

#include "BattleCore/kernel/battle/BattleStep.h"
#include "BattleCore/levels/relay/RelaySmoothTimeFrame.h"

namespace BattleCore {

class BattleClient;

class BattleRelayStep final : public BattleStep {
 public:
  BattleRelayStep(const BattleClient& client, const RelayFrameDataSet& source)
      : m_client(client), m_relaySource(source) {}

  void UpdateStep() override;

  // Measured, and cut to a whole number.
  float RealFps() const override;
  // Times the length of a tick, this is the delay that the player is shown.
  int32_t SmoothWindowCount() const { return m_smoothFrame.SmoothWindowCount(); }

 private:
  // Reading the rate starts the next measurement.
  struct TickRate {
    double seconds = 0;
    int32_t ticks = 0;
    int32_t lastRate = 0;
  };

  void OnInit() override;
  void CatchUp();
  void RunPaced();
  void RunTick();

  const BattleClient& m_client;
  const RelayFrameDataSet& m_relaySource;
  RelaySmoothTimeFrame m_smoothFrame;
  bool m_traceReady = false;
  double m_statPrevFrameTime = 0;
  mutable TickRate m_rate;
};

}  // namespace BattleCore
