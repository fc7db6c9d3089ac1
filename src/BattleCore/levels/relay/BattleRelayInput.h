// The input of a lock-step battle. The local player's commands go to the relay, and run when they come back in a frame.
#pragma once

#include "BattleCore/levels/input/BattleRuntimeInput.h"

namespace BattleCore {

class BattleClient;
class RelayFrameDataSet;

class BattleRelayInput final : public BattleRuntimeInput {
 public:
  BattleRelayInput(BattleClient& client, RelayFrameDataSet& source) : m_client(client), m_source(source) {}

  // Tells the relay how the joystick stands.
  void LateUpdate() override;

 private:
  bool AddInputCmd(const BattleFrameCmd& cmdData, ActorEntity* entity) override;
  void CollectInput(uint32_t frameId) override;
  void OnEndFrame(uint32_t frameId) override;
  ActorEntity* FindPlayerEntity(uint8_t playerId) const;

  BattleClient& m_client;
  RelayFrameDataSet& m_source;
};

}  // namespace BattleCore
